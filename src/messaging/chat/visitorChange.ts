const endings: (() => void)[] = []

/** For whatever holds a conversation. What has not been loaded holds none. */
export const onVisitorChange = (end: () => void) => void endings.push(end)

/** At every sign-in and sign-out: the next person must not go on in the former one's conversation. */
export function changeChatVisitor() {
  for (const end of endings) {
    try {
      end()
    } catch (error) {
      // An outside script is no reason to fail a sign-in.
      console.error(error)
    }
  }
}

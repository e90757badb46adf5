const endings: (() => void)[] = []

/** Registers a function that ends the visitor's conversation. Each chat module calls this when it is loaded. */
export const onVisitorChange = (end: () => void) => void endings.push(end)

/** Called at every sign-in and sign-out: the next visitor must not continue the previous one's conversation. */
export function changeChatVisitor() {
  for (const end of endings) {
    try {
      end()
    } catch (error) {
      // An error in an outside script must not stop the sign-in.
      console.error(error)
    }
  }
}

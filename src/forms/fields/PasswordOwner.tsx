/** Tells password managers to which login the passwords of the form belong. */
export const PasswordOwner = ({ login }: { readonly login: string | undefined }) =>
  login ? <input hidden readOnly autoComplete="username" value={login} /> : null

/** Pages for people without an account; they use the "external/" variants of their requests. */
export const isExternalAddress = (): boolean => location.pathname.includes('/external');

/** The addresses that need nobody to be signed in: the app's root, its login page and the passcode screens. */
export function isRootAddress({ pathname, search } = location): boolean {
  return (pathname === '/' && !search) || pathname === '/login' || pathname.includes('otp');
}

/** What the identity service appended when it sent the user back; nothing on every other start. */
export function identityAnswerOf(address: string): { code?: string; error?: string; description?: string } {
  const { searchParams } = new URL(address, location.href);
  const text = (name: string) => searchParams.get(name) ?? undefined;
  const code = text('state') && text('code');
  return { code, error: text('error'), description: text('error_description') };
}

/** The app's id at the identity service; the local build falls back to the same one. */
export const clientId = 'localbrellinworkplaceappid';

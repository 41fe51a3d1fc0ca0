/** Can stand where a file that the user picked is expected. */
export interface NamedBlob extends Blob {
  readonly name: string;
  readonly lastModifiedDate: Date;
}

/** The bytes of a base64 data URL under a type of the caller's choice. */
export function namedBlob(dataUrl: string, name: string, type: string): NamedBlob {
  const bytes = Uint8Array.from(atob(dataUrl.split(',')[1]), (character) => character.charCodeAt(0));
  return Object.assign(new Blob([bytes], { type }), { name, lastModifiedDate: new Date() });
}

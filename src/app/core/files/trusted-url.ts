import type { DomSanitizer, SafeUrl } from '@angular/platform-browser';

/**
 * Marks an address as safe for images and links if it can't run a script: a file in memory, an inlined picture, the web.
 * Any other comes back as it is, and the framework decides.
 */
export function trustedUrl(sanitizer: DomSanitizer, address: string): SafeUrl | string {
  const harmless = /^(blob:|data:image\/|https?:)/i.test(address);
  return harmless ? sanitizer.bypassSecurityTrustUrl(address) : address;
}

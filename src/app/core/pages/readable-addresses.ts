import { Service } from '@angular/core';
import { DefaultUrlSerializer, type UrlTree } from '@angular/router';

/**
 * Links are written by hand and by other systems: a name in an old encoding or cut off in the middle, "50% off". What
 * can't be read is left out; the router alone would open the start page in place of the whole address.
 */
@Service({ autoProvided: false })
export class ReadableAddresses extends DefaultUrlSerializer {
  override parse(address: string): UrlTree {
    try {
      return super.parse(address);
    } catch {
      return super.parse(address.replace(/[^?&#]+/g, readable));
    }
  }
}

function readable(part: string): string {
  try {
    // The build leaves out a call whose result nobody uses.
    return decodeURIComponent(part) && part;
  } catch {
    return '';
  }
}

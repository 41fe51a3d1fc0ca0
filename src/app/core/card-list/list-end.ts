/** Notices each new last card once, so that a screen asks for the next page once. */
export class ListEnd {
  private noticed = 0;
  private length = 0;
  private isInVain = false;

  /** Whether `end`, the index of the last card in view, is a last card that was not noticed before. */
  reachedAt(end: number, length: number): boolean {
    // A shorter list has begun anew.
    if (length < this.length || (this.isInVain && end < length - 1)) this.forget();
    this.length = length;
    if (length === 0 || end === this.noticed || end !== length - 1) return false;
    this.noticed = end;
    return true;
  }

  /** No more cards have come. The same last card counts again when the user comes back to it. */
  cameInVain(): void {
    this.isInVain = true;
  }

  forget(): void {
    this.noticed = 0;
    this.isInVain = false;
  }
}

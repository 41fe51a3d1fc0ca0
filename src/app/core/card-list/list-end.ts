/** Notices each new last card once, so that a screen asks for the next page once. */
export class ListEnd {
  private noticed = 0;

  /** Whether `end`, the index of the last card in view, is a last card that was not noticed before. */
  reachedAt(end: number, length: number): boolean {
    if (length === 0 || end === this.noticed || end !== length - 1) return false;
    this.noticed = end;
    return true;
  }

  forget(): void {
    this.noticed = 0;
  }
}

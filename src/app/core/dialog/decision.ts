/**
 * A question that the user answers once: further taps do nothing, also while its sheet slides away. An answer that comes
 * to nothing (refused, not stored, or broken off by an error) may be given again.
 */
export class Decision {
  private isOpen = false;

  /** No answer is being carried out, nor has been: the user may still do something else. */
  get isPending(): boolean {
    return this.isOpen;
  }

  ask(): void {
    this.isOpen = true;
  }

  async make(carryOut: () => boolean | Promise<boolean>): Promise<void> {
    if (!this.isOpen) return;
    this.isOpen = false;
    let isDone = false;
    try {
      isDone = await carryOut();
    } finally {
      this.isOpen = !isDone;
    }
  }
}

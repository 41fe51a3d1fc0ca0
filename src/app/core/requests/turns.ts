import { Observable } from 'rxjs';

interface Waiting {
  readonly rank: () => number;
  readonly begin: () => void;
}

/**
 * Lets no more than so many streams run at once. The others wait in line until one has ended or nobody listens to it any
 * longer; whoever unsubscribes before that has left the line.
 */
export class Turns {
  private readonly line = new Set<Waiting>();
  private running = 0;

  constructor(private readonly places: number) {}

  /** The lowest rank comes first, whoever has waited longest among equals. It is asked for when a place is free. */
  take<T>(stream: Observable<T>, rank = () => 0): Observable<T> {
    return new Observable((listener) => {
      const waiting: Waiting = {
        rank,
        begin: () => {
          this.running++;
          listener.add(() => {
            this.running--;
            this.next();
          });
          stream.subscribe(listener);
        },
      };
      this.line.add(waiting);
      listener.add(() => this.line.delete(waiting));
      this.next();
    });
  }

  private next(): void {
    if (!this.line.size || this.running >= this.places) return;
    const first = [...this.line].reduce((one, other) => (other.rank() < one.rank() ? other : one));
    this.line.delete(first);
    first.begin();
  }
}

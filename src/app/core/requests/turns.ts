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
  private ahead = 0;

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

  /** Runs a stream at once. Until it has ended, no other begins. */
  goFirst<T>(stream: Observable<T>): Observable<T> {
    return new Observable((listener) => {
      this.ahead++;
      listener.add(() => {
        this.ahead--;
        this.next();
      });
      stream.subscribe(listener);
    });
  }

  private next(): void {
    while (this.line.size && !this.ahead && this.running < this.places) {
      const first = [...this.line].reduce((one, other) => (other.rank() < one.rank() ? other : one));
      this.line.delete(first);
      first.begin();
    }
  }
}

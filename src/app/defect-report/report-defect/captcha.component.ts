import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Api } from '../../core/requests/api';
import { LatestRequest } from '../../core/requests/latest-request';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { getEnvTag } from '../records/env-tag';

interface Puzzle {
  readonly token: string;
  /** Addresses of the picture and of the piece that it lacks. */
  readonly picture: string;
  readonly piece: string;
  /** How high the piece lies, in pixels of the picture. */
  readonly top: number;
}

const width = 335;
const height = 200;
const size = 50;

/** Lets a person, and nobody else, slide a piece to its place in a picture. It opens with its creation. */
@Component({
  selector: 'app-captcha',
  imports: [TquiModalSheetModule, TranslatePipe],
  templateUrl: './captcha.component.html',
  styleUrl: './captcha.component.scss',
})
export class CaptchaComponent {
  private readonly api = inject(Api);
  private readonly request = new LatestRequest();

  /** What proves the solution, for one report. */
  readonly solved = output<string>();
  /** The puzzle is off the screen, solved or not. */
  readonly closed = output();

  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  protected readonly env = getEnvTag();
  protected readonly end = width - size;
  protected readonly puzzle = signal<Puzzle | undefined>(undefined);
  protected readonly left = signal(0);
  private readonly result = signal<'missed' | 'solved' | undefined>(undefined);
  protected readonly canMove = computed(() => !!this.puzzle() && !this.request.busy());
  protected readonly isMissed = computed(() => this.result() === 'missed' || !!this.request.failure());
  protected readonly message = computed(() => {
    if (this.request.failure()) return 'CIRCULAR_MEMO.ERROR_TIPS';
    if (this.result() === 'solved') return 'DEFECT_REPORT.VERIFICATION_SUCCEEDED';
    return this.isMissed()
      ? 'DEFECT_REPORT.VERIFICATION_FAILED'
      : 'DEFECT_REPORT.SLIDE_TO_COMPLETE_THE_PUZZLE';
  });
  protected readonly place = computed(() => ({
    left: `${(this.left() / width) * 100}%`,
    top: `${((this.puzzle()?.top ?? 0) / height) * 100}%`,
  }));

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request.drop());
    afterNextRender(() => {
      this.sheet().present();
      this.refresh();
    });
  }

  /** What is being checked then sends nothing any more. */
  protected close(): void {
    this.request.drop();
    this.sheet().dismiss();
  }

  protected refresh(): void {
    this.result.set(undefined);
    this.load();
  }

  protected move(event: Event): void {
    this.left.set(Number((event.target as HTMLInputElement).value));
    this.result.set(undefined);
  }

  protected check(): void {
    const answer = { token: this.puzzle()?.token, left: this.left() };
    const check = this.api.post<{ captchaVerification?: string }>(
      'captcha/check',
      answer,
      {},
      { reads: true },
    );
    this.request.ask(check).subscribe({
      next: ({ captchaVerification }) => {
        this.result.set(captchaVerification ? 'solved' : 'missed');
        if (!captchaVerification) return this.load();
        this.solved.emit(captchaVerification);
        this.sheet().dismiss();
      },
      // The message under the picture tells.
      error: () => undefined,
    });
  }

  private load(): void {
    this.request.ask(this.api.post<Puzzle>('captcha/get', {}, {}, { reads: true })).subscribe({
      next: (puzzle) => {
        this.puzzle.set(puzzle);
        this.left.set(0);
      },
      error: () => undefined,
    });
  }
}

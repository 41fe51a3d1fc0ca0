import { afterNextRender, Component, computed, ElementRef, inject, Injector, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { arrivalQuestion } from '../../core/dialog/arrival-question';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { KeyboardSafeareaDirective } from '../../core/keyboard-safearea.directive';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/on-visit';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { CodeTables } from '../../core/session/code-tables';
import type { Language } from '../../core/session/language';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/way-back';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiButtonToggleModule } from '../../kit/fields/button-toggle/tqui-button-toggle.module';
import { TquiInputFieldModule } from '../../kit/fields/input-field/tqui-input-field.module';
import { TquiTagModule } from '../../kit/fields/tag/tqui-tag.module';
import { TquiTextareaFieldModule } from '../../kit/fields/textarea-field/tqui-textarea-field.module';
import { priorities } from '../documents/document-kind';
import { InstructionService } from '../instruction.service';
import { DraftState } from './draft-state';
import { InstructionFiles } from './instruction-files';
import { InstructionFilesComponent } from './instruction-files.component';
import type { InstructionCreateRequest } from './instruction-request';
import { InstructionSender } from './instruction-sender';
import { PublishingInfoComponent } from './publishing-info.component';

const HOME = '/admin/instruction';

/** Writes a new instruction and publishes it. */
@Component({
  selector: 'app-add-instruction',
  imports: [
    InstructionFilesComponent,
    IonHeader,
    IonSpinner,
    NavbarComponent,
    PublishingInfoComponent,
    TquiButtonModule,
    TquiButtonToggleModule,
    TquiInputFieldModule,
    TquiSnackbarAboveDirective,
    TquiTagModule,
    TquiTextareaFieldModule,
    TranslatePipe,
  ],
  providers: [DraftState, InstructionFiles, InstructionSender],
  hostDirectives: [KeyboardSafeareaDirective],
  templateUrl: './add-instruction.component.html',
  styleUrls: ['./form-card.scss', './add-instruction.component.scss'],
})
export class AddInstructionComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly files = inject(InstructionFiles);
  private readonly injector = inject(Injector);
  private readonly instructions = inject(InstructionService);
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly sender = inject(InstructionSender);
  private readonly tables = inject(CodeTables);
  private readonly translate = inject(TranslateService);
  private readonly wayBack = inject(WayBack);
  private readonly publishing = new LatestRequest();
  private readonly info = viewChild.required(PublishingInfoComponent);
  protected readonly state = inject(DraftState);

  protected readonly isPublish = this.publishing.busy;
  protected readonly tags = computed(() => {
    const language = this.translate.currentLang() as Language;
    return this.tables
      .activeTagDesc()
      .filter(this.instructions.kind.takes)
      .map((tag) => ({ key: tag.id, label: tag[language] }));
  });
  protected readonly texts = [
    {
      title: 'engTitle',
      titleLabel: 'INSTRUCTION.ENGLISH_TITLE',
      desc: 'engDesc',
      descLabel: 'INSTRUCTION.ENGLISH_DESC',
    },
    {
      title: 'zhTitle',
      titleLabel: 'INSTRUCTION.CHINESE_TITLE',
      desc: 'zhDesc',
      descLabel: 'INSTRUCTION.CHINESE_DESC',
    },
  ] as const;
  protected readonly priorities = priorities;
  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    onVisit({
      address: `${HOME}/add`,
      right: 'OVK_OP:cInstructionApp',
      enter: () => this.begin(),
      leave: () => this.publishing.drop(),
    });
  }

  private begin(): void {
    this.sender.forget();
    this.state.reset();
    this.files.clear();
    this.info().load();
  }

  protected edit(field: (typeof this.texts)[number]['title' | 'desc'], text: string): void {
    this.state.edit({ [field]: text });
  }

  protected toggleTag(key: string | number): void {
    const { tags } = this.state.draft();
    this.state.edit({ tags: tags.includes(key) ? tags.filter((tag) => tag !== key) : [...tags, key] });
  }

  protected back(): void {
    const leave = () => void this.wayBack.up();
    if (!this.state.isDataChange()) return leave();
    this.dialogs.ask({
      header: { text: 'COMMON.UNSAVED_CHANGES' },
      content: { text: 'COMMON.UNSAVED_CHANGES_CONTENT' },
      primaryBtn: { first: true, text: 'COMMON.LEAVE', class: 'bg-admin-primary', onClick: leave },
    });
  }

  protected async onPublish(): Promise<void> {
    if (!this.state.check(this.files)) {
      afterNextRender(() => this.revealError(), { injector: this.injector });
      return;
    }
    if (this.isPublish()) return;
    try {
      const arrival = await answerOf(this.publishing.ask(this.sender.send(this.request())));
      if (!arrival) return;
      const { answer, isOutdated } = arrival;
      if (answer.status !== 'SUCCESS') return this.dialogs.showErrorInfo({ code: answer.status });
      const view = () => this.view(answer.data?.id);
      if (isOutdated) return this.dialogs.ask(arrivalQuestion(view, () => this.publishAnother()));
      this.dialogs.showSnackbar('INSTRUCTION.INSTRUCTION_PUBLISHED', 'success', { duration: 3000 });
      view();
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
  }

  private publishAnother(): void {
    this.sender.forget();
    void this.onPublish();
  }

  private view(id?: number): void {
    this.instructions.isBackByAdd = true;
    // Nothing is lost any longer, also for a press on Back while the form slides away.
    this.state.isDataChange.set(false);
    void this.router.navigate([HOME], { queryParams: { id } });
  }

  /** The first one may be far above the button. */
  private revealError(): void {
    this.page.querySelector('.error, [class*="__error"]')?.scrollIntoView({ block: 'center' });
  }

  private request(): InstructionCreateRequest {
    const { priority, tags, expiry, ackDeadline, category: _, buildings, ...texts } = this.state.draft();
    return {
      status: 'p',
      documentType: 'instruction',
      priority: priority!,
      publishDateTime: new Date().toISOString(),
      ...texts,
      documentAttachments: this.files.sent(),
      documentTags: this.tags()
        .filter(({ key }) => tags.includes(key))
        .map(({ key }) => ({ tagId: key })),
      expiryDateTime: expiry.toISOString(),
      ackDeadline: ackDeadline?.toISOString() ?? '',
      accessControlLists: buildings.map((accessControlListId) => ({ accessControlListId })),
    };
  }
}

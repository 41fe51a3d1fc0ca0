import { afterNextRender, Component, computed, ElementRef, inject, Injector, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { CodeTables } from '../../core/session/code-tables';
import type { Language } from '../../core/language/language';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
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
import { FORM, InstructionPublisher } from './instruction-publisher';
import type { InstructionCreateRequest } from './instruction-request';
import { PublishingInfoComponent } from './publishing-info.component';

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
  hostDirectives: [KeyboardSafeareaDirective],
  templateUrl: './add-instruction.component.html',
  styleUrls: ['./form-card.scss', './add-instruction.component.scss'],
})
export class AddInstructionComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly files = inject(InstructionFiles);
  private readonly injector = inject(Injector);
  private readonly instructions = inject(InstructionService);
  private readonly publisher = inject(InstructionPublisher);
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tables = inject(CodeTables);
  private readonly translate = inject(TranslateService);
  private readonly wayBack = inject(WayBack);
  private readonly info = viewChild.required(PublishingInfoComponent);
  protected readonly state = inject(DraftState);

  protected readonly isPublish = this.publisher.isSending;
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
      address: FORM,
      right: 'OVK_OP:cInstructionApp',
      enter: () => this.begin(),
    });
  }

  private begin(): void {
    // Whoever has looked at a notification goes on writing.
    if (!this.wayBack.isUnderWay) this.publisher.open();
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
    const leave = () => {
      this.files.giveUp();
      void this.wayBack.up();
    };
    if (this.isPublish() || !this.state.isDataChange()) return leave();
    this.dialogs.ask({
      header: { text: 'COMMON.UNSAVED_CHANGES' },
      content: { text: 'COMMON.UNSAVED_CHANGES_CONTENT' },
      primaryBtn: { first: true, text: 'COMMON.LEAVE', class: 'bg-admin-primary', onClick: leave },
    });
  }

  protected onPublish(): void {
    if (this.state.check(this.files)) return void this.publisher.publish(this.request());
    afterNextRender(() => this.revealError(), { injector: this.injector });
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

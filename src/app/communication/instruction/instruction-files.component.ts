import { Component, effect, inject, type TemplateRef, viewChild } from '@angular/core';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AttachmentViewerComponent } from '../../core/attachments/attachment-viewer.component';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { FileService } from '../../core/files/file.service';
import { PhotoCapture } from '../../core/photos/photo-capture';
import { PhotoEditorComponent } from '../../core/photos/photo-editor.component';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { formatFileSize } from '../../kit/format-file-size';
import {
  AttachmentCustomPreview,
  type AttachmentPreviewAction,
} from '../../kit/media/attachment-preview/attachment-preview';
import { DraftState } from './draft-state';
import { type InstructionAttachment, InstructionFiles, isTooLarge, MOST_FILES } from './instruction-files';

const ACCEPTED = [
  'image/jpeg',
  'image/jpg',
  'image/png',
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
];

/** The files of a new instruction: adds them, and shows how their uploads go. */
@Component({
  selector: 'app-instruction-files',
  imports: [
    AttachmentViewerComponent,
    CustomButtonComponent,
    IonSpinner,
    MatProgressSpinner,
    PhotoEditorComponent,
    TquiButtonModule,
    TranslatePipe,
  ],
  templateUrl: './instruction-files.component.html',
  styleUrls: ['./form-card.scss', './instruction-files.component.scss'],
})
export class InstructionFilesComponent {
  private readonly capture = inject(PhotoCapture);
  private readonly access = inject(FileService);
  private readonly translate = inject(TranslateService);
  private readonly editor = viewChild.required(PhotoEditorComponent);
  private readonly viewer =
    viewChild.required<AttachmentViewerComponent<InstructionAttachment>>(AttachmentViewerComponent);
  private readonly progress =
    viewChild.required<TemplateRef<{ $implicit: InstructionAttachment }>>('progress');
  /** In the viewer. */
  private current: InstructionAttachment | null = null;
  protected readonly state = inject(DraftState);
  protected readonly files = inject(InstructionFiles);

  protected readonly actions: readonly AttachmentPreviewAction[] = [
    {
      type: 'custom',
      iconUrl: 'assets/icon/instruction/delete.svg',
      label: this.translate.instant('INSTRUCTION.DISCARD'),
    },
  ];
  protected readonly MOST_FILES = MOST_FILES;
  protected readonly isTooLarge = isTooLarge;
  protected readonly formatFileSize = formatFileSize;

  constructor() {
    // A file whose upload ends while it is on screen shows itself.
    effect(() => {
      const viewer = this.viewer();
      for (const file of this.files.attachmentList()) {
        const isWaiting = viewer.modal?.getPreview(file.key)?.previewType === 'custom';
        if (file.status === 'success' && isWaiting) viewer.show(file);
      }
    });
  }

  /** Of the files that "Publish Now" has missed. */
  protected missing(status: InstructionAttachment['status']): number {
    const missing = this.state.missingFiles();
    return this.files.attachmentList().filter((file) => file.status === status && missing.includes(file.key))
      .length;
  }

  protected async addFile(): Promise<void> {
    const choice = await this.capture.ask({
      header: 'INSTRUCTION.ADD_FILE',
      choices: {
        file: 'INSTRUCTION.CHOOSE_FILE',
        photos: 'INSTRUCTION.PHOTO_LIBRARY',
        camera: 'INSTRUCTION.TAKE_PHOTO',
      },
      quality: 70,
      accept: ACCEPTED.join(),
    });
    if (!choice) return;
    if (choice.refused) return this.access.show({ accessType: choice.refused });
    const file = await choice.photo;
    if (!file) return;
    if (choice.source === 'file') this.files.add(file);
    else await this.editor().open(file);
  }

  protected readonly keepPhoto = ([photo]: readonly Blob[]): boolean => {
    this.files.add(new File([photo], `${crypto.randomUUID()}.jpeg`, { type: photo.type }));
    return true;
  };

  protected viewFiles(): void {
    void this.viewer().presentModal({ initialItemIndex: 0 });
  }

  protected showCurrent(file: InstructionAttachment | null): void {
    this.current = file;
    if (file && file.status !== 'success')
      this.viewer().modal?.setPreview(
        file.key,
        new AttachmentCustomPreview({ templateRef: this.progress() }),
      );
  }

  protected discard(): void {
    const file = this.current;
    const { modal } = this.viewer();
    if (!file || !modal) return;
    this.files.remove(file.key);
    if (this.files.attachmentList().length) modal.currentAttachmentIndex = 0;
    else this.viewer().dismissModal();
  }
}

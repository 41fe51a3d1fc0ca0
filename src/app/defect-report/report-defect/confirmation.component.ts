import { Component, computed, inject, input, model, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailCardComponent } from '../../core/pieces/detail-card.component';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { PersonComponent } from '../../core/pieces/person.component';
import { ServerHtmlDirective } from '../../core/pieces/server-html.directive';
import { DefectCategoryComponent } from '../card/defect-category.component';
import { textOf } from '../records/defect-kind';
import { DefectTables } from '../records/defect-tables';
import { ImagePreviewComponent } from '../photos/image-preview.component';
import { PhotoDraft } from '../photos/photo-draft';
import { DetailsForm } from './details-form';
import { ReporterForm } from './reporter-form';

/** The last step: what will be sent, and for a near miss whom to call. */
@Component({
  selector: 'app-confirmation',
  imports: [
    DefectCategoryComponent,
    DetailCardComponent,
    ImagePreviewComponent,
    NamedIconComponent,
    PersonComponent,
    ServerHtmlDirective,
    TranslatePipe,
  ],
  templateUrl: './confirmation.component.html',
  styleUrls: ['./step.scss', './confirmation.component.scss'],
})
export class ConfirmationComponent {
  private readonly tables = inject(DefectTables);

  protected readonly reporter = inject(ReporterForm);
  protected readonly details = inject(DetailsForm);
  protected readonly photos = inject(PhotoDraft).photos;
  protected readonly preview = viewChild.required(ImagePreviewComponent);

  /** The reporter has to say that all is right. */
  readonly needsConfirmation = input.required<boolean>();
  readonly isConfirm = model.required<boolean>();
  readonly isSending = input.required<boolean>();

  protected readonly typeTitle = computed(() =>
    textOf(this.details.isNearMiss(), 'DEFECT_REPORT.DEFECT_TYPE'),
  );
  protected readonly identity = computed(() => {
    const { office, department, staffNo } = this.reporter;
    return `(${office()?.siteCode}, ${department.value()} | ${staffNo.value()})`;
  });
  protected readonly enquiries = computed(() =>
    this.details.isNearMiss() ? this.tables.getEnquiriesText() : '',
  );
}

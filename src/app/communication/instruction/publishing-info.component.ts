import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { DateSheetComponent } from '../../core/date/date-sheet.component';
import { DateService } from '../../core/date/date.service';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import { TquiModalSheetSelectFieldModule } from '../../kit/fields/modal-sheet-select-field/tqui-modal-sheet-select-field.module';
import type { TquiPopoverSelectFieldComponent } from '../../kit/fields/popover-select-field/tqui-popover-select-field.component';
import { TquiPopoverSelectFieldModule } from '../../kit/fields/popover-select-field/tqui-popover-select-field.module';
import type { SelectOption } from '../../kit/fields/select-option';
import { InstructionService } from '../instruction.service';
import { DraftState } from './draft-state';
import { toTheMinute } from './instruction-draft';
import type { AccessControlGroup } from './instruction-request';

/** Until when a new instruction counts, and for whom. */
@Component({
  selector: 'app-publishing-info',
  imports: [
    DateSheetComponent,
    IonToggle,
    TquiBaseSelectFieldComponent,
    TquiButtonModule,
    TquiModalSheetSelectFieldModule,
    TquiPopoverSelectFieldModule,
    TranslatePipe,
  ],
  templateUrl: './publishing-info.component.html',
  styleUrls: ['./form-card.scss', './publishing-info.component.scss'],
})
export class PublishingInfoComponent {
  private readonly dates = inject(DateService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly instructions = inject(InstructionService);
  private readonly request = new LatestRequest();
  private groups = Promise.resolve();
  private readonly dateSheet = viewChild.required(DateSheetComponent);
  private readonly alertGroups = signal<readonly AccessControlGroup[]>([]);
  protected readonly areGroupsLoading = this.request.busy;
  /** The list of categories is open. */
  protected readonly isChoosing = signal(false);
  protected readonly state = inject(DraftState);

  protected readonly dateModalChange = signal<'expiry' | 'ackDeadline'>('expiry');
  protected readonly selectedDate = signal(new Date());
  protected readonly today = signal(new Date());
  protected readonly latest = computed(() =>
    this.dateModalChange() === 'ackDeadline' ? this.state.draft().expiry : null,
  );

  protected readonly categoryOptions = computed(() =>
    this.alertGroups().map(({ category }) => ({ key: category, label: category })),
  );
  protected readonly selectedCategory = computed(
    () => this.categoryOptions().find(({ key }) => key === this.state.draft().category) ?? null,
  );
  protected readonly buildingOptions = computed((): SelectOption<number>[] => {
    const group = this.alertGroups().find(({ category }) => category === this.state.draft().category);
    return (group?.building ?? []).map(({ id, description }) => ({ key: id, label: description }));
  });
  protected readonly chosenBuildings = computed(() => {
    const options = new Map(this.buildingOptions().map((option) => [option.key, option]));
    return this.state.draft().buildings.flatMap((id) => options.get(id) ?? []);
  });
  protected readonly areAllChosen = computed(
    () => this.chosenBuildings().length === this.buildingOptions().length,
  );

  /** For a fresh draft. */
  load(): void {
    this.groups = this.loadGroups();
    this.groups.catch((error: unknown) => console.error('The alert groups could not be loaded', error));
  }

  /** They may still be awaited, or could not be had before. */
  protected async showCategories(list: Pick<TquiPopoverSelectFieldComponent, 'blur'>): Promise<void> {
    this.isChoosing.set(true);
    if (this.request.failure()) this.groups = this.loadGroups();
    await this.groups.catch((failure: ApiError) => {
      if (!this.isChoosing()) return;
      list.blur();
      this.dialogs.showFailure(failure);
    });
  }

  protected shown(date: Date | null): string {
    return this.dates.formatDate(date, 'DD-MM-YYYY HH:mm');
  }

  protected openDate(field: 'expiry' | 'ackDeadline'): void {
    this.today.set(new Date());
    this.dateModalChange.set(field);
    this.selectedDate.set(this.state.draft()[field] ?? new Date());
    this.dateSheet().present();
  }

  protected onDateConfirmClick(): void {
    this.state.edit({ [this.dateModalChange()]: toTheMinute(this.selectedDate()) });
    this.dateSheet().dismiss();
  }

  protected chooseCategory(option: SelectOption | null): void {
    this.state.edit({ category: option?.key ?? null, buildings: [] });
  }

  protected chooseBuildings(options: readonly SelectOption<number>[]): void {
    this.state.edit({ buildings: options.map(({ key }) => key) });
  }

  private async loadGroups(): Promise<void> {
    const groups = await answerOf(this.request.ask(this.instructions.getUserAccessControlList()));
    if (groups) this.alertGroups.set(groups);
  }
}

import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { getAvatarColor, getNameInitials } from '../../../core/pieces/avatar';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { NamedIconComponent } from '../../../core/pieces/named-icon.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { UserService } from '../../../core/session/user.service';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import { DefectCategoryComponent } from '../../../defect-report/card/defect-category.component';
import { takeBackButton } from '../../../kit/core/overlay/back-button';
import { TquiSnackbarAboveDirective } from '../../../kit/core/snackbar/tqui-snackbar-above.directive';
import { EpatrolService } from '../../epatrol.service';
import { PatrolStore } from '../../patrol-store';
import { isNearMiss } from '../defect-category';
import { StartPatrolDefectReportService } from '../start-patrol-defect-report.service';
import { UnsavedReport } from '../unsaved-report';
import { DefectSaving } from './defect-saving.service';

/** Shows a report once more before it is stored. */
@Component({
  selector: 'defect-submit',
  imports: [
    CustomButtonComponent,
    DefectCategoryComponent,
    IonContent,
    IonFooter,
    IonHeader,
    NamedIconComponent,
    NavbarComponent,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  templateUrl: './defect-submit.component.html',
  styleUrl: './defect-submit.component.scss',
})
export class DefectSubmitComponent {
  private readonly reports = inject(StartPatrolDefectReportService);
  private readonly unsaved = inject(UnsavedReport);
  private readonly saving = inject(DefectSaving);
  private readonly patrols = inject(EpatrolService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly store = inject(PatrolStore);

  private readonly getType = inject(ActivatedRoute).snapshot.params['type'] as string;
  /** Stays the reporter if the session ends while the page is open. */
  protected readonly user = inject(UserService).currentUserInfo;
  /** On a device that guards share, of the one who has given a name at the start. Empty until it has been read. */
  protected readonly name = toSignal(
    from(this.store.get('staffInfo').then((staff) => staff?.staffName ?? this.user.displayName)),
    { initialValue: '' },
  );
  protected readonly initials = computed(() => getNameInitials(this.name()));
  protected readonly avatarColor = computed(() => getAvatarColor(this.name()));
  protected readonly report = signal(this.reports.reportDefectSubmit);
  protected readonly icon = computed(() => {
    const { siteId, defectTypeId } = this.report();
    return this.patrols.findDefectIcon(siteId, defectTypeId, this.report());
  });
  protected readonly isNearMiss = computed(() => isNearMiss(this.report()));
  protected readonly isSubmit = signal(false);
  private freeBackButton: () => void = () => undefined;
  protected readonly phones = environment.safetyTeamPhones;
  protected readonly backIcon = NavbarIcon.Back;

  constructor() {
    onVisit({
      address: `/admin/startPatrol/defectSubmit/${this.getType}`,
      outlivesSession: true,
      enter: () => this.enter(),
      leave: () => this.freeBackButton(),
    });
  }

  protected back(): void {
    this.unsaved.backFromConfirmation();
    void this.wayBack.up();
  }

  protected async submitBtn(): Promise<void> {
    if (this.isSubmit()) return;
    this.isSubmit.set(true);
    try {
      if (await this.saving.save(this.report(), this.user)) await this.leave();
      else this.dialogs.showSnackbar('STARTPATROL.DEFECT_ON_ITS_WAY', 'warning');
    } catch (error) {
      console.error('The defect could not be stored', error);
      this.dialogs.showSnackbar('ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED', 'failed');
    }
    this.isSubmit.set(false);
  }

  private enter(): void {
    this.freeBackButton();
    // Only the arrow and Submit lead away: a press in the pocket must not.
    this.freeBackButton = takeBackButton(() => undefined);
    this.report.set(this.reports.reportDefectSubmit);
    // A restart of the app has forgotten the report.
    if (!this.report().textarea) this.back();
  }

  private async leave(): Promise<void> {
    this.unsaved.savedOrDiscarded();
    this.reports.initSubmit();
    this.reports.imgSrcList = [];
    await this.router.navigateByUrl('/admin/startPatrol/onPatrol', { replaceUrl: true });
  }
}

import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { OperationCodeDirective } from '../../../core/permission/operation-code.directive';
import { LatestRequest } from '../../../core/requests/latest-request';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { type EDocumentHome, type ELetter, getTaxYearLabel } from '../../e-document';
import { EDocumentService } from '../../e-document.service';
import { type EDocumentCardData, EDocumentCardComponent } from '../card/e-document-card.component';
import { ReminderCardComponent } from '../card/reminder-card.component';

/** The newest e-documents of each kind, and the way to all of them. */
@Component({
  selector: 'app-e-document',
  imports: [
    EDocumentCardComponent,
    ErrorPageComponent,
    IonContent,
    IonHeader,
    NavbarComponent,
    OperationCodeDirective,
    ReminderCardComponent,
    TranslatePipe,
  ],
  templateUrl: './e-document.component.html',
  styleUrls: ['../e-document.scss', './e-document.component.scss'],
})
export class EDocumentComponent {
  private readonly documents = inject(EDocumentService);
  private readonly router = inject(Router);
  private readonly latest = new LatestRequest();
  private readonly home = signal<EDocumentHome | undefined>(undefined);

  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly failure = this.latest.failure;
  protected readonly isLoading = computed(() => !this.home());

  protected readonly ePaySlipCard = computed((): EDocumentCardData => {
    const payslip = this.home()?.epayslip?.[0];
    return {
      bg: 'e-document-payslip-bg',
      bgPreview: 'e-document-payslip-preview',
      showRect: true,
      title: 'SELF_SERVICES.EPAYSLIP',
      emptyText: 'SELF_SERVICES.NO_EPAYSLIP_YET',
      desc: payslip && this.documents.formatLabel(payslip),
      showStatus: payslip && this.documents.isNew('ePayslip', payslip),
    };
  });
  protected readonly eTaxCard = computed((): EDocumentCardData => {
    const tax = this.home()?.etax?.[0];
    return {
      bg: 'e-document-tax-bg',
      bgPreview: 'e-document-tax-preview',
      showRect: true,
      title: 'SELF_SERVICES.ETAX',
      emptyText: 'SELF_SERVICES.NO_ETAX_YET',
      desc: tax && getTaxYearLabel(tax.year),
      showStatus: tax && this.documents.isNew('eTax', tax),
    };
  });
  protected readonly eLetterCard: EDocumentCardData = {
    bg: 'e-document-letter-bg',
    bgPreview: 'e-document-letter-preview',
    showRect: true,
    title: 'SELF_SERVICES.ELETTER',
  };
  protected readonly eLetterCards = computed(() => this.home()?.eletter ?? []);

  constructor() {
    onVisit({
      address: '/admin/selfServices/eDocument',
      enter: () => {
        this.documents.loadELetterDay();
        this.load();
      },
    });
  }

  protected load(): void {
    this.home.set(undefined);
    const newest = this.documents.getEdocumentHomePage({ eLetterSize: 4, ePayslipSize: 1, eTaxSize: 1 });
    this.latest.ask(newest).subscribe({
      next: (home) => this.home.set(home),
      error: (failure: unknown) => console.error('No e-documents', failure),
    });
  }

  protected open(letter: ELetter): void {
    void this.documents.open('eLetter', letter);
  }

  protected goTo(page: 'ePayslip' | 'eTax' | 'eLetter'): void {
    void this.router.navigateByUrl(`/admin/selfServices/${page}`);
  }
}

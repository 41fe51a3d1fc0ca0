import { Component, computed, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import { type ETax, getTaxYearLabel } from '../../e-document';
import { EDocumentService } from '../../e-document.service';
import type { EDocumentCardData } from '../card/e-document-card.component';
import { EDocumentList } from '../list/e-document-list';
import { LatestDocumentComponent } from '../list/latest-document.component';
import { PreviousDocumentComponent } from '../list/previous-document.component';
import { PerviousListComponent } from '../list/previous-list.component';

/** The newest tax form, and the earlier ones below it. */
@Component({
  selector: 'app-e-tax',
  imports: [
    IonHeader,
    LatestDocumentComponent,
    NavbarComponent,
    PerviousListComponent,
    PreviousDocumentComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar
        [leftContent]="leftIcon"
        [title]="'SELF_SERVICES.ETAXES' | translate"
        (onLeftClick)="goBack()"
      />
    </ion-header>
    <app-pervious-list
      emptyText="SELF_SERVICES.NO_PREVIOUS_ETAX_YET"
      [list]="taxes"
      [rows]="previous()"
      [card]="card"
    >
      @let tax = latest();
      <app-latest-document
        class="head"
        icon="request_quote"
        [cardData]="eTaxCard"
        [label]="tax && labelOf(tax.year)"
        [isLoading]="taxes.isLoading()"
        (view)="tax && open(tax)"
      />
      <h2 class="section">{{ 'SELF_SERVICES.PREVIOUS_TAXES' | translate }}</h2>
    </app-pervious-list>
    <ng-template #card let-tax>
      <app-previous-document
        class="row"
        icon="request_quote"
        [label]="labelOf(tax.year)"
        (opened)="open(tax)"
      />
    </ng-template>
  `,
  styleUrl: '../list/list-page.scss',
})
export class ETaxComponent {
  private readonly documents = inject(EDocumentService);
  private readonly wayBack = inject(WayBack);

  protected readonly taxes = new EDocumentList((query) => this.documents.getTaxes(query), 6);
  protected readonly latest = computed(() => this.taxes.rows().at(0));
  protected readonly previous = computed(() => this.taxes.rows().slice(1));

  protected readonly leftIcon = NavbarIcon.Back;
  protected readonly labelOf = getTaxYearLabel;
  protected readonly eTaxCard: EDocumentCardData = {
    bg: 'e-payslip-tax-list-bg',
    bgPreview: 'e-tax-list-preview',
    title: 'SELF_SERVICES.LATEST_ETAX',
    desc: 'SELF_SERVICES.REVIEW_YOUR_LATEST_ETAS',
  };

  constructor() {
    onVisit({ address: '/admin/selfServices/eTax', enter: () => this.taxes.load() });
  }

  protected open(tax: ETax): void {
    void this.documents.open('eTax', tax);
  }

  protected goBack(): void {
    void this.wayBack.up();
  }
}

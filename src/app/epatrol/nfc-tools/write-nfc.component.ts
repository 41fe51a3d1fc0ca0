import { Component, computed, inject, input, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { NavbarIcon } from '../../core/settings/enumerations';
import { RouteBuildingsComponent } from '../route-card/route-buildings.component';
import { LocationRowComponent } from './location-row.component';
import type { NfcLocation } from './nfc-tool-records';
import { TagWriting } from './tag-writing';

export interface WriteNfcRouteDetail {
  readonly MO: string;
  readonly routeName: string;
  /** Codes of the first and the last building. */
  readonly buildFirst: string;
  readonly buildLast: string;
}

/** The checkpoint whose tag is to touch the phone, over the page that has opened it. */
@Component({
  selector: 'app-write-nfc',
  imports: [IonHeader, LocationRowComponent, NavbarComponent, RouteBuildingsComponent, TranslatePipe],
  templateUrl: './write-nfc.component.html',
  styleUrl: './write-nfc.component.scss',
})
export class WriteNfcComponent {
  protected readonly writing = inject(TagWriting);

  readonly selectLocationList = input.required<readonly NfcLocation[]>();
  readonly selectLocationData = input.required<NfcLocation>();
  readonly writeNfcRouteDetail = input.required<WriteNfcRouteDetail>();

  readonly leftIconClose = output();
  readonly viewAllLocation = output();
  /** The place on the route, from 1, of the checkpoint to show next. */
  readonly currentLocationChange = output<number>();

  protected readonly status = computed(() => {
    if (this.writing.successfullyWrite()) return 'written';
    return this.selectLocationData().nfcTags ? 'registered' : 'ready';
  });
  protected readonly NavbarIcon = NavbarIcon;
}

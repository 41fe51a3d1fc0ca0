import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { NavbarIcon } from '../../core/settings/enumerations';
import { ShellComponent } from '../../core/shell/shell.component';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { Nfc, type NfcTagEvent } from '../../platform/nfc';
import { LoadingComponent } from '../start-patrol/views/loading.component';
import { LocationSheetComponent } from './location-sheet.component';
import type { NfcLocation } from './nfc-tool-records';
import { ReadTabComponent } from './read-tab.component';
import { RegisteredDialogComponent } from './registered-dialog.component';
import { RouteLocations } from './route-locations';
import { TagReading } from './tag-reading';
import { TagWriting } from './tag-writing';
import { WriteChoice } from './write-choice';
import { WriteNfcComponent, type WriteNfcRouteDetail } from './write-nfc.component';
import { WriteTabComponent } from './write-tab.component';

const codeOf = (location?: NfcLocation) => location?.patrolBuildingLocation.building.code ?? '';

/** For those who mount the tags of checkpoints: writes them, and tells where one belongs. */
@Component({
  selector: 'app-nfc-tools',
  imports: [
    IonHeader,
    LoadingComponent,
    LocationSheetComponent,
    NavbarComponent,
    ReadTabComponent,
    RegisteredDialogComponent,
    TquiTabModule,
    TranslatePipe,
    WriteNfcComponent,
    WriteTabComponent,
  ],
  providers: [RouteLocations, TagReading, TagWriting, WriteChoice],
  templateUrl: './nfc-tools.component.html',
  styles: `
    @use '../../core/pages/covered';

    @include covered.by('app-write-nfc');

    tqui-tab-group {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class NfcToolsComponent {
  private readonly choice = inject(WriteChoice);
  private readonly writing = inject(TagWriting);
  protected readonly locations = inject(RouteLocations);
  protected readonly reading = inject(TagReading);
  private readonly sheet = viewChild.required(LocationSheetComponent);

  /** An iPhone exchanges no raw commands with a tag: there is nothing but the reading. */
  protected readonly mayWrite = !inject(Nfc).readsOnRequest;
  private readonly readTab = this.mayWrite ? 1 : 0;
  protected readonly tabIndex = signal(0);
  protected readonly writeNfcShow = signal(false);
  protected readonly writeNfcRouteDetail = computed((): WriteNfcRouteDetail => {
    const list = this.locations.selectLocationList();
    return {
      MO: this.choice.selectedMoOption()?.label ?? '',
      routeName: this.choice.patrolSelectedOption()?.label ?? '',
      buildFirst: codeOf(list.at(0)),
      buildLast: codeOf(list.at(-1)),
    };
  });
  protected readonly NavbarIcon = NavbarIcon;

  constructor() {
    const shell = inject(ShellComponent);
    onVisit({
      address: '/admin/nfcTools',
      right: 'OVK_OP:rNFCtool',
      enter: () => this.enter(),
      follow: [
        [shell.ndefTagTouch, (event) => this.touch(event, true)],
        [shell.addNdefFormatableListenerTouch, (event) => this.touch(event, false)],
      ],
      leave: () => this.leave(),
    });
  }

  private enter(): void {
    this.tabIndex.set(0);
    this.writeNfcShow.set(false);
    this.reading.clear();
    if (this.mayWrite) this.choice.enter();
  }

  private leave(): void {
    this.choice.leave();
    this.locations.drop();
    this.reading.clear();
  }

  private touch(event: NfcTagEvent, isNdefTag: boolean): void {
    if (this.tabIndex() === this.readTab) {
      return void (isNdefTag ? this.reading.read(event) : this.reading.checkBlank(event));
    }
    const location = this.locations.selectLocationData();
    // Under the list the user can't see whose tag it would become.
    if (!this.writeNfcShow() || this.sheet().isOpen() || !location) return;
    // A checkpoint that has its tag isn't given another one in passing.
    if (isNdefTag && location.nfcTags) return;
    void this.writing.writeNdefMeth(event, location, isNdefTag);
  }

  protected showLocation(location: NfcLocation): void {
    this.locations.selectLocationData.set(location);
    this.writing.successfullyWrite.set(false);
    this.writeNfcShow.set(true);
  }

  protected leaveLocation(): void {
    this.writeNfcShow.set(false);
    this.sheet().present();
  }
}

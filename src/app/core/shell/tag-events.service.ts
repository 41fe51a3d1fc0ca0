import { inject, injectAsync, onIdle, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { filter, firstValueFrom, Subject } from 'rxjs';
import { Nfc, type NfcTagEvent, tagUid } from '../../platform/nfc';
import { closeMenu } from '../pages/move-menu';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { isSharedDevice } from '../session/shared-device';
import { UserService } from '../session/user.service';
import { receiverOf, type TagTouch } from './tag-routing';

/** The one receiver of NFC tags in the app; it hands them on to the page that is open. */
@Service()
export class TagEvents {
  private readonly nfc = inject(Nfc);
  private readonly router = inject(Router);
  private readonly dialogs = inject(CustomDialogService);
  private readonly menus = inject(MenuController);
  private readonly userService = inject(UserService);
  private readonly patrol = injectAsync(
    () => import('../../epatrol/epatrol.service').then((m) => m.EpatrolService),
    { prefetch: onIdle },
  );
  private readonly patrolUpload = injectAsync(
    () =>
      import('../../epatrol/upload/complete-upload-patrol.service').then(
        (m) => m.CompleteUploadPatrolService,
      ),
    { prefetch: onIdle },
  );

  /** A checkpoint's tag, by its id, on the start-patrol page while no patrol runs. */
  readonly nfcTagTouch = new Subject<string>();
  /** The same on the page of a patrol in progress. */
  readonly onPatrol = new Subject<TagTouch>();
  readonly ndefTagTouch = new Subject<NfcTagEvent>();
  readonly addNdefFormatableListenerTouch = new Subject<NfcTagEvent>();

  /** Until the first page is open, nobody can tell who gets a tag. */
  private lastTag: Promise<unknown> = this.router.navigated ? Promise.resolve() : this.firstPage();

  constructor() {
    this.nfc.tagFound.subscribe((event) => this.inTurn(event));
    this.nfc.blankTagFound.subscribe((event) => void this.handOnBlank(event));
  }

  /** One tag may open the page on which the next one counts. */
  private inTurn(event: NfcTagEvent): void {
    const touch = { id: tagUid(event), time: Date.now() };
    const quiet = this.keepPatrolQuiet();
    this.lastTag = Promise.all([quiet, this.lastTag])
      .then(() => this.handOn(event, touch))
      .catch((failure: unknown) => console.error('A tag', failure));
  }

  private async handOn(event: NfcTagEvent, touch: TagTouch): Promise<void> {
    const receiver = receiverOf(this.router.url, {
      dialogOpen: this.dialogs.options.isOpen,
      mayPatrol: this.userService.hasPermission('OVK_OP:sPatrol'),
    });
    if (receiver === 'ndefTagTouch') this.ndefTagTouch.next(event);
    else if (receiver === 'onPatrol' && this.onPatrol.observed) this.onPatrol.next(touch);
    else if (receiver) await this.takeToPatrol(touch, receiver === 'nfcTagTouch');
  }

  /** The page that opens takes the tag up as if it had been touched there. One that can't open it is forgotten. */
  private async takeToPatrol(touch: TagTouch, isOnStartPage: boolean): Promise<void> {
    const patrol = await this.patrol();
    const isPatrolling = await patrol.isPatrolling();
    await closeMenu(this.menus);
    if (isOnStartPage && !isPatrolling) return this.nfcTagTouch.next(touch.id);
    // Guards who share a device see first whose patrol is running.
    patrol.touchedTag = isSharedDevice() ? null : touch;
    const isOpen = await this.router.navigateByUrl(`/admin/startPatrol${isPatrolling ? '/onPatrol' : ''}`);
    if (!isOpen) patrol.touchedTag = null;
  }

  private firstPage(): Promise<unknown> {
    return firstValueFrom(this.router.events.pipe(filter((event) => event instanceof NavigationEnd)));
  }

  private async handOnBlank(event: NfcTagEvent): Promise<void> {
    await Promise.all([this.keepPatrolQuiet(), this.lastTag]);
    if (this.router.url.includes('/admin/nfcTools')) this.addNdefFormatableListenerTouch.next(event);
    else this.dialogs.showSnackbar('NFC_TOOLS.NFC_IS_AVAILABLE', 'warning', { duration: 2000 });
  }

  /** Reading a tag pauses and resumes the app; the patrol must not take that for the user's return. */
  private async keepPatrolQuiet(): Promise<void> {
    if (!this.router.navigated) return;
    const [patrol, upload] = await Promise.all([this.patrol(), this.patrolUpload()]);
    patrol.isNfcEvent = true;
    upload.isPunchInNfc = true;
  }
}

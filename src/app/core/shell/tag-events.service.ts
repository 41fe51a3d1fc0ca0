import { inject, injectAsync, onIdle, Service } from '@angular/core';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { Nfc, type NfcTagEvent, tagUid } from '../../platform/nfc';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { UserService } from '../session/user.service';
import { receiverOf } from './tag-routing';

/** The one receiver of NFC tags in the app; it hands them on to the page that is open. */
@Service()
export class TagEvents {
  private readonly nfc = inject(Nfc);
  private readonly router = inject(Router);
  private readonly dialogs = inject(CustomDialogService);
  private readonly userService = inject(UserService);
  private readonly patrol = injectAsync(
    () => import('../../epatrol/epatrol.service').then((m) => m.EpatrolService),
    { prefetch: onIdle },
  );
  private readonly patrolUpload = injectAsync(
    () => import('../../epatrol/complete-upload-patrol.service').then((m) => m.CompleteUploadPatrolService),
    { prefetch: onIdle },
  );

  /** A checkpoint's tag, by its id, on the start-patrol page. */
  readonly nfcTagTouch = new Subject<string>();
  /** The same on the page of a patrol in progress. */
  readonly onPatrol = new Subject<string>();
  readonly ndefTagTouch = new Subject<NfcTagEvent>();
  readonly addNdefFormatableListenerTouch = new Subject<NfcTagEvent>();

  constructor() {
    this.nfc.tagFound.subscribe((event) => void this.handOn(event));
    this.nfc.blankTagFound.subscribe((event) => void this.handOnBlank(event));
  }

  private async handOn(event: NfcTagEvent): Promise<void> {
    await this.keepPatrolQuiet();
    const receiver = receiverOf(this.router.url, {
      dialogOpen: this.dialogs.options.isOpen,
      mayPatrol: this.userService.hasPermission('OVK_OP:sPatrol'),
    });
    if (receiver === 'startPatrol') void this.router.navigateByUrl('/admin/startPatrol');
    else if (receiver === 'ndefTagTouch') this.ndefTagTouch.next(event);
    else if (receiver) this[receiver].next(tagUid(event));
  }

  private async handOnBlank(event: NfcTagEvent): Promise<void> {
    await this.keepPatrolQuiet();
    if (this.router.url.includes('/admin/nfcTools')) this.addNdefFormatableListenerTouch.next(event);
    else this.dialogs.showSnackbar('NFC_TOOLS.NFC_IS_AVAILABLE', 'warning', { duration: 2000 });
  }

  /** Reading a tag pauses and resumes the app; the patrol must not take that for the user's return. */
  private async keepPatrolQuiet(): Promise<void> {
    const [patrol, upload] = await Promise.all([this.patrol(), this.patrolUpload()]);
    patrol.isNfcEvent = true;
    upload.isPunchInNfc = true;
  }
}

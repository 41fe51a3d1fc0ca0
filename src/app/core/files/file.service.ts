import { inject, Service } from '@angular/core';
import { DomSanitizer, type SafeUrl } from '@angular/platform-browser';
import { BehaviorSubject, map, type Observable, switchMap, throwIfEmpty } from 'rxjs';
import { answerOf } from '../requests/answer-of';
import { settledElsewhere } from '../requests/api-error';
import { Api, type ApiOptions } from '../requests/api';
import { changePatience } from '../requests/request-patience';
import { isExternalAddress } from '../session/start-address';
import { trustedUrl } from './trusted-url';
import { type NamedBlob, namedBlob } from './named-blob';
import { putFile } from './put-file';

export interface UploadUrlResponse {
  /** Good for one PUT of the file; takes no headers of the app. */
  readonly uploadUrl: string;
  /** Names the stored file in the caller's record. */
  readonly key: string;
}

/** The panel that says that the camera or the photo library is closed to the app. */
export interface PermissionParam {
  readonly noAccessShow: boolean;
  readonly accessType: 'camera' | 'photo';
  /** I18n key of what to do about it, where the usual words don't fit. */
  readonly text?: string;
}

const closedPanel: PermissionParam = { noAccessShow: false, accessType: 'camera' };

@Service()
export class FileService {
  private readonly api = inject(Api);
  private readonly sanitizer = inject(DomSanitizer);

  readonly permissionParamSubject = new BehaviorSubject(closedPanel);

  show(param: Partial<PermissionParam>): void {
    this.permissionParamSubject.next({ ...closedPanel, ...param, noAccessShow: true });
  }

  close(): void {
    this.permissionParamSubject.next({ ...this.permissionParamSubject.value, noAccessShow: false });
  }

  getUploadKey(fileName: string, options?: Pick<ApiOptions, 'background'>): Observable<UploadUrlResponse> {
    const path = `${isExternalAddress() ? 'external/' : ''}storage/file/uploadUrl`;
    return this.api.get(path, { key: fileName }, { ...options, handles10005: true });
  }

  /**
   * Sends the file to the storage. Rejects unless the storage says that it has it; as without a network when nothing has
   * moved for so many milliseconds.
   */
  uploadFile(url: string, file: Blob, patience = changePatience(file.size)): Promise<void> {
    return answerOf(putFile(url, file, patience));
  }

  /** Does both for a file of a record, which names it by the key that this answers. */
  store(fileName: string, file: Blob): Observable<string> {
    return this.getUploadKey(fileName).pipe(
      throwIfEmpty(() => settledElsewhere),
      switchMap(({ uploadUrl, key }) =>
        putFile(uploadUrl, file, changePatience(file.size)).pipe(map(() => key)),
      ),
    );
  }

  dataURLtoBlob(dataUrl: string, name: string, type: string): NamedBlob {
    return namedBlob(dataUrl, name, type);
  }

  blob2SafeUrl(blob: Blob): SafeUrl | string {
    return this.getTrustUrl(URL.createObjectURL(blob));
  }

  /** For images and links. An address that could run a script comes back unmarked. */
  getTrustUrl(url: string): SafeUrl | string {
    return trustedUrl(this.sanitizer, url);
  }
}

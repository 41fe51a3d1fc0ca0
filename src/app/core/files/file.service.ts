import { inject, Service } from '@angular/core';
import { DomSanitizer, type SafeUrl } from '@angular/platform-browser';
import type { Observable } from 'rxjs';
import { BehaviorSubject } from 'rxjs';
import { answerOf } from '../requests/answer-of';
import { NoAnswer } from '../requests/api-error';
import { Api, type ApiOptions } from '../requests/api';
import { changePatience } from '../requests/request-patience';
import { isExternalAddress } from '../session/start-address';
import { trustedUrl } from '../trusted-url';
import { type NamedBlob, namedBlob } from './named-blob';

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
   * Sends the file to the storage. Rejects unless the storage says that it has it; with `NoAnswer` when it says nothing
   * within so many milliseconds.
   */
  async uploadFile(url: string, file: Blob, patience = changePatience(file.size)): Promise<Response> {
    const headers = { 'Content-Type': file.type };
    const signal = AbortSignal.timeout(patience);
    const sent = fetch(url, { method: 'PUT', headers, body: file, signal });
    const answer = await sent.catch((failure: Error) => {
      throw new NoAnswer(failure.message);
    });
    if (!answer.ok) throw new Error(`The storage answered ${answer.status}`);
    return answer;
  }

  /** Does both for a file of a record, which names it by the key that this answers. */
  async store(fileName: string, file: Blob): Promise<string> {
    const place = await answerOf(this.getUploadKey(fileName));
    if (!place) throw new Error('No address for the upload');
    await this.uploadFile(place.uploadUrl, file);
    return place.key;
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

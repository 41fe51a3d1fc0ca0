import { Service } from '@angular/core';
import { type Observable, Subject } from 'rxjs';

export interface PatrolUploadMessage {
  /** "retryUploadComplete" at the end of every upload run. */
  readonly type: string;
  readonly data: unknown;
}

/** Sends patrol defects and records to the server. */
@Service()
export class EpatrolDefectReportService {
  private readonly messages = new Subject<PatrolUploadMessage>();

  getMessage(): Observable<PatrolUploadMessage> {
    return this.messages.asObservable();
  }
}

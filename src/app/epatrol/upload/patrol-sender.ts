import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, endsSession, isUnanswered } from '../../core/requests/api-error';
import { Api } from '../../core/requests/api';
import { longestWait } from '../../core/requests/unanswered-after';
import { UserService } from '../../core/session/user.service';
import { getLocalItem } from '../../core/settings/local-item';
import type { DefectAttachment, PatrolDefect, PatroledRoute, PatrolRecord } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { defectBody } from './defect-body';
import { patrolOutcomes, type PatrolSaveResult } from './patrol-outcomes';
import { PhotoUpload, type SentPhoto } from './photo-upload';
import {
  selectDefects,
  selectPatrols,
  selectReasons,
  type StoredPatrols,
  type UploadRules,
} from './selection';
import { countedAttempt, entriesBy, withEntries } from './upload-mode';

export interface UploadRun extends UploadRules {
  /** The engine is no longer this run's: it sends nothing more, and of answers to come it notes successes only. */
  isLost(): boolean;
}

/** Nobody waits for it on screen, and it must not take a guard away from the patrol. */
const background = { background: true, patience: longestWait.change };

/**
 * Sends what patrols have left, and notes for each item how it went. Rejects when the session has ended: that is no failure
 * of what was sent, and counts as none.
 */
@Service()
export class PatrolSender {
  private readonly api = inject(Api);
  private readonly user = inject(UserService);
  private readonly store = inject(PatrolStore);
  private readonly photos = inject(PhotoUpload);
  /** Defects without an answer yet, also those of a run that has lost the engine. */
  private readonly underway = new Set<string>();

  isUnderway(defectId: string): boolean {
    return this.underway.has(defectId);
  }

  /** Patrols with their check-ins. One whose photo isn't taken is held back. */
  async sendPatrols(stored: StoredPatrols, run: UploadRun): Promise<void> {
    const patrols = selectPatrols(stored, run);
    if (!patrols.length) return;
    const failures: unknown[] = [];
    const body = [];
    for (const patrol of patrols) body.push(await this.withPhotos(patrol, run, failures));
    if (run.isLost()) return;
    const request = this.api.post<PatrolSaveResult[]>('patrol/save', body, {}, background);
    const answer = await this.send(request, []);
    const answers = Array.isArray(answer) ? answer : [];
    if (answer) await this.photos.sendAgain(refusedPhotos(body, answers));
    await this.store.change('patroledStatusList', (entries) =>
      patrolOutcomes(entries, {
        patrols,
        answers,
        stored: stored.patroledRouteList,
        mode: run.mode,
        isLost: run.isLost(),
        isCut: failures.some(isUnanswered),
      }),
    );
  }

  /** One after another. One whose photos aren't all taken is held back for the next run. */
  async sendDefects(stored: StoredPatrols, run: UploadRun): Promise<void> {
    for (const defect of selectDefects(stored, run)) {
      if (run.isLost() || !this.user.isSignedIn()) return;
      const defectAttachments = await this.attachmentsOf(defect, run);
      if (!defectAttachments || run.isLost()) continue;
      const body = defectBody(defect, defectAttachments, getLocalItem('cLan'));
      this.underway.add(defect.uuid);
      try {
        const request = this.api.post<{ status: string }>('patrol/save/defect', body, {}, background);
        const answer = await this.send(request, { status: 'REFUSED' });
        const isSuccess = answer?.status === 'SUCCESS';
        if (answer && !isSuccess)
          await this.photos.sendAgain(defectAttachments.map(({ attachment }) => attachment));
        if (isSuccess || !run.isLost()) await this.noteDefect(defect, defectAttachments, run, isSuccess);
      } finally {
        this.underway.delete(defect.uuid);
      }
    }
  }

  private async noteDefect(
    { uuid, patrolId, startId }: PatrolDefect,
    defectAttachments: readonly DefectAttachment[],
    { mode }: UploadRun,
    isSuccess: boolean,
  ): Promise<void> {
    await this.store.change('defectStatusList', (entries) => {
      const entry = entriesBy('uuid', entries).get(uuid);
      const isSuccessful = isSuccess || !!entry?.isSuccessful;
      const tries = countedAttempt(entry, mode, isSuccess);
      const changed = { ...entry, uuid, patrolId, startId, isSuccessful, defectAttachments, ...tries };
      return withEntries('uuid', entries, [changed]);
    });
  }

  /** All reasons at once. */
  async sendReasons(stored: StoredPatrols, run: UploadRun): Promise<void> {
    const reasons = selectReasons(stored, run);
    if (!reasons.length || run.isLost()) return;
    // The server knows by their patrol whose they are.
    const body = reasons.map(({ staffName, ...reason }) => reason);
    const answer = await this.send(this.api.put('patrol/patrolRecord/remark/update', body, {}, background));
    const isSuccessful = answer !== undefined;
    if (run.isLost() && !isSuccessful) return;
    await this.store.change('remarkStatusList', (entries) => {
      const before = entriesBy('uuid', entries);
      const changed = reasons.map(({ id, uuid, remarks }) => ({
        isEdit: false as const,
        ...before.get(uuid),
        id,
        uuid,
        isSuccessful,
        lastTimeRemark: isSuccessful ? remarks : '',
        ...countedAttempt(before.get(uuid), run.mode, isSuccessful),
      }));
      return withEntries('uuid', entries, changed);
    });
  }

  /** The patrol as it is sent, without the check-ins whose photos the storage didn't take. */
  private async withPhotos(patrol: PatroledRoute, run: UploadRun, failures: unknown[]) {
    const patrolRecords = [];
    for (const record of patrol.patrolRecords) {
      if (run.isLost()) break;
      try {
        patrolRecords.push({ ...record, attachmentList: await this.attachmentList(record) });
      } catch (failure) {
        console.error('The photo of a check-in was not taken', failure);
        failures.push(failure);
      }
    }
    return { ...patrol, patrolRecords };
  }

  /** A check-in has at most one photo. */
  private async attachmentList({ attachmentList: [photo] = [] }: PatrolRecord) {
    const attachment = photo && (await this.photos.upload(photo));
    const file = { deleted: 0, status: 1, persisted: 0, fileContentType: 'image/png' };
    return attachment ? [{ ...file, ...attachment }] : [];
  }

  /** Undefined when the storage didn't take all photos. */
  private async attachmentsOf(
    { imgDataList }: PatrolDefect,
    run: UploadRun,
  ): Promise<DefectAttachment[] | undefined> {
    const attachments: DefectAttachment[] = [];
    try {
      for (const [displaySeq, photo] of imgDataList.entries()) {
        if (run.isLost()) return undefined;
        const attachment = await this.photos.upload(photo);
        if (attachment) attachments.push({ active: true, attachment, displaySeq });
      }
      return attachments;
    } catch (failure) {
      console.error('The photo of a defect was not taken', failure);
      return undefined;
    }
  }

  /** Undefined when it failed; `refusal` when the server has looked at it and doesn't want it. */
  private async send<Answer>(request: Observable<Answer>, refusal?: Answer): Promise<Answer | undefined> {
    return answerOf(request).catch((failure: Partial<ApiError>) => {
      if (endsSession(failure)) throw failure;
      console.error('Patrol upload', failure);
      return isRefusal(failure) ? refusal : undefined;
    });
  }
}

/** A server that is closed or can't be reached has said nothing about what was sent. */
const isRefusal = ({ status = 0 }: Partial<ApiError>) => status >= 400 && status <= 500;

interface SentCheckIns {
  readonly patrolRecords: readonly {
    readonly patrolRecordUniqueIdentifier: string;
    readonly attachmentList: readonly SentPhoto[];
  }[];
}

function refusedPhotos(sent: readonly SentCheckIns[], answers: readonly PatrolSaveResult[]): SentPhoto[] {
  const taken = entriesBy('uniqueIdentifier', answers);
  return sent
    .flatMap(({ patrolRecords }) => patrolRecords)
    .filter((record) => !taken.has(record.patrolRecordUniqueIdentifier))
    .flatMap(({ attachmentList }) => attachmentList);
}

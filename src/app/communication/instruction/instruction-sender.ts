import { inject, Service } from '@angular/core';
import { map, type Observable, of, switchMap, tap } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import type { StatusResponse } from '../documents/communication-document';
import { defaultFilters } from '../documents/document-filters';
import { PAGE_SIZE } from '../documents/document-list';
import { InstructionService } from '../instruction.service';
import type { InstructionCreateRequest } from './instruction-request';

const TEXTS = ['engTitle', 'engDesc', 'zhTitle', 'zhDesc'] as const;

type Published = StatusResponse<{ id: number }>;

/**
 * Publishes instructions. One whose answer was lost may be out all the same: before it is sent again it is looked for,
 * or everybody would get it twice.
 */
@Service({ autoProvided: false })
export class InstructionSender {
  private readonly instructions = inject(InstructionService);
  /** When the one was published whose answer was lost. */
  private inDoubt?: string;

  send(request: InstructionCreateRequest): Observable<Published> {
    const published = this.instructions.creactDocument(request).pipe(
      tap({
        error: (failure: ApiError) =>
          (this.inDoubt = isUnanswered(failure) ? request.publishDateTime : undefined),
      }),
    );
    const answer = this.inDoubt
      ? this.find(request, this.inDoubt).pipe(switchMap((arrived) => (arrived ? of(arrived) : published)))
      : published;
    return answer.pipe(tap(() => (this.inDoubt = undefined)));
  }

  private find(request: InstructionCreateRequest, time: string): Observable<Published | undefined> {
    const query = {
      ...defaultFilters(this.instructions.defaults),
      page: 0,
      size: PAGE_SIZE,
      searchText: '',
      sortBy: 'publishDateTime:desc,engTitle:asc',
    };
    return this.instructions.getCircularAndMemoLatestList(query).pipe(
      map(({ documentVoList }) => {
        const arrived = documentVoList.content.find(
          (each) =>
            dayjs(each.publishDateTime).isSame(time, 'second') &&
            TEXTS.every((text) => (each[text] ?? '') === request[text]),
        );
        return arrived && { status: 'SUCCESS', data: arrived };
      }),
    );
  }
}

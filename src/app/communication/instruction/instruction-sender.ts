import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { type Arrival, SentOnce } from '../../core/requests/sent-once';
import type { StatusResponse } from '../documents/communication-document';
import { defaultFilters } from '../documents/document-filters';
import { PAGE_SIZE } from '../documents/document-list';
import { InstructionService } from '../instruction.service';
import type { InstructionCreateRequest } from './instruction-request';

const TEXTS = ['engTitle', 'engDesc', 'zhTitle', 'zhDesc'] as const;

type Published = StatusResponse<{ id: number }>;

/** Without the time at which it was sent. */
const contentOf = ({ publishDateTime: _, ...content }: InstructionCreateRequest) => JSON.stringify(content);

/** Publishes instructions: nobody gets one twice because its answer was lost. */
@Service()
export class InstructionSender {
  private readonly instructions = inject(InstructionService);
  private readonly published = new SentOnce<InstructionCreateRequest, Published>(
    (request) => this.instructions.creactDocument(request),
    (first) => this.find(first),
    (one, other) => contentOf(one) === contentOf(other),
  );

  send(request: InstructionCreateRequest): Observable<Arrival<Published>> {
    return this.published.send(request);
  }

  /** The next instruction is another one. */
  forget(): void {
    this.published.forget();
  }

  private find(first: InstructionCreateRequest): Observable<Published | undefined> {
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
            dayjs(each.publishDateTime).isSame(first.publishDateTime, 'second') &&
            TEXTS.every((text) => (each[text] ?? '') === first[text]),
        );
        return arrived && { status: 'SUCCESS', data: arrived };
      }),
    );
  }
}

import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { Api, apiPath } from '../../core/requests/api';
import type { Page } from '../../core/requests/paged-list';
import type {
  PatrolBuilding,
  PatrolDetail,
  PatrolListItem,
  PatrolListQuery,
  PatrolSummary,
  PatrolSummaryQuery,
} from './patrol-history';

/** What the server knows of patrols. */
@Service()
export class PatrolOverviewService {
  private readonly api = inject(Api);

  getData(query: PatrolListQuery): Observable<Page<PatrolListItem>> {
    return this.api.post('/patrol/patrols/list', query, {}, { reads: true });
  }

  patrolDetail(id: string): Observable<PatrolDetail> {
    return this.api.get(apiPath`/patrol/patrols/${id}`);
  }

  summary(query: PatrolSummaryQuery): Observable<PatrolSummary> {
    return this.api.post('/patrol/patrols/summary', query, {}, { reads: true });
  }

  /** Those whose patrols the user may see. */
  buildAll(): Observable<PatrolBuilding[]> {
    return this.api.get('/patrol/building/acl/all', {
      moduleType: 'PATROL',
      optionCodes: ['OVK_OP:rOverviewHis'],
      orderBy: '',
      siteCode: '',
      sortBy: '',
    });
  }
}

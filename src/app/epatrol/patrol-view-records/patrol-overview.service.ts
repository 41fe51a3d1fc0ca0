import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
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
  private readonly router = inject(Router);

  getData(query: PatrolListQuery): Observable<Page<PatrolListItem>> {
    return this.api.post('/patrol/patrols/list', query);
  }

  /** Nothing for a patrol that the server doesn't know. */
  patrolDetail(id: string): Observable<PatrolDetail | null> {
    return this.api.get(apiPath`/patrol/patrols/${id}`);
  }

  summary(query: PatrolSummaryQuery): Observable<PatrolSummary> {
    return this.api.post('/patrol/patrols/summary', query);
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

  handleError(): void {
    void this.router.navigateByUrl('/admin/generalError/10002', { replaceUrl: true });
  }
}

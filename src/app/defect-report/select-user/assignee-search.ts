import { computed, inject, Service, signal } from '@angular/core';
import { defer, map, type Observable, switchMap } from 'rxjs';
import { type Page, PagedList } from '../../core/requests/paged-list';
import { UserService } from '../../core/session/user.service';
import { type Candidate, groupCandidate, isGroup, userCandidate } from '../records/assignees';
import type { Assignee } from '../records/defect-bodies';
import { DefectReportService } from '../defect-report.service';
import { DefectSites } from '../places/defect-sites';

/** Groups or users. */
export type AssigneeMode = 'g' | 'u';

export interface AssigneeQuestion {
  readonly defectId: number;
  readonly siteCode: string;
  /** Who has the report already, and isn't offered. */
  readonly followUpByID?: Assignee;
}

interface AssigneeQuery {
  readonly question: AssigneeQuestion;
  readonly mode: AssigneeMode;
  readonly searchText: string;
}

/**
 * The search for somebody to follow up a report. The page that holds an `app-select-user` provides it and starts it; what
 * was found and chosen stays while the picker is out of sight.
 */
@Service({ autoProvided: false })
export class AssigneeSearch {
  private readonly requests = inject(DefectReportService);
  private readonly sites = inject(DefectSites);
  private readonly user = inject(UserService);
  private readonly list = new PagedList<Candidate, AssigneeQuery>(
    (query, page) => this.ask(query, page),
    ({ id }) => id,
  );
  private question?: AssigneeQuestion;

  readonly mode = signal<AssigneeMode>('g');
  /** As it is being typed. */
  readonly searchText = signal('');
  /** As it was sent off. */
  readonly searchedText = signal('');
  readonly selectUser = signal<Candidate | undefined>(undefined);

  readonly listOptions = this.list.rows;
  readonly failure = this.list.failure;
  readonly isGrowing = this.list.isGrowing;
  readonly isCutShort = this.list.isCutShort;
  readonly isLoading = computed(() => this.list.busy() && !this.listOptions().length);

  start(question: AssigneeQuestion): void {
    this.question = question;
    this.searchFor('');
  }

  searchFor(searchText: string): void {
    this.searchText.set(searchText);
    this.searchedText.set(searchText);
    this.selectUser.set(undefined);
    this.list.clear();
    if (!this.question) return;
    // `failure` tells why there is nobody.
    void this.list.load({ question: this.question, mode: this.mode(), searchText });
  }

  switchTo(mode: AssigneeMode): void {
    this.mode.set(mode);
    this.searchFor('');
  }

  more(): void {
    void this.list.more();
  }

  private ask({ question, mode, searchText }: AssigneeQuery, page: number): Observable<Page<Candidate>> {
    const found =
      mode === 'g' ? this.groups(question, searchText, page) : this.users(question, searchText, page);
    const { followUpBy, assignedGroupId } = question.followUpByID ?? {};
    const isOffered = (candidate: Candidate) =>
      candidate.id !== (isGroup(candidate) ? assignedGroupId : followUpBy);
    return found.pipe(map((answer) => ({ ...answer, content: answer.content.filter(isOffered) })));
  }

  private users(
    { defectId }: AssigneeQuestion,
    searchText: string,
    page: number,
  ): Observable<Page<Candidate>> {
    const me = Number(this.user.currentUserInfo.userId);
    return this.requests
      .getUsersForDefectAssignment({ searchText, page }, defectId)
      .pipe(map((answer) => ({ ...answer, content: answer.content.map((user) => userCandidate(user, me)) })));
  }

  private groups(question: AssigneeQuestion, searchText: string, page: number): Observable<Page<Candidate>> {
    const { defectId } = question;
    return defer(() => this.siteIds(question)).pipe(
      switchMap((siteIds) =>
        this.requests.getAssignedGroupForDefectAssignment({ defectId, searchText, page, siteIds }),
      ),
      map((answer) => ({ ...answer, content: answer.content.map(groupCandidate) })),
    );
  }

  /** The one site of the report. The list of sites may not have come yet. */
  private async siteIds({ siteCode }: AssigneeQuestion): Promise<number[]> {
    const find = () => this.sites.mo().find((site) => site.siteCode === siteCode);
    if (!find()) await this.sites.initAllSite();
    const site = find();
    return site ? [site.key] : [];
  }
}

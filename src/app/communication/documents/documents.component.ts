import { Component, computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { merge, skip } from 'rxjs';
import { CardSkeletonComponent } from '../../core/pieces/card-skeleton.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isGone } from '../../core/requests/api-error';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { SendingComponent } from '../../core/pieces/sending.component';
import { NavbarContentClass, NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { AckBarComponent } from './ack-bar.component';
import { type CommunicationDocument, mayAcknowledge, mayRecall } from './communication-document';
import { DocumentChanges } from './document-changes';
import { DocumentDetailComponent } from './document-detail.component';
import { DocumentFilterComponent } from './document-filter.component';
import { narrows } from './document-filters';
import { DocumentListComponent } from './document-list.component';
import { DocumentLists } from './document-lists';
import { DocumentService } from './document.service';
import { OpenedDocument } from './opened-document';

/** The documents of one kind, all and to do, and over them the one that the user has opened. */
@Component({
  selector: 'app-documents',
  imports: [
    AckBarComponent,
    DocumentDetailComponent,
    DocumentFilterComponent,
    DocumentListComponent,
    CardSkeletonComponent,
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    SearchFieldComponent,
    SendingComponent,
    TquiTabModule,
    TranslatePipe,
  ],
  providers: [DocumentChanges, DocumentLists, OpenedDocument],
  templateUrl: './documents.component.html',
  styleUrl: './documents.component.scss',
})
export class DocumentsComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(DocumentService);
  private readonly wayBack = inject(WayBack);
  private readonly router = inject(Router);
  /** Of those that come, not the one of now. */
  private readonly languages = toObservable(inject(TranslateService).currentLang).pipe(skip(1));

  /** The documents in whose place notifications have opened others. Only the way back leads to them. */
  private interrupted: number[] = [];
  private isVisited = false;

  protected readonly kind = this.documents.kind;
  protected readonly savedCond = this.documents.savedCond;
  protected readonly lists = inject(DocumentLists);
  protected readonly tabs = [
    { label: 'CIRCULAR_MEMO.ALL', list: this.lists.latest, count: signal(0) },
    { label: 'CIRCULAR_MEMO.TODO', list: this.lists.todo, count: this.lists.todoCount },
  ];
  protected readonly isNarrowed = computed(() =>
    narrows(this.savedCond.search.filters(), this.documents.defaults),
  );

  protected readonly opened = inject(OpenedDocument);
  protected readonly changes = inject(DocumentChanges);

  protected readonly icons = NavbarIcon;
  protected readonly filterClass = NavbarContentClass.Green;
  protected readonly mayAcknowledge = mayAcknowledge;
  protected readonly mayRecall = mayRecall;

  constructor() {
    onVisit({
      address: this.kind.address,
      right: this.kind.right,
      enter: () => this.enter(),
      // Titles sort otherwise in another language.
      follow: [[merge(this.languages, this.documents.published), () => this.lists.refreshAll()]],
      leave: () => this.leave(),
    });
  }

  private enter(): void {
    const { isVisited } = this;
    this.isVisited = true;
    if (this.wayBack.isUnderWay && this.goesOnReading()) return;
    const { tabIndex, id } = this.router.parseUrl(this.router.url).queryParams;
    const shown = this.opened.id();
    if (!isVisited || !id) this.interrupted = [];
    else if (shown !== undefined && shown !== Number(id)) this.interrupted.push(shown);
    this.opened.close();
    this.documents.initSavedCond();
    this.savedCond.tabIndex.set(Number(tabIndex) || 0);
    this.lists.load();
    const isLeft = this.wayBack.isUnderWay && this.opened.isLeft(Number(id));
    if (id && !isLeft) void this.open(Number(id));
  }

  /** On the way back from where a notification led: another page, or another document on this one. */
  private goesOnReading(): boolean {
    if (this.opened.document()) return true;
    const id = this.opened.id() ?? this.interrupted.pop();
    if (id === undefined || this.opened.isLeft(id)) return false;
    void this.open(id);
    return true;
  }

  private leave(): void {
    this.isVisited = false;
    this.documents.isBackByAdd = false;
    this.opened.drop();
  }

  protected async open(id: number): Promise<void> {
    try {
      const document = await this.opened.open(id);
      if (document?.read === false) await this.markRead(document);
    } catch {
      // The page shows why.
    }
  }

  protected reopen(): void {
    const id = this.opened.id();
    if (id !== undefined) void this.open(id);
  }

  protected back(): void {
    const id = this.opened.id();
    if (id !== undefined && isGone(this.opened.failure())) this.lists.remove(id);
    this.opened.leave();
    if (!this.documents.isBackByAdd) return void this.wayBack.leaveRecord();
    this.documents.isBackByAdd = false;
    void this.router.navigateByUrl(this.kind.address);
  }

  private async markRead({ id }: CommunicationDocument): Promise<void> {
    try {
      await answerOf(this.documents.putDocumentRead(id));
      this.lists.markRead(id);
    } catch (failure) {
      if (!this.opened.shows(id)) return;
      // Recalled a moment ago: that is said in its place.
      if (isGone(failure)) await this.opened.load().catch(() => undefined);
      else this.dialogs.showFailure(failure as ApiError);
    }
  }
}

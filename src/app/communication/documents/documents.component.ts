import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Observable, skip } from 'rxjs';
import { CardSkeletonComponent } from '../../core/card-skeleton.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/on-visit';
import { holdsAny } from '../../core/permission/permission';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import { SearchFieldComponent } from '../../core/search-field.component';
import { UserState } from '../../core/session/user-state';
import { NavbarContentClass, NavbarIcon } from '../../core/settings/enumerations';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { Network } from '../../platform/network';
import { AckBarComponent } from './ack-bar.component';
import {
  type CommunicationDocument,
  mayAcknowledge,
  mayRecall,
  type StatusResponse,
} from './communication-document';
import { DocumentDetailComponent } from './document-detail.component';
import { DocumentFilterComponent } from './document-filter.component';
import { narrows } from './document-filters';
import { DocumentListComponent } from './document-list.component';
import { DocumentLists } from './document-lists';
import { DocumentService } from './document.service';
import { isGone, OpenedDocument } from './opened-document';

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
    TquiTabModule,
    TranslatePipe,
  ],
  providers: [DocumentLists],
  templateUrl: './documents.component.html',
  styleUrl: './documents.component.scss',
})
export class DocumentsComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(DocumentService);
  private readonly location = inject(Location);
  private readonly network = inject(Network);
  private readonly router = inject(Router);
  /** Of those that come, not the one of now. */
  private readonly languages = toObservable(inject(TranslateService).currentLang).pipe(skip(1));
  private isNotificationEnter = false;

  protected readonly kind = this.documents.kind;
  protected readonly maySee = holdsAny(inject(UserState).codes(), this.kind.right);
  protected readonly savedCond = this.documents.savedCond;
  protected readonly lists = inject(DocumentLists);
  protected readonly tabs = [
    { label: 'CIRCULAR_MEMO.ALL', list: this.lists.latest, count: signal(0) },
    { label: 'CIRCULAR_MEMO.TODO', list: this.lists.todo, count: this.lists.todoCount },
  ];
  /** An empty list then means that nothing was found. */
  protected readonly isSearch = signal(false);
  protected readonly isNarrowed = computed(() =>
    narrows(this.savedCond.search.filters(), this.documents.defaults),
  );

  protected readonly opened = new OpenedDocument(this.documents, this.network);
  /** A button that changes the document takes no second tap. */
  protected readonly isSending = signal(false);

  protected readonly icons = NavbarIcon;
  protected readonly filterClass = NavbarContentClass.Green;
  protected readonly mayAcknowledge = mayAcknowledge;
  protected readonly mayRecall = mayRecall;

  constructor() {
    onVisit({
      address: this.kind.address,
      enter: () => this.enter(),
      // Titles sort otherwise in another language.
      follow: [[this.languages, () => this.maySee && this.lists.refreshAll()]],
      leave: () => this.leave(),
    });
  }

  private enter(): void {
    if (!this.kind.staysOpen || !this.opened.document()) this.opened.close();
    this.documents.initSavedCond();
    this.isSearch.set(false);
    const { tabIndex, id, isNotificationEnter } = this.router.parseUrl(this.router.url).queryParams;
    this.savedCond.tabIndex.set(Number(tabIndex) || 0);
    this.isNotificationEnter = isNotificationEnter === 'true';
    if (!this.maySee) return;
    this.lists.load();
    if (id) void this.open(Number(id));
  }

  private leave(): void {
    this.documents.isBackByAdd = false;
    this.opened.drop();
  }

  protected search(): void {
    this.isSearch.set(this.savedCond.search.searchText() !== '');
    this.lists.load();
  }

  protected async open(id: number): Promise<void> {
    try {
      const document = await this.opened.open(id);
      if (document?.read === false) await this.markRead(document);
    } catch (failure) {
      if (!isGone(failure as ApiError)) return;
      this.opened.close();
      void this.router.navigate(['/admin/generalError', (failure as ApiError).code]);
    }
  }

  protected reopen(): void {
    const id = this.opened.id();
    if (id !== undefined) void this.open(id);
  }

  protected back(): void {
    this.opened.close();
    if (this.isNotificationEnter) {
      this.isNotificationEnter = false;
      this.location.back();
    } else if (this.documents.isBackByAdd) {
      this.documents.isBackByAdd = false;
      void this.router.navigateByUrl(this.kind.address);
    }
  }

  protected confirmAcknowledge(document: CommunicationDocument): void {
    this.dialogs.ask({
      content: { text: 'ACKNOWLEDGE.COMFIRM_TIPS' },
      primaryBtn: { class: 'bg-green', onClick: () => void this.acknowledge(document) },
    });
  }

  protected confirmRecall({ id }: CommunicationDocument): void {
    this.dialogs.ask({
      header: {
        src: 'assets/icon/error-page/system-error.svg',
        class: 'session-expiring-img',
        text: 'INSTRUCTION.CONFIRM_TO_REMOVE_THIS_INSTRUCTION',
        style: { 'white-space': 'pre-line', 'text-align': 'center' },
      },
      content: {
        class: 'session-expiring-dialog-content',
        text: 'INSTRUCTION.RECALL_INSTRUCTION_CONTENT',
      },
      primaryBtn: { class: 'bg-green', onClick: () => void this.recall(id) },
      dialogWidth: '75vw',
    });
  }

  private async acknowledge(document: CommunicationDocument): Promise<void> {
    const { id } = document;
    const isDone = await this.send(this.documents.putDocumentAck(id));
    if (isDone) {
      this.lists.markAcknowledged(id);
      this.dialogs.showSnackbar(this.kind.acknowledged(document), 'success', { duration: 3000 });
    }
    if (!this.opened.shows(id)) return;
    if (isDone) this.opened.document.set({ ...document, ack: true, ackDate: new Date().toISOString() });
    const current = await this.opened.load().catch((error: unknown) => {
      console.error('The document is as it was', error);
      return undefined;
    });
    // It had been acknowledged before, and only the answer was lost.
    if (!isDone && current?.ack) this.lists.markAcknowledged(id);
  }

  private async recall(id: number): Promise<void> {
    if (!(await this.send(this.documents.recallInstruction(id)))) return;
    this.dialogs.showSnackbar('INSTRUCTION.RECALLED_INSTRUCTION', 'success', { duration: 3000 });
    if (this.opened.shows(id)) this.opened.close();
    this.lists.load();
  }

  /** Whether the server has made the change; the user is told when it hasn't. */
  private async send(request: Observable<StatusResponse>): Promise<boolean> {
    if (this.isSending()) return false;
    this.isSending.set(true);
    try {
      const answer = await answerOf(this.network.online() ? request : noConnection);
      if (answer && answer.status !== 'SUCCESS') this.dialogs.showErrorInfo({ code: answer.status });
      return answer?.status === 'SUCCESS';
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
      return false;
    } finally {
      this.isSending.set(false);
    }
  }

  private async markRead({ id }: CommunicationDocument): Promise<void> {
    try {
      await answerOf(this.documents.putDocumentRead(id));
      this.lists.markRead(id);
    } catch (failure) {
      if (this.opened.shows(id)) this.dialogs.showFailure(failure as ApiError);
    }
  }
}

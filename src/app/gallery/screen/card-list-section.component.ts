import { Component, signal, viewChild } from '@angular/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';

const PAGE = 20;
const TEXTS = ['Replace lamp', 'Exhaust fan in the kitchen has stopped. '.repeat(4), '廚房抽氣扇停止運作'];

interface Card {
  readonly id: number;
  readonly text: string;
}

const cards = (from: number): Card[] =>
  Array.from({ length: PAGE }, (_, index) => ({ id: from + index + 1, text: TEXTS[index % TEXTS.length] }));

@Component({
  selector: 'app-gallery-card-list',
  imports: [CardListComponent, CustomButtonComponent],
  template: `
    <app-card-list
      [itemDataList]="items()"
      [itemTemplate]="card"
      [isLoadMore]="loading()"
      (onScrollEnd)="loadMore()"
      (onRefresh)="refresh($event)"
    >
      <p vir-custom-head>
        {{ items().length }} cards
        <app-custom-button btnClass="outlined-btn" btnText="COMMON.RESET" (btnClick)="list().reset()" />
      </p>
    </app-card-list>
    <ng-template #card let-item>
      <article>
        <strong>WO {{ item.id }}</strong>
        <p>{{ item.text }}</p>
      </article>
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      height: 560px;
    }

    article {
      margin: 0 0 var(--space-3);
      padding: var(--space-4);
      border-radius: var(--radius-1);
      background: var(--color-paper);
      box-shadow: var(--shadow-card);
    }
  `,
})
export class CardListSectionComponent {
  protected readonly list = viewChild.required<CardListComponent<Card>>(CardListComponent);
  protected readonly items = signal(cards(0));
  protected readonly loading = signal(false);

  protected loadMore(): void {
    this.loading.set(true);
    setTimeout(() => {
      this.items.update((items) => [...items, ...cards(items.length)]);
      this.loading.set(false);
    }, 500);
  }

  protected refresh(event: CustomEvent): void {
    setTimeout(() => {
      this.items.set(cards(0));
      this.list().reset();
      void (event.target as HTMLIonRefresherElement).complete();
    }, 500);
  }
}

import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { SearchToolbarComponent } from './search-toolbar.component';

@Component({
  imports: [SearchToolbarComponent],
  template: `<app-search-toolbar searchText="valve" [isSearching]="true" (search)="searches.push($event)" />`,
})
class PageComponent {
  readonly searches: unknown[] = [];
}

it('searches for what is sent off, and for nothing when the browser empties the field', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: MenuController, useValue: {} },
      { provide: Router, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(PageComponent);
  await fixture.whenStable();
  const field: HTMLElement = fixture.nativeElement.querySelector('ion-input');
  field.dispatchEvent(new Event('search', { bubbles: true }));
  field.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 13, bubbles: true }));
  expect(fixture.componentInstance.searches).toEqual(['valve']);
});

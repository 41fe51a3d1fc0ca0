/*
 * Shows the end-of-list marker twice without rows, once while loading and once with the list cut
 * short.
 */
import { Component } from '@angular/core';
import { TquiListEndComponent } from '../../kit/core/list-end/tqui-list-end.component';

@Component({
  selector: 'app-gallery-list-end',
  imports: [TquiListEndComponent],
  template: `
    <tqui-list-end [rows]="[]" [isLoading]="true" />
    <tqui-list-end [rows]="[]" [isCutShort]="true" />
  `,
})
export class ListEndSectionComponent {}

/*
 * Shows three user rows: a full one that counts its taps, one with a long Chinese name and free
 * content, and one with just a name and some loose text. A tap on the first row raises itemClick,
 * which adds one to the number printed below the rows.
 */
import { Component, signal } from '@angular/core';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';

@Component({
  selector: 'app-gallery-user-item',
  imports: [TquiUserItemModule],
  template: `
    <tqui-user-item (itemClick)="taps.set(taps() + 1)">
      <tqui-user-item-avatar>KM</tqui-user-item-avatar>
      <tqui-user-item-name>Chan Ka Ming</tqui-user-item-name>
      <tqui-user-item-description>Senior technician</tqui-user-item-description>
      <button tquiSuffix type="button" (click)="$event.stopPropagation()">Call</button>
    </tqui-user-item>
    <tqui-user-item>
      <tqui-user-item-avatar style="--tqui-user-item-avatar-background: #687eb8">陳</tqui-user-item-avatar>
      <tqui-user-item-name>陳嘉明（高級技術員，負責第一座至第三座及平台商場之電力工程）</tqui-user-item-name>
      <tqui-user-item-description>電力</tqui-user-item-description>
      <tqui-user-item-content>Free content</tqui-user-item-content>
      <b tquiSuffix>3</b>
    </tqui-user-item>
    <tqui-user-item>
      <tqui-user-item-name>Only a name</tqui-user-item-name>
      Not shown
    </tqui-user-item>
    <p>
      Taps on the first row: <output>{{ taps() }}</output>
    </p>
  `,
  styles: `
    tqui-user-item {
      padding: var(--space-3) var(--space-4);
      background: var(--color-paper);
      border-bottom: 1px solid var(--color-line);
    }
  `,
})
export class UserItemSectionComponent {
  /**
   * Only the first row writes this. The Call button in that row stops its click from bubbling, so
   * the click does not travel on to the row around it.
   */
  protected readonly taps = signal(0);
}

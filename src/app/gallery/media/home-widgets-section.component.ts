import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiHomeWidgetModule } from '../../kit/media/home-widget/tqui-home-widget.module';

@Component({
  selector: 'app-gallery-home-widgets',
  imports: [TquiHomeWidgetModule, TranslatePipe],
  template: `
    <tqui-home-widget [title]="'SHELL.COMMUNICATION' | translate" color="#6B973E">
      <tqui-home-widget-section
        [title]="'COMMUNICATION.C&M' | translate"
        iconUrl="assets/icon/communication/circular&memo.svg"
        color="#EDF3E8"
        (headerClick)="taps.set(taps() + 1)"
      >
        <span tquiSuffix>{{ taps() || '' }}</span>
        <tqui-home-widget-sub-section>
          <tqui-home-widget-count-item count="5">{{
            'COMMUNICATION.UNREAD' | translate
          }}</tqui-home-widget-count-item>
          <tqui-home-widget-count-item count="2">{{
            'COMMUNICATION.R&A' | translate
          }}</tqui-home-widget-count-item>
        </tqui-home-widget-sub-section>
        <tqui-home-widget-sub-section [title]="'COMMUNICATION.LATEST_PUBLISHED' | translate">
          <tqui-home-widget-default-item>
            Typhoon arrangements for on-site staff<span tquiSuffix>12m ago</span>
          </tqui-home-widget-default-item>
          <tqui-home-widget-default-item
            >電梯保養：第二座夜間工程<span tquiSuffix>3h ago</span></tqui-home-widget-default-item
          >
        </tqui-home-widget-sub-section>
        <tqui-home-widget-sub-section
          color="#F03738"
          [title]="'COMMUNICATION.ACKNOWLEDGEMENT_DUE_SOON' | translate"
        >
          <tqui-home-widget-warn-item>
            Use of the new breathing apparatus<span tquiSuffix>2d</span>
          </tqui-home-widget-warn-item>
        </tqui-home-widget-sub-section>
      </tqui-home-widget-section>
      <tqui-home-widget-section title="No icon">
        <tqui-home-widget-sub-section>
          <tqui-home-widget-count-item count="1">One</tqui-home-widget-count-item>
          <tqui-home-widget-count-item count="22">Two</tqui-home-widget-count-item>
          <tqui-home-widget-count-item [count]="333">Three</tqui-home-widget-count-item>
        </tqui-home-widget-sub-section>
      </tqui-home-widget-section>
    </tqui-home-widget>
  `,
})
export class HomeWidgetsSectionComponent {
  protected readonly taps = signal(0);
}

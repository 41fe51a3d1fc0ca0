import { Component, signal } from '@angular/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';

@Component({
  selector: 'app-gallery-error-pages',
  imports: [ErrorPageComponent, TquiButtonComponent],
  template: `
    <tqui-stroked-button (buttonClick)="failed.set('20003')">Refused request</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="failed.set('0')">Unanswered request</tqui-stroked-button>
    <app-error-page
      type="modal"
      [errorCode]="failed()"
      [showDialog]="failed() !== ''"
      errorMessage="The unit doesn't belong to this building."
      traceId="7f3a-19c2"
      timestamp="2027-01-04T09:30:00+08:00"
      (showDialogChange)="failed.set('')"
    />
    <div class="frame"><app-error-page [info]="failedLoad" /></div>
    @for (code of codes; track code) {
      <div class="frame"><app-error-page [errorCode]="code" traceId="7f3a-19c2" /></div>
    }
  `,
  styles: `
    .frame {
      height: 480px;
      margin-top: var(--space-4);
      border: 1px solid var(--color-line);
      overflow: auto;
    }
  `,
})
export class ErrorPagesSectionComponent {
  protected readonly failed = signal('');
  protected readonly failedLoad = {
    code: '20003',
    message: '',
    description: "The unit doesn't belong to this building.",
    traceId: '7f3a-19c2',
  };
  protected readonly codes = [
    'noNetwork',
    'noTexts',
    '10005',
    '10001',
    '10002',
    '10010',
    'noAccessToModules',
    'noAccessToPages',
    'notExistPhone',
    'maintenance',
    'outOfDate',
    'killApp',
    'noDefectReport',
    'noData',
    'noSearchData',
    'noWorkOrder',
    'noSchedule',
    'noResultsMatch',
    'noRelatedStaff',
    'noUnsynced',
    'emptyState',
    'noPatrolRecords',
  ];
}

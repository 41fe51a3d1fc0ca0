import { Component, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import type { TreeListNode } from './tree-list-node';
import { TreeListComponent } from './tree-list.component';

/** A filter that is chosen from a tree. What it hands back is to be handed in when it opens again. */
@Component({
  selector: 'app-tree-list-select-modal',
  imports: [TquiButtonComponent, TquiModalSheetModule, TranslatePipe, TreeListComponent],
  template: `
    <tqui-modal-sheet cardClass="tree-list-select-modal">
      <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">
        {{ filterTitle() | translate }}
        <button tquiSuffix type="button" (click)="tree().clearSelection()">
          {{ 'WORK_ORDER.CLEAR' | translate }}
        </button>
      </tqui-modal-sheet-header>
      <tqui-modal-sheet-content><app-tree-list /></tqui-modal-sheet-content>
      <tqui-modal-sheet-footer>
        <tqui-flat-button color="primary" (buttonClick)="apply()">{{
          'FILTER.APPLY' | translate
        }}</tqui-flat-button>
      </tqui-modal-sheet-footer>
    </tqui-modal-sheet>
  `,
})
export class TreeListSelectModalComponent {
  /** I18n key or text. */
  readonly filterTitle = input('');
  /** The ticked choices, without their groups. */
  readonly onFilterChange = output<readonly TreeListNode[]>();

  protected readonly sheet = viewChild.required(TquiModalSheetComponent);
  protected readonly tree = viewChild.required(TreeListComponent);

  open(...data: Parameters<TreeListComponent['setTreeData']>): void {
    this.tree().setTreeData(...data);
    this.sheet().present();
  }

  protected apply(): void {
    this.sheet().dismiss();
    this.onFilterChange.emit(this.tree().checklistSelection());
  }
}

import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { UnsyncedContentComponent } from './unsynced-content.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: UnsyncedContentComponent }])] })
export class UnsyncedContentModule {}

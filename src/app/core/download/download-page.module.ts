import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { DownloadPageComponent } from './download-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: DownloadPageComponent }])] })
export class DownloadPageModule {}

import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NfcToolsComponent } from './nfc-tools.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: NfcToolsComponent }])] })
export class NfcToolsModule {}

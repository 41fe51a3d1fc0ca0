import { NgModule } from '@angular/core';
import { TquiSnackbarComponent } from './tqui-snackbar.component';

@NgModule({ imports: [TquiSnackbarComponent], exports: [TquiSnackbarComponent] })
export class TquiSnackbarModule {}

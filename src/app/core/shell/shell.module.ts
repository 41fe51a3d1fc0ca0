import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AuthGuard } from '../session/auth.guard';
import { ShellComponent } from './shell.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        canActivateChild: [AuthGuard],
        runGuardsAndResolvers: 'always',
        children: [{ path: '**', component: ShellComponent }],
      },
    ]),
  ],
})
export class ShellModule {}

import { NgModule } from '@angular/core';
import { provideRouter, type Routes, withPreloading, withRouterConfig } from '@angular/router';
import { DeferLoadPreloadingStrategy } from './defer-load-preloading.strategy';
import { galleryRoutes } from './gallery/gallery.routes';

const deferLoad = { deferLoad: true };

const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/login' },
  {
    path: 'login',
    loadChildren: () => import('./core/login/login-page.module').then((m) => m.LoginPageModule),
  },
  {
    path: 'admin',
    data: deferLoad,
    loadChildren: () => import('./core/shell/shell.module').then((m) => m.ShellModule),
  },
  ...galleryRoutes,
];

@NgModule({
  providers: [
    provideRouter(
      routes,
      withPreloading(DeferLoadPreloadingStrategy),
      // Opening the address already shown runs its page's set-up again.
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
  ],
})
export class AppRoutingModule {}

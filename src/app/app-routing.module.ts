import { NgModule } from '@angular/core';
import { provideRouter, type Routes, UrlSerializer, withPreloading, withRouterConfig } from '@angular/router';
import { ErrorPageComponent } from './core/error-page/error-page.component';
import { ReadableAddresses } from './core/pages/readable-addresses';
import { ErrorCodeGuard } from './core/session/error-code.guard';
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
  {
    path: 'wechat',
    data: deferLoad,
    loadChildren: () => import('./core/wechat/wechat-tabs.module').then((m) => m.WechatTabsModule),
  },
  {
    path: 'otp',
    data: deferLoad,
    loadChildren: () => import('./core/otp/otp.module').then((m) => m.OtpModule),
  },
  {
    path: 'external/defectReport',
    data: deferLoad,
    loadChildren: () => import('./defect-report/public-report.module').then((m) => m.PublicReportModule),
  },
  {
    path: 'external/download',
    data: deferLoad,
    loadChildren: () => import('./core/download/download-page.module').then((m) => m.DownloadPageModule),
  },
  // In the first download: what they say may be that nothing else can be had.
  { path: 'generalError/:errorCode', component: ErrorPageComponent, canActivate: [ErrorCodeGuard] },
  { path: 'generalError/:errorCode/:traceId', component: ErrorPageComponent, canActivate: [ErrorCodeGuard] },
  ...galleryRoutes,
  { path: '**', redirectTo: '/generalError/noSuchPage' },
];

@NgModule({
  providers: [
    provideRouter(
      routes,
      withPreloading(DeferLoadPreloadingStrategy),
      // Opening the address already shown runs its page's set-up again.
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
    { provide: UrlSerializer, useClass: ReadableAddresses },
  ],
})
export class AppRoutingModule {}

import { NgModule } from '@angular/core';
import { provideRouter, type Routes, withPreloading, withRouterConfig } from '@angular/router';
import { DeferLoadPreloadingStrategy } from './defer-load-preloading.strategy';
import { galleryRoutes } from './gallery/gallery.routes';

const routes: Routes = [...galleryRoutes];

@NgModule({
  providers: [
    provideRouter(
      routes,
      withPreloading(DeferLoadPreloadingStrategy),
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
  ],
})
export class AppRoutingModule {}

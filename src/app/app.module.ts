import { LocationStrategy } from '@angular/common';
import { HttpBackend, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import {
  inject,
  NgModule,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  provideIdleServiceWith,
} from '@angular/core';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { AppRoutingModule } from './app-routing.module';
import { BrowserBack } from './core/pages/browser-back';
import { CoreModule } from './core/core.module';
import { Dictionaries } from './core/language/dictionaries';
import { hearTaps } from './core/push/early-taps';
import { Reach } from './core/requests/reach';
import { RequestBackend } from './core/requests/request-backend';
import { loginSequenceFactory } from './core/session/start-up';
import { UserLanguage } from './core/language/user-language';
import { UserService } from './core/session/user.service';
import { hearTagsOfPatrol } from './core/shell/early-tags';
import { CustomStorage } from './core/storage/custom-storage';
import { SpareTime } from './spare-time';
import { provideToolkit } from './toolkit';

/** Everything the app needs before its first screen; whatever can wait is loaded with its screen group. */
@NgModule({
  imports: [CoreModule, AppRoutingModule],
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideIdleServiceWith(SpareTime),
    provideHttpClient(withInterceptorsFromDi()),
    { provide: HttpBackend, useExisting: RequestBackend },
    provideToolkit(),
    { provide: LocationStrategy, useClass: BrowserBack },
    provideTranslateService({ loader: provideTranslateLoader(() => inject(Dictionaries)) }),
    // Opens the database; no screen waits for it.
    provideAppInitializer(() => void inject(CustomStorage)),
    provideAppInitializer(() => void hearTagsOfPatrol()),
    provideAppInitializer(() => void hearTaps()),
    // Before the sign-in, which may choose another language.
    provideAppInitializer(() => inject(UserLanguage).resume()),
    provideAppInitializer(() => loginSequenceFactory(inject(UserService), inject(Reach))()),
  ],
})
export class AppModule {}

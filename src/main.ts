import { bootstrapApplication } from '@angular/platform-browser';
import { importProvidersFrom } from '@angular/core';
import { AppComponent } from './app/app.component';
import { AppModule } from './app/app.module';
import { environment } from './environments/environment';
import { installSimulatedPhone } from './app/platform/simulated-phone';

installSimulatedPhone();
loadMonitoringAgent(environment.monitoringAgent);

bootstrapApplication(AppComponent, { providers: [importProvidersFrom(AppModule)] }).catch((error: unknown) =>
  console.error(error),
);

/** The one script that a deployment may add to the page. Nothing in the app calls it. */
function loadMonitoringAgent(src: string): void {
  if (src) document.head.append(Object.assign(document.createElement('script'), { src, async: true }));
}

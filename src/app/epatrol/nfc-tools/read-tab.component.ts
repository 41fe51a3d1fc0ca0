import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { Nfc } from '../../platform/nfc';
import { RegisteredRoutesComponent } from './registered-routes.component';
import { TagReading } from './tag-reading';

/** Invites the user to touch a tag, and tells where it belongs. */
@Component({
  selector: 'app-read-tab',
  imports: [ErrorPageComponent, RegisteredRoutesComponent, TranslatePipe],
  templateUrl: './read-tab.component.html',
  styleUrl: './read-tab.component.scss',
})
export class ReadTabComponent {
  protected readonly reading = inject(TagReading);
  protected readonly nfc = inject(Nfc);
}

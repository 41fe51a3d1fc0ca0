import { NgComponentOutlet } from '@angular/common';
import { Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslateService } from '@ngx-translate/core';
import { languages } from '../core/language/language';
import type { PhoneSystem } from '../platform/runtime';
import { enlargeText } from '../platform/simulated/text-size';
import { sections } from './sections';

const textSystems: { system: PhoneSystem; label: string }[] = [
  { system: 'ios', label: 'iOS A+' },
  { system: 'android', label: 'Android A+' },
];

@Component({
  selector: 'app-gallery',
  imports: [IonContent, NgComponentOutlet, RouterLink],
  templateUrl: './gallery.component.html',
  styleUrl: './gallery.component.scss',
})
export class GalleryComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly translate = inject(TranslateService);
  private readonly params = toSignal(this.route.paramMap, { initialValue: this.route.snapshot.paramMap });
  private readonly query = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
  });

  protected readonly languages = languages;
  protected readonly all = sections;
  protected readonly path = computed(() => this.params().get('section'));
  protected readonly shown = computed(() =>
    sections.filter(({ path }) => !this.path() || path === this.path()),
  );
  protected readonly lang = computed(() => this.query().get('lang') ?? 'en');
  protected readonly textSystems = textSystems;
  /** Whose way of enlarging text is on show. */
  protected readonly text = computed(() => this.query().get('text') as PhoneSystem | null);

  constructor() {
    effect(() => {
      this.translate.use(this.lang());
    });
    effect((onCleanup) => {
      if (!this.text()) return;
      enlargeText(this.text(), 1.5);
      onCleanup(() => enlargeText(null));
    });
  }
}

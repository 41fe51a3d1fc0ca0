import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { SideMenuButton, SideMenuSection } from './side-menu';

/** The features that the user may open, in their sections. */
@Component({
  selector: 'app-side-menu',
  imports: [RouterLink, RouterLinkActive, TranslatePipe],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.scss',
})
export class SideMenuComponent {
  readonly sections = input.required<readonly SideMenuSection[]>();
  /** Changes have stopped going out. */
  readonly unsyncedError = input(false);

  /** The heading of an expandable entry was tapped. */
  readonly toggled = output<SideMenuButton>();
  /** A page was chosen; it opens by itself. */
  readonly chosen = output();

  private readonly injector = inject(Injector);

  /** What an entry low on the screen unfolds comes into view. */
  protected toggle(entry: SideMenuButton, { currentTarget }: Event): void {
    const section = (currentTarget as Element).closest('section');
    this.toggled.emit(entry);
    afterNextRender(() => section?.scrollIntoView({ block: 'nearest', behavior: 'smooth' }), {
      injector: this.injector,
    });
  }
}

import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/**
 * Shows markup that a server sent, inline styles included: cleaned of scripts, forms and page-wide styles, and unable to
 * paint outside its element. Its links open outside the app.
 */
@Directive({ selector: '[serverHtml]', host: { class: 'server-html' } })
export class ServerHtmlDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly serverHtml = input.required<string>();

  constructor() {
    effect(() => void this.show(this.serverHtml()));
  }

  private async show(markup: string): Promise<void> {
    if (!markup) return this.element.replaceChildren();
    const { default: purifier } = await import('dompurify');
    // Another text may have come while the sanitiser was loading.
    if (markup !== this.serverHtml()) return;
    const content = purifier.sanitize(markup, {
      USE_PROFILES: { html: true },
      FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea'],
      RETURN_DOM_FRAGMENT: true,
    });
    for (const link of content?.querySelectorAll('a') ?? []) {
      link.target = '_blank';
      link.rel = 'noopener';
    }
    this.element.replaceChildren(content ?? '');
  }
}

import { OverlayContainer } from '@angular/cdk/overlay';
import { Component, inject, viewChildren } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TquiCdkOverlayContainerDirective } from './tqui-cdk-overlay-container.directive';

@Component({ selector: 'app-opener', template: '' })
class OpenerComponent {
  private readonly overlays = inject(OverlayContainer);

  container(): HTMLElement {
    return this.overlays.getContainerElement();
  }
}

@Component({
  imports: [OpenerComponent, TquiCdkOverlayContainerDirective],
  template: `
    <app-opener />
    <div id="first" tquiCdkOverlayContainer><app-opener /></div>
    <div id="second" tquiCdkOverlayContainer><app-opener /></div>
  `,
})
class PageComponent {
  readonly openers = viewChildren(OpenerComponent);
}

describe('tquiCdkOverlayContainer', () => {
  it('takes in what opens inside its element, one scoped container at a time', () => {
    const page = TestBed.createComponent(PageComponent);
    document.body.append(page.nativeElement);
    const [outside, first, second] = page.componentInstance.openers();

    const appWide = outside.container();
    expect(appWide.parentElement).toBe(document.body);
    const earlier = first.container();
    expect(earlier.parentElement?.id).toBe('first');
    expect(first.container()).toBe(earlier);

    expect(second.container().parentElement?.id).toBe('second');
    expect(earlier.isConnected).toBe(false);
    expect(first.container().parentElement?.id).toBe('first');
    expect(outside.container()).toBe(appWide);
    expect(appWide.isConnected).toBe(true);
    page.destroy();
  });
});

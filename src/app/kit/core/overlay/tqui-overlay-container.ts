import { OverlayContainer } from '@angular/cdk/overlay';
import { Injectable } from '@angular/core';

/** An overlay container inside a chosen element instead of at the end of the page. */
@Injectable()
export class TquiOverlayContainer extends OverlayContainer {
  private hostElement: HTMLElement | undefined;

  saveHostElement(element: HTMLElement): void {
    this.hostElement = element;
  }

  override getContainerElement(): HTMLElement {
    // Another scoped container removes this one's element when it creates its own.
    if (this._containerElement?.isConnected === false) this._createContainer();
    return super.getContainerElement();
  }

  protected override _createContainer(): void {
    const containerClass = 'cdk-overlay-container';
    this._document.querySelectorAll(`.${containerClass}[platform="server"]`).forEach((left) => left.remove());
    const container = this._document.createElement('div');
    container.classList.add(containerClass);
    container.setAttribute('platform', 'server');
    (this.hostElement ?? this._document.body).appendChild(container);
    this._containerElement = container;
  }
}

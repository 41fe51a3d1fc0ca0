import { FocusTrapFactory } from '@angular/cdk/a11y';
import { ComponentPortal } from '@angular/cdk/portal';
import {
  afterNextRender,
  type Binding,
  createComponent,
  EnvironmentInjector,
  inject,
  Injector,
  Service,
  type Type,
} from '@angular/core';
import { makeModal, nameByTitle } from '../overlay/make-modal';
import { TquiOverlay } from '../overlay/tqui-overlay';
import { TquiModalRef } from './tqui-modal-ref';
import { TquiModalStyleProviderComponent } from './tqui-modal-style-provider.component';

/** Opens a component as a screen above everything else. Moving to another page leaves it open. */
@Service()
export class ModalService {
  private readonly overlay = inject(TquiOverlay);
  private readonly focusTraps = inject(FocusTrapFactory);
  private readonly injector = inject(EnvironmentInjector);

  constructor() {
    createComponent(TquiModalStyleProviderComponent, { environmentInjector: this.injector });
  }

  /** The instance comes back before it is first drawn. `bindings` tie its inputs and outputs to the caller's. */
  open<T>(component: Type<T>, bindings: Binding[] = []): [TquiModalRef, T] {
    const overlayRef = this.overlay.create({
      positionStrategy: this.overlay.position().global().centerHorizontally().centerVertically(),
      scrollStrategy: this.overlay.scrollStrategies.block(),
      panelClass: 'tqui-modal-panel',
    });
    const ref = new TquiModalRef(overlayRef);
    const injector = Injector.create({
      parent: this.injector,
      providers: [{ provide: TquiModalRef, useValue: ref }],
    });
    const { instance } = overlayRef.attach(new ComponentPortal(component, null, injector, null, bindings));
    makeModal(overlayRef, { focusTraps: this.focusTraps });
    // One that is closed before it is drawn has no element any more.
    const pane = overlayRef.overlayElement;
    afterNextRender(() => nameByTitle(pane), { injector });
    return [ref, instance];
  }
}

import { CUSTOM_ELEMENTS_SCHEMA, Directive } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslatePipe } from '@ngx-translate/core';
import { TquiImageEditorModalProxyComponent } from '../../kit/media/image-editor/tqui-image-editor-modal-proxy.component';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { PhotoEditorComponent } from './photo-editor.component';

@Directive({
  selector: 'tqui-image-editor-modal-proxy',
  providers: [{ provide: TquiImageEditorModalProxyComponent, useExisting: EditorStub }],
})
class EditorStub {
  readonly modal = { toFiles: () => Promise.resolve([new Blob()]) };
  readonly presentModal = () => Promise.resolve();
  readonly dismissModal = () => undefined;
}

describe('PhotoEditorComponent', () => {
  it('asks before a photo is thrown away, but not about one that is being kept', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    TestBed.overrideComponent(PhotoEditorComponent, {
      set: { imports: [EditorStub, TranslatePipe], schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    const ask = vi.spyOn(TestBed.inject(CustomDialogService), 'ask').mockReturnValue();
    vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
    const fixture = TestBed.createComponent(PhotoEditorComponent);
    let store: (isKept: boolean) => void;
    const keep = vi.fn(() => new Promise<boolean>((resolve) => (store = resolve)));
    fixture.componentRef.setInput('keep', keep);
    await fixture.whenStable();
    const closed = vi.fn();
    fixture.componentInstance.closed.subscribe(closed);
    const editor = fixture.nativeElement.querySelector('tqui-image-editor-modal-proxy') as HTMLElement;
    const tap = (name: 'done' | 'cancel') => editor.dispatchEvent(new Event(name));

    await fixture.componentInstance.open(new Blob());
    tap('cancel');
    expect(ask).toHaveBeenCalledOnce();
    tap('done');
    await vi.waitFor(() => expect(keep).toHaveBeenCalled());
    tap('cancel');
    expect(ask).toHaveBeenCalledOnce();
    store!(true);
    await vi.waitFor(() => expect(closed).toHaveBeenCalledOnce());
  });
});

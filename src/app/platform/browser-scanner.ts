import { BrowserCodeReader } from '@zxing/browser';
import {
  BarcodeFormat,
  type BinaryBitmap,
  DecodeHintType,
  MultiFormatOneDReader,
  NotFoundException,
  QRCodeReader,
  type Reader,
  type Result,
} from '@zxing/library';

const BARCODES = new Map([
  [
    DecodeHintType.POSSIBLE_FORMATS,
    [
      BarcodeFormat.EAN_13,
      BarcodeFormat.EAN_8,
      BarcodeFormat.UPC_A,
      BarcodeFormat.CODE_39,
      BarcodeFormat.CODE_93,
      BarcodeFormat.CODE_128,
      BarcodeFormat.ITF,
    ],
  ],
]);

/** The package's own reader of all kinds writes a warning for every picture without a code. */
class AnyCodeReader implements Reader {
  private readonly readers = [new QRCodeReader(), new MultiFormatOneDReader(BARCODES)];

  decode(picture: BinaryBitmap): Result {
    for (const reader of this.readers) {
      try {
        return reader.decode(picture, BARCODES);
      } catch {
        // No code of this kind in the picture.
      }
    }
    throw new NotFoundException();
  }

  reset(): void {
    for (const reader of this.readers) reader.reset();
  }
}

/** Shows the camera's picture behind the page and reports the codes in it; gives the way to stop. */
export async function startBrowserCamera(onCode: (text: string) => void): Promise<() => Promise<void>> {
  const video = document.createElement('video');
  video.muted = true;
  video.playsInline = true;
  // Whoever shows the camera hides the rest of the page; the picture has to stay.
  video.style.cssText =
    'position:fixed;inset:0;width:100%;height:100%;object-fit:cover;z-index:-1;visibility:visible!important';
  document.body.append(video);
  const camera = { video: { facingMode: 'environment' } };
  try {
    const controls = await new BrowserCodeReader(new AnyCodeReader()).decodeFromConstraints(
      camera,
      video,
      (result) => result && onCode(result.getText()),
    );
    return async () => {
      controls.stop();
      video.remove();
    };
  } catch (error) {
    video.remove();
    throw error;
  }
}

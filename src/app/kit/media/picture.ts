import type { Size } from './image-editor/editor-geometry';

/** The largest area that the canvas of an iPhone takes before iOS 18. A photo may have more. */
const LARGEST_AREA = 4096 ** 2;

/** A picture that can be decoded, and the size at which it is worked on. */
export interface Picture extends Size {
  readonly file: Blob;
}

/** Fails when there is no picture at the address, or one that this browser can't read. */
export async function loadPicture(source: Blob | string): Promise<Picture> {
  const file = typeof source === 'string' ? await fetchFile(source) : source;
  const { naturalWidth, naturalHeight } = await loadImage(file);
  const shrink = Math.min(Math.sqrt(LARGEST_AREA / (naturalWidth * naturalHeight)), 1);
  return { file, width: Math.floor(naturalWidth * shrink), height: Math.floor(naturalHeight * shrink) };
}

async function fetchFile(address: string): Promise<Blob> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`The picture answered ${response.status}`);
  return response.blob();
}

async function loadImage(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(file);
  try {
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = () => reject(new Error('This is not a picture'));
    });
  } finally {
    URL.revokeObjectURL(image.src);
  }
  return image;
}

/** Decodes the picture off the page's own thread, which an image element wouldn't, at a part of its size. */
export const decode = ({ file, width, height }: Picture, scale = 1): Promise<ImageBitmap> =>
  createImageBitmap(file, {
    resizeWidth: Math.max(Math.round(width * scale), 1),
    resizeHeight: Math.max(Math.round(height * scale), 1),
    resizeQuality: 'medium',
  });

/** Without a file of its own: a browser that has lost its network couldn't fetch that. */
const ENCODER = `onmessage = async ({ data: { picture, type, qualities } }) => {
  try {
    const canvas = new OffscreenCanvas(picture.width, picture.height);
    canvas.getContext('2d').drawImage(picture, 0, 0);
    picture.close();
    const files = [];
    for (const quality of qualities) files.push(await canvas.convertToBlob({ type, quality }));
    postMessage({ files });
  } catch (error) {
    postMessage({ error });
  }
};`;

/** Encodes what is on the canvas, once for each quality, in a worker: it takes seconds on a slow phone. */
export async function encode(
  canvas: HTMLCanvasElement,
  type: string | undefined,
  qualities: readonly (number | undefined)[],
): Promise<Blob[]> {
  const picture = await createImageBitmap(canvas);
  const source = URL.createObjectURL(new Blob([ENCODER], { type: 'text/javascript' }));
  const worker = new Worker(source);
  try {
    return await new Promise((resolve, reject) => {
      worker.onmessage = ({ data: { files, error } }: MessageEvent<{ files?: Blob[]; error?: Error }>) =>
        files ? resolve(files) : reject(error);
      worker.onerror = ({ message }) => reject(new Error(message));
      worker.postMessage({ picture, type, qualities }, [picture]);
    });
  } finally {
    worker.terminate();
    URL.revokeObjectURL(source);
  }
}

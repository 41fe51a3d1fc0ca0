/** Longer side of a thumbnail, in pixels. */
const LONGEST = 500;

/** A picture made smaller, as a JPEG data URL. The quality, from 0 to 1, is that of one that was too large. */
export async function pictureCompression(url: string, quality: number): Promise<string> {
  const image = new Image();
  image.src = url;
  await image.decode();
  const { naturalWidth: width, naturalHeight: height } = image;
  const scale = Math.min(1, LONGEST / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = width * scale;
  canvas.height = height * scale;
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', scale < 1 ? quality : undefined);
}

/** The size of a data URL's picture in KB, roughly. */
export const getImgSize = (url: string): number =>
  Math.floor(Number((Math.floor(url.length * 0.75) / 1024).toFixed(2)));

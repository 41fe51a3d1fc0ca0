import { Service } from '@angular/core';

const SIDE = 300;

/** The camera beside the screen, which shows who holds the phone. */
@Service()
export class FrontCamera {
  /** Takes a picture without showing it: a square PNG as a data URL. Fails without a camera or the right to use it. */
  async takePicture(): Promise<string> {
    const stream = await navigator.mediaDevices.getUserMedia({
      // As small as the camera can.
      video: { facingMode: 'user', width: { ideal: 0 }, height: { ideal: 0 } },
    });
    try {
      const video = document.createElement('video');
      video.muted = true;
      video.playsInline = true;
      video.srcObject = stream;
      await video.play();
      // The first pictures are dark, from some cameras for longer.
      await pause(500);
      const picture = draw(video);
      if (!isBlank(picture)) return picture;
      await pause(1000);
      return draw(video);
    } finally {
      for (const track of stream.getTracks()) track.stop();
    }
  }
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** The middle of the picture. */
function draw(video: HTMLVideoElement): string {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIDE;
  const { videoWidth: width, videoHeight: height } = video;
  const side = Math.min(width, height);
  canvas
    .getContext('2d')!
    .drawImage(video, (width - side) / 2, (height - side) / 2, side, side, 0, 0, SIDE, SIDE);
  return canvas.toDataURL('image/png');
}

/** A picture that shows nothing is short, and so holds few of each character of its code. */
export const isBlank = (picture: string) => picture.split('/').length - 1 < 99;

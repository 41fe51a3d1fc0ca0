/** A photo as a phone would take it, in detail and in weight: a wall with pipes, and grain all over. */
export function samplePhoto(width: number, height: number, hue = 30): string {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  const wall = context.createLinearGradient(0, 0, width, height);
  wall.addColorStop(0, `hsl(${hue} 18% 62%)`);
  wall.addColorStop(1, `hsl(${hue} 22% 34%)`);
  context.fillStyle = wall;
  context.fillRect(0, 0, width, height);
  for (let i = 1; i < 5; i++) {
    context.fillStyle = `hsl(${hue + 160} 12% ${20 + i * 8}%)`;
    context.fillRect((width * i) / 5, 0, width / 24, height);
  }
  const grain = context.createImageData(256, 256);
  for (let i = 0; i < grain.data.length; i += 4) {
    grain.data.fill((i * 2654435761) >>> 24, i, i + 3);
    grain.data[i + 3] = 28;
  }
  const tile = document.createElement('canvas');
  Object.assign(tile, { width: 256, height: 256 });
  tile.getContext('2d')?.putImageData(grain, 0, 0);
  context.fillStyle = context.createPattern(tile, 'repeat') as CanvasPattern;
  context.fillRect(0, 0, width, height);
  return canvas.toDataURL('image/jpeg', 0.9);
}

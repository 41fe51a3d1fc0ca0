import { popoverPositions } from './popover-positions';

const text = (place: Parameters<typeof popoverPositions>[0]) =>
  popoverPositions(place).map(
    (at) => `${at.originY} ${at.originX} to ${at.overlayY} ${at.overlayX}, ${at.offsetX} ${at.offsetY}`,
  );

describe('popoverPositions', () => {
  it('mirrors the place asked for, shifts included', () => {
    expect(text({ xPosition: 'after', yPosition: 'below', xOffset: 3, yOffset: 7 })).toEqual([
      'bottom start to top start, 3 7',
      'bottom end to top end, -3 7',
      'top start to bottom start, 3 -7',
      'top end to bottom end, -3 -7',
    ]);
    expect(text({ xPosition: 'before', yPosition: 'above', xOffset: 3, yOffset: -20 })).toEqual([
      'top end to bottom end, 3 -20',
      'top start to bottom start, -3 -20',
      'bottom end to top end, 3 20',
      'bottom start to top start, -3 20',
    ]);
  });
});

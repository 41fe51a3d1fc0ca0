import { type ConnectedPosition } from '@angular/cdk/overlay';

export type PopoverXPosition = 'after' | 'before';
export type PopoverYPosition = 'below' | 'above';

export interface PopoverPlace {
  xPosition: PopoverXPosition;
  yPosition: PopoverYPosition;
  xOffset: number;
  yOffset: number;
}

/** Where a popover may open, best first: the place asked for, then mirrored sideways, then upside down, then both. */
export function popoverPositions({
  xPosition,
  yPosition,
  xOffset,
  yOffset,
}: PopoverPlace): ConnectedPosition[] {
  const [edge, otherEdge] =
    xPosition === 'before' ? (['end', 'start'] as const) : (['start', 'end'] as const);
  const [side, otherSide] =
    yPosition === 'above' ? (['top', 'bottom'] as const) : (['bottom', 'top'] as const);
  const near = { originX: edge, overlayX: edge, offsetX: xOffset };
  const mirrored = { originX: otherEdge, overlayX: otherEdge, offsetX: -xOffset };
  const preferred = { originY: side, overlayY: otherSide, offsetY: yOffset };
  const flipped = { originY: otherSide, overlayY: side, offsetY: -yOffset };
  return [
    { ...near, ...preferred },
    { ...mirrored, ...preferred },
    { ...near, ...flipped },
    { ...mirrored, ...flipped },
  ];
}

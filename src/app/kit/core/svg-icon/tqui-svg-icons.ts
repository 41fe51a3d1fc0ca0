import { Component, ViewEncapsulation } from '@angular/core';

// An icon is drawn inside the element that bears its attribute, in the size which that element's styles give it.

@Component({
  selector: '[tqui-svg-icon--close]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--close"
    viewBox="0 0 24 24"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="currentColor"
      stroke-width="2"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="m6 6 12 12M18 6 6 18"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconCloseComponent {}

@Component({
  selector: '[tqui-svg-icon--download]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--download"
    viewBox="0 0 24 24"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="rgb(255 255 255 / 74%)"
      stroke-width="1.8"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M9.5 3.5h5v6H18l-6 6-6-6h3.5zM5 20h14"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconDownloadComponent {}

@Component({
  selector: '[tqui-svg-icon--arrow]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--arrow"
    viewBox="0 0 24 24"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path stroke="white" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" d="m15 5-7 7 7 7" />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconArrowComponent {}

@Component({
  selector: '[tqui-svg-icon--refresh]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--refresh"
    viewBox="0 0 32 32"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="2.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M25 16a9 9 0 1 1-2.6-6.4l2.6 2.7M25 6v6.3h-6.3"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconRefreshComponent {}

@Component({
  selector: '[tqui-svg-icon--tick]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--tick"
    viewBox="0 0 24 24"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="2.2"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="m5 12.5 4.5 4.5L19 7.5"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconTickComponent {}

@Component({
  selector: '[tqui-svg-icon--zoom-in]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--zoom-in"
    viewBox="0 0 32 32"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="2.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="m20 20 7 7M14 10.5v7M10.5 14h7m5 0a8.5 8.5 0 1 1-17 0 8.5 8.5 0 0 1 17 0z"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconZoomInComponent {}

@Component({
  selector: '[tqui-svg-icon--zoom-out]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--zoom-out"
    viewBox="0 0 32 32"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="2.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="m20 20 7 7M10.5 14h7m5 0a8.5 8.5 0 1 1-17 0 8.5 8.5 0 0 1 17 0z"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconZoomOutComponent {}

@Component({
  selector: '[tqui-svg-icon--undo]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--undo"
    viewBox="0 0 24 24"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="2"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M9 5 4.5 9.5 9 14M4.5 9.5H14a5 5 0 0 1 0 10h-4"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconUndoComponent {}

@Component({
  selector: '[tqui-svg-icon--add-text]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--add-text"
    viewBox="0 0 28 28"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="1.8"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M8 6h12M8 22h12M6 8v12M22 8v12M4 4h4v4H4zm16 0h4v4h-4zM4 20h4v4H4zm16 0h4v4h-4zm-9.7-1.5L14 9.2l3.7 9.3m-6-3.1h4.6"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconAddTextComponent {}

@Component({
  selector: '[tqui-svg-icon--rotate]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--rotate"
    viewBox="0 0 28 28"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="1.8"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="m10 9 7 7-7 7-7-7zm4.5-4.5a10 10 0 0 1 6 17.3M17.8 1.6l-3.3 2.9 3.3 3"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconRotateComponent {}

@Component({
  selector: '[tqui-svg-icon--brush]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--brush"
    viewBox="0 0 28 28"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="rgb(255 255 255 / 74%)"
      stroke-width="1.8"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M11.5 14.3 21.9 4.4a1.8 1.8 0 0 1 2.5 2.5l-9.9 10.4M11.5 14.3c1.5.2 2.8 1.5 3 3 .5 3.6-2.3 6.4-5.8 6.4-2.1 0-4-.8-5.2-2.3 1.6-.2 2.5-1.1 2.7-2.7.3-2.7 2.5-4.8 5.3-4.4z"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconBrushComponent {}

@Component({
  selector: '[tqui-svg-icon--remove]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--remove"
    viewBox="0 0 28 28"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      stroke="white"
      stroke-width="1.8"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M5 8h18M10.5 8V4.5h7V8M7 8l1.2 15.5h11.6L21 8m-9.4 5 4.8 5.5m0-5.5-4.8 5.5"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconRemoveComponent {}

@Component({
  selector: '[tqui-svg-icon--edit]',
  template: `<svg viewBox="0 0 19 18" width="19" height="18" display="block" fill="none" aria-hidden="true">
    <path
      stroke="white"
      stroke-width="1.6"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="m2 16 .9-4 9.6-9.6a1.7 1.7 0 0 1 2.4 0l.9.9a1.7 1.7 0 0 1 0 2.4l-9.7 9.4zM11 4l3.3 3.3"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconEditComponent {}

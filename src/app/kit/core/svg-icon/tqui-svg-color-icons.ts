import { Component, Directive, input, ViewEncapsulation } from '@angular/core';

/** The icons that are painted in a colour of the page's choice; without one a stylesheet may paint them. */
@Directive()
abstract class TquiSvgColorIcon {
  readonly iconColor = input('');
}

@Component({
  selector: '[tqui-svg-icon--attachment-default]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--attachment-default"
    viewBox="0 0 49 48"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      [style.stroke]="iconColor()"
      stroke-width="1.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M12 5h16l8 8v22a3 3 0 0 1-3 3H12a3 3 0 0 1-3-3V8a3 3 0 0 1 3-3zm16 0v8h8m4 5v20a4 4 0 0 1-4 4H16"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconAttachmentDefaultComponent extends TquiSvgColorIcon {}

@Component({
  selector: '[tqui-svg-icon--attachment-doc]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--attachment-doc"
    viewBox="0 0 48 48"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      [style.stroke]="iconColor()"
      stroke-width="1.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M12 5h16l8 8v22a3 3 0 0 1-3 3H12a3 3 0 0 1-3-3V8a3 3 0 0 1 3-3zm16 0v8h8m4 5v20a4 4 0 0 1-4 4H16"
    />
    <path
      [style.fill]="iconColor()"
      transform="translate(11 21)"
      d="M0 0h3a4 4 0 0 1 0 8H0zm1.6 1.5v5H3a2.5 2.5 0 0 0 0-5z"
    />
    <path
      [style.fill]="iconColor()"
      transform="translate(19 21)"
      d="M4 0a4 4 0 1 1 0 8 4 4 0 0 1 0-8zm0 1.6a2.4 2.4 0 1 0 0 4.8 2.4 2.4 0 0 0 0-4.8z"
    />
    <path
      [style.fill]="iconColor()"
      transform="translate(28 21)"
      d="M6.8 1.2 5.7 2.3a2.4 2.4 0 1 0 0 3.4l1.1 1.1a4 4 0 1 1 0-5.6z"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconAttachmentDocComponent extends TquiSvgColorIcon {}

@Component({
  selector: '[tqui-svg-icon--attachment-image]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--attachment-image"
    viewBox="0 0 48 48"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      [style.stroke]="iconColor()"
      stroke-width="1.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M10 7h21l8 8v23a3 3 0 0 1-3 3H10a3 3 0 0 1-3-3V10a3 3 0 0 1 3-3zm21 0v8h8M19 18.5a3 3 0 1 1-6 0 3 3 0 0 1 6 0zM7 35l8.5-8 6 5.5L30 24l9 8.5"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconAttachmentImageComponent extends TquiSvgColorIcon {}

@Component({
  selector: '[tqui-svg-icon--attachment-pdf]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--attachment-pdf"
    viewBox="0 0 49 48"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      [style.stroke]="iconColor()"
      stroke-width="1.5"
      stroke-linecap="round"
      stroke-linejoin="round"
      d="M12 5h16l8 8v22a3 3 0 0 1-3 3H12a3 3 0 0 1-3-3V8a3 3 0 0 1 3-3zm16 0v8h8m4 5v20a4 4 0 0 1-4 4H16"
    />
    <path
      [style.fill]="iconColor()"
      transform="translate(12.5 21)"
      d="M0 0h3.2a2.6 2.6 0 0 1 0 5.2H1.6V8H0zm1.6 1.5v2.2h1.5a1.1 1.1 0 0 0 0-2.2z"
    />
    <path
      [style.fill]="iconColor()"
      transform="translate(19.5 21)"
      d="M0 0h3a4 4 0 0 1 0 8H0zm1.6 1.5v5H3a2.5 2.5 0 0 0 0-5z"
    />
    <path [style.fill]="iconColor()" transform="translate(28 21)" d="M0 0h5v1.5H1.6v1.9h3v1.5h-3V8H0z" />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconAttachmentPdfComponent extends TquiSvgColorIcon {}

@Component({
  selector: '[tqui-svg-icon--check]',
  template: `<svg
    class="tqui-svg-icon tqui-svg-icon--check"
    viewBox="0 0 20 20"
    display="block"
    fill="none"
    aria-hidden="true"
  >
    <path
      [style.fill]="iconColor()"
      fill-rule="evenodd"
      d="M10 0a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM8.5 14.5 4 10l1.4-1.4 3.1 3.1 6.1-6.1L16 7z"
    />
  </svg>`,
  encapsulation: ViewEncapsulation.None,
})
export class TquiSvgIconCheckComponent extends TquiSvgColorIcon {}

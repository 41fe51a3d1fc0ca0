import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ServerHtmlDirective } from './server-html.directive';

@Component({ imports: [ServerHtmlDirective], template: `<div [serverHtml]="markup"></div>` })
class PageComponent {
  protected readonly markup = `
    <h2 style="text-align: center">Terms</h2><script>document.title = 'taken'</script>
    <img src="x" onerror="document.title = 'taken'"><a href="javascript:alert(1)">one</a>
    <a href="https://brellin.example" target="_self">two</a><style>* { display: none }</style><form><input></form>`;
}

it('shows markup with its inline styles and without anything that runs, asks or restyles the page', async () => {
  const fixture = TestBed.createComponent(PageComponent);
  const shown = fixture.nativeElement as HTMLElement;
  await vi.waitFor(() => expect(shown.querySelector('h2')?.style.textAlign).toBe('center'));
  expect(shown.querySelector('script, style, form, input, [onerror]')).toBeNull();
  const [one, two] = shown.querySelectorAll('a');
  expect(one.hasAttribute('href')).toBe(false);
  expect([two.href, two.target, two.rel]).toEqual(['https://brellin.example/', '_blank', 'noopener']);
});

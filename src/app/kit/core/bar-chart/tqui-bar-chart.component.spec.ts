import { TestBed } from '@angular/core/testing';
import { TquiBarChartComponent } from './tqui-bar-chart.component';

describe('TquiBarChartComponent', () => {
  /** A finger only enters: it never leaves what it has touched. */
  async function touchBar(text: string) {
    const chart = TestBed.createComponent(TquiBarChartComponent);
    chart.componentRef.setInput('tooltipHintText', text);
    await chart.whenStable();
    const track = (chart.nativeElement as Element).querySelector('.tqui-bar-chart__track')!;
    const touch = async () => {
      track.dispatchEvent(new MouseEvent('mouseenter'));
      await chart.whenStable();
    };
    await touch();
    return { page: chart.nativeElement as Element, touch };
  }
  const hints = () => [...document.querySelectorAll('tqui-cursor-tooltip')].map((hint) => hint.textContent);

  it('shows no hint without a text', async () => {
    await touchBar('');
    expect(hints()).toEqual([]);
  });

  it('takes its hint away with the page, and shows it again when the bar is touched after the return', async () => {
    const { page, touch } = await touchBar('64 of 100');
    expect(hints()).toEqual(['64 of 100']);
    page.dispatchEvent(new CustomEvent('ionViewWillLeave'));
    expect(hints()).toEqual([]);
    await touch();
    expect(hints()).toEqual(['64 of 100']);
  });
});

import type { Page } from '@playwright/test';

/**
 * What an action costs the page's own thread, by which a page freezes: in units of a fixed calculation, so that neither
 * a slow nor a busy machine changes the figure. A unit is about 0.15 s of a laptop.
 */
export async function effortOf(page: Page, action: () => Promise<void>): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  const timeOf = async (work: () => Promise<unknown>) => {
    const worked = async () => {
      const { metrics } = await browser.send('Performance.getMetrics');
      return metrics.find(({ name }) => name === 'TaskDuration')!.value;
    };
    const before = await worked();
    await work();
    return (await worked()) - before;
  };
  const unit = await timeOf(() => page.evaluate(calculate));
  return (await timeOf(action)) / unit;
}

function calculate(): number {
  let sum = 0;
  for (let i = 0; i < 2e7; i++) sum += Math.sqrt(i) % 3;
  return sum;
}

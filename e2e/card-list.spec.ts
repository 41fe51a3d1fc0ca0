/*
 * Scrolls a long list in the gallery and counts the list items in the DOM, which must stay below
 * 15 however many cards there are. The text with the total tells how many have been loaded: 40
 * after the first scroll, 60 after the second.
 */
import { expect, test } from './fixtures.ts';

test('a long list holds only the cards in view, asks for more at its end and keeps its place', async ({
  page,
}) => {
  await page.goto('/gallery/card-list');
  const cards = page.getByRole('listitem');
  const card = (number: number) => page.getByText(`WO ${number}`, { exact: true });
  await expect(card(1)).toBeVisible();
  expect(await cards.count()).toBeLessThan(15);

  const scrollDown = async () => {
    await page.locator('app-card-list').hover();
    await page.mouse.wheel(0, 4000);
  };
  await scrollDown();
  await expect(card(20)).toBeInViewport();
  await expect(page.getByText('40 cards')).toBeAttached();
  expect(await cards.count()).toBeLessThan(15);

  // Another page covers this one for a while.
  const display = (value: string) =>
    page.locator('app-gallery').evaluate((element, value) => (element.style.display = value), value);
  await display('none');
  await expect(card(20)).toBeHidden();
  await display('');
  await expect(card(20)).toBeInViewport();
  // Still 40: being hidden and shown again must not count as reaching the end, which would load
  // more cards.
  await expect(page.getByText('40 cards')).toBeAttached();

  await scrollDown();
  await expect(page.getByText('60 cards')).toBeAttached();
});

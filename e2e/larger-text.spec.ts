/*
 * Checks that screens stay readable and usable on a very small viewport, in many cases with the
 * text doubled through window.phone.textSize. Records are put on the server first, then a user
 * signs in and the page is opened, and the text grows once the screen shows its content. What
 * counts is measured inside the page: what lies at a point, how many rectangles a piece of text
 * takes, where edges are. As a layout needs time to settle after a change of size, measurements
 * that follow one are usually polled.
 */
import type { Locator } from '@playwright/test';
import { logEntry } from '../server/defects/log.ts';
import { makeDefect } from '../server/defects/make-defects.ts';
import { makeDocument } from '../server/documents/documents.ts';
import { expect, test } from './fixtures.ts';
import { confirmStart, openStartPage } from './patrol-steps.ts';

test.use({ viewport: { width: 320, height: 568 } });

/** Runs in the page: whatever can be tapped or heads something, and isn't whole within reach. */
function outOfReach(): string[] {
  const elements = [
    ...document.querySelectorAll<HTMLElement>('h1, h2, button, a[href], input, [role=button]'),
  ];
  // Elements that are transparent, invisible, inert or hidden from screen readers are left out,
  // such as those behind an open dialog that makes the rest inert.
  return elements
    .filter((element) => element.checkVisibility({ opacityProperty: true, visibilityProperty: true }))
    .filter((element) => !element.closest('[inert], [aria-hidden=true]'))
    .filter((element) => {
      // Being scrolled off is no fault, so the element is brought to the middle first. The jump
      // has to be instant, because its position is read in the very next step.
      element.scrollIntoView({ behavior: 'instant', block: 'center', inline: 'center' });
      const { left, right, top, bottom } = element.getBoundingClientRect();
      // Gives the topmost element at the centre, or null if the centre is outside the window even
      // after scrolling.
      const hit = document.elementFromPoint((left + right) / 2, (top + bottom) / 2);
      // The hit may be a part of the element, such as an icon in a button, or something around it.
      // Anything else lies on top of it.
      const isCovered = !hit || !(element.contains(hit) || hit.contains(element));
      // One pixel is allowed for fractions: in a window 320 wide a right edge at 321 passes, one
      // at 321.5 doesn't. Height isn't compared, since a tall element can be scrolled.
      return isCovered || left < -1 || right > window.innerWidth + 1;
    })
    .map((element) => element.ariaLabel ?? element.innerText);
}

for (const system of ['android', 'ios'] as const)
  test.describe(`text of twice its size on the smallest phone, ${system}`, () => {
    test.use({ system });

    for (const [address, shown] of [
      ['communication', 'Circular/Memo'],
      ['notifications', 'Mark all read'],
      ['settings', 'Language'],
      ['defectReport/features/report-detail?id=2', 'Reject'],
      ['defectReport/statTab', 'Near Miss'],
      ['workOrderTabs/workorder/home?id=1', 'Order Details'],
      ['workOrderTabs/overview/mgr', 'Reported'],
      ['workOrderTabs/overview/sup', 'Teammates'],
      ['workOrderTabs/schedule/search', 'Unassigned'],
    ])
      test(`${address}: nothing is covered or cut off`, async ({ page, signIn }) => {
        await signIn('manager');
        await page.goto(`/admin/${address}`);
        await page.evaluate(() => window.phone.textSize(2));
        // A page that is still empty has nothing out of reach and would pass, so its content is
        // awaited first.
        await expect(page.getByText(shown).first()).toBeVisible();
        // Older browsers move a row slowly where its style says so, whatever they are asked
        await page.addStyleTag({ content: '* { scroll-behavior: auto !important }' });
        // The labels of the elements are compared and not their number, so a failure names what is
        // covered or cut off.
        await expect.poll(() => page.evaluate(outOfReach)).toEqual([]);
      });
  });

/** In how many pieces a word is shown. */
const piecesOf = (element: Locator, word: string) =>
  element.evaluate((element, word) => {
    // Text nodes are searched one by one, so a word that is split between two elements isn't
    // found.
    const text = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
    while (text.nextNode()) {
      const start = text.currentNode.nodeValue!.indexOf(word);
      if (start < 0) continue;
      const range = new Range();
      range.setStart(text.currentNode, start);
      range.setEnd(text.currentNode, start + word.length);
      // A range has one rectangle for each line its text runs over: "Michael" broken into "Mich"
      // and "ael" gives 2. The first place where the word occurs decides.
      return range.getClientRects().length;
    }
    // A missing word gives 0, so an expected 1 fails for it as well.
    return 0;
  }, word);

test.describe('words beside a button, in text of twice its size', () => {
  test.use({ system: 'android' });
  test.beforeEach(({ signIn }) => signIn('manager'));

  test('names in a team are whole, and the way to their orders is below each of them', async ({ page }) => {
    await page.goto('/admin/workOrderTabs/overview/sup');
    const cards = page.locator('app-teammate-card');
    await expect(cards.first()).toContainText('Michael Ho');
    await page.evaluate(() => window.phone.textSize(2));
    await expect.poll(() => piecesOf(cards.first(), 'Michael')).toBe(1);
    const isBelow = await cards.evaluateAll((cards) =>
      cards.map((card) => {
        const [name, link] = ['strong', '.link'].map((part) => card.querySelector(part)!);
        return link.getBoundingClientRect().top > name.getBoundingClientRect().bottom;
      }),
    );
    // A set keeps each answer once: true, true, false becomes two values and fails. No cards at
    // all give an empty set, which fails too.
    expect(new Set(isBelow)).toEqual(new Set([true]));
  });

  test('a note beside "Edit" is whole', async ({ page, control }) => {
    const [reportTime, by] = ['2027-01-04T01:00:00.000Z', { userId: 1001, displayName: 'Chan Ka Ming' }];
    const note = logEntry(1, 'NEW', by, reportTime, { content: 'Contractor comes on Friday' });
    await control.replace('defects', [makeDefect({ reportTime, status: 'I', defectLogs: [note] })]);
    await page.goto('/admin/defectReport/features/report-detail?id=1');
    const text = page.getByText('Contractor comes on Friday');
    await expect(text).toBeVisible();
    await page.evaluate(() => window.phone.textSize(2));
    await expect.poll(() => piecesOf(text, 'Contractor')).toBe(1);
  });

  test('"Acknowledged" stays on the screen', async ({ page, control }) => {
    const now = Date.now();
    // Published at this moment and expiring a day later (86,400,000 ms), so the document is
    // current while the test runs.
    const [publishDateTime, expiryDateTime] = [now, now + 86_400_000].map((time) =>
      new Date(time).toISOString(),
    );
    const acknowledged = { 1003: publishDateTime };
    const fields = { id: 1, publishDateTime, expiryDateTime, requireAck: true, acknowledged };
    await control.replace('documents', [makeDocument(fields)]);
    await page.goto('/admin/circularMemo?id=1');
    const button = page.getByRole('button', { name: 'Acknowledged' });
    await expect(button).toBeVisible();
    await page.evaluate(() => window.phone.textSize(2));
    await expect.poll(() => piecesOf(button, 'Acknowledged')).toBe(1);
    const end = () => button.evaluate((button) => button.getBoundingClientRect().right);
    // The button has to end at 304 or before, which leaves 16 pixels free at the right edge of the
    // 320 wide viewport.
    await expect.poll(end).toBeLessThanOrEqual(320 - 16);
  });
});

test.describe('Chinese in text of twice its size', () => {
  test.use({ system: 'ios' });

  // The number is how many lines the label may take: two for the long one, one for the short one.
  for (const [address, label, lines] of [
    ['defectReport/features/report-success?id=1', '查看險失事故報告詳情', 2],
    ['inventory', '重置', 1],
  ] as const)
    test(`"${label}" stays within its button`, async ({ page, signIn }) => {
      // Stored by a script that runs ahead of the page's own, so the app finds this value at its
      // first start.
      await page.addInitScript(() => localStorage.setItem('cLan', 'tc'));
      await signIn('manager');
      await page.goto(`/admin/${address}`);
      await page.evaluate(() => window.phone.textSize(2));
      await expect(page.getByRole('button', { name: label, exact: true })).toBeVisible();
      const fit = () =>
        page.getByText(label, { exact: true }).evaluate((element) => {
          const words = new Range();
          words.selectNodeContents(element);
          // Several rectangles can belong to one line, so lines are told apart by their rounded
          // tops: 100.2, 100.4 and 130.1 become 100 and 130, which is two lines.
          const tops = new Set([...words.getClientRects()].map(({ top }) => Math.round(top)));
          const button = element.closest('button')!;
          // Content that runs out of the button makes its scrollWidth larger than its clientWidth.
          return { lines: tops.size, isWhole: button.scrollWidth <= button.clientWidth };
        });
      await expect.poll(fit).toEqual({ lines, isWhole: true });
    });
});

test('however long a name, the way to the orders beside it is free', async ({ page, control, signIn }) => {
  const displayName = 'Balasubramaniamurthy';
  const colleagues = await control.records('colleagues');
  // All colleagues get the long name, so it doesn't matter which of them the list shows.
  await control.replace(
    'colleagues',
    colleagues.map((colleague) => ({ ...colleague, displayName })),
  );
  await signIn('supervisor');
  await page.goto('/admin/workOrderTabs/overview/sup');
  const card = page.locator('app-teammate-card').filter({ hasText: displayName }).first();
  await expect(card).toBeVisible();
  const [name, link] = ['strong', '.link'].map((part) => card.locator(part));
  // The letters are measured and not the box of the element, because text can run beyond its box.
  const end = await name.evaluate((element) => {
    const letters = new Range();
    letters.selectNodeContents(element);
    return letters.getBoundingClientRect().right;
  });
  expect(end).toBeLessThan((await link.boundingBox())!.x);
});

test('in the list of defects names begin at one place, however long they are', async ({
  page,
  control,
  signIn,
}) => {
  const names = ['Li', 'Chan Ka Ming', 'Balasubramaniamurthy Krishnan'];
  await control.replace(
    'defects',
    names.map((staffName, id) => makeDefect({ id, staffName, reportTime: '2027-01-04T01:00:00.000Z' })),
  );
  await signIn('supervisor');
  await page.goto('/admin/defectReport/defectReportsTab/defect-list');
  const reporters = page.locator('app-defect-card .reporter');
  // evaluateAll takes what is there without waiting. With a single row loaded, the starts would
  // agree whatever the layout.
  await expect(reporters).toHaveCount(names.length);
  const starts = await reporters.evaluateAll((all) =>
    all.map((reporter) => Math.round(reporter.getBoundingClientRect().left)),
  );
  expect(new Set(starts).size).toBe(1);
});

test('buildings to choose from show their whole names', async ({ page, signIn }) => {
  await signIn('manager');
  await page.goto('/admin/workOrderTabs/overview/mgr');
  await page.getByRole('button', { name: 'All Buildings' }).click();
  const name = page.getByText('Pearl Bank Centre Guangzhou Block A');
  await expect(name).toBeVisible();
  await name.evaluate((element) => (element.style.fontSize = '28px'));
  // The number of pixels that don't fit, 0 when the name is whole.
  const cut = () => name.evaluate((element) => element.scrollWidth - element.clientWidth);
  await expect.poll(cut).toBe(0);
});

test.describe('without a signal, in text of twice its size', () => {
  test.use({ system: 'android' });

  test('an order can be worked on, and the tabs can be changed', async ({ page, signIn }) => {
    const button = (name: string) => page.getByRole('button', { name, exact: true });
    const notice = page.locator('tqui-snackbar', { hasText: 'No Network Connection' });
    await signIn('technician');
    await page.goto('/admin/workOrderTabs/workorder/home?id=1');
    await expect(button('Arrive')).toBeVisible();
    // The signal goes only after the order is on the screen, so its data has been loaded by then.
    await page.evaluate(() => {
      window.phone.network(false);
      window.phone.textSize(2);
    });
    await expect(notice).toBeVisible();
    await button('Arrive').click();
    await button('Close').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await button('Back').click();
    // The notice has to be up when the tab is tapped. A click waits for as long as something else
    // covers its point.
    await expect(notice).toBeVisible();
    // Its icon is what the notice would lie on
    await page.locator('app-tab-bar').getByText('event_note').click();
    await expect(page.locator('.tqui-weekly-calendar')).toBeVisible();
  });
});

test.describe('a patrol in text of twice its size', () => {
  test.use({ system: 'android' });

  test('the button for defects leaves "End" free', async ({ page, signIn }) => {
    await signIn('officer');
    await openStartPage(page);
    await page.getByRole('tab', { name: 'Scheduled' }).click();
    await page.getByRole('button', { name: 'Tower 1 lobbies and stairs' }).first().click();
    await confirmStart(page, 'Tower 1 lobbies and stairs');
    await page.evaluate(() => window.phone.textSize(2));
    // A trial makes all the checks of a click, also that nothing covers the button, but doesn't
    // press it, so the patrol goes on.
    await page.getByRole('button', { name: 'End', exact: true }).click({ trial: true });
    await page.getByRole('button', { name: 'Add Report Defect Photo' }).click({ trial: true });
  });

  test('the initials of five words stand in their circle', async ({ page, control, signIn }) => {
    const accounts = await control.records('accounts');
    const displayName = 'Maria Wong Mei Wah Chan';
    // The name is changed before the officer signs in. One letter from each of its five words
    // gives the "MWMWC" that is looked for below.
    await control.replace(
      'accounts',
      accounts.map((account) => (account.role === 'officer' ? { ...account, displayName } : account)),
    );
    await signIn('officer');
    await openStartPage(page);
    await page.getByRole('tab', { name: 'Scheduled' }).click();
    await page.getByRole('button', { name: 'Tower 1 lobbies and stairs' }).first().click();
    await confirmStart(page, 'Tower 1 lobbies and stairs');
    await page.getByRole('button', { name: 'Close', exact: true }).click();
    const initials = page.locator('app-in-progress-patrol').getByText('MWMWC');
    await expect(initials).toBeVisible();
    for (const size of [1, 2]) {
      await page.evaluate((size) => window.phone.textSize(size), size);
      const room = await initials.evaluate((circle) => {
        const letters = new Range();
        letters.selectNodeContents(circle);
        const { width, height } = circle.getBoundingClientRect();
        // What is left beside the letters counts both sides together: a circle 40 wide with
        // letters 35 wide leaves 5, which is enough.
        return {
          isRound: Math.abs(width - height) < 1,
          beside: width - letters.getBoundingClientRect().width,
        };
      });
      expect(room.isRound).toBe(true);
      expect(room.beside).toBeGreaterThan(4);
    }
    // However tall their card is
    await page.getByRole('tab', { name: 'Action' }).click({ trial: true });
  });
});

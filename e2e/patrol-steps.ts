import type { Locator, Page } from '@playwright/test';
import { expect } from './fixtures.ts';

/** Opens the Start Patrol page on a phone that has fetched nothing yet, and waits until it holds all that patrols run on. */
export async function openStartPage(page: Page): Promise<void> {
  await page.goto('/admin/startPatrol');
  // The first start of the app and all master data: on a busy machine that takes long.
  await expect(page.getByText('Patrol Data Update Completed')).toBeVisible({ timeout: 45_000 });
  await page.getByRole('button', { name: 'Got It' }).click();
}

/** Says yes to the start of this route. */
export async function confirmStart(page: Page, route: string): Promise<void> {
  await expect(page.getByText(`Confirm to start patrol "${route}"?`)).toBeVisible();
  await page
    .getByRole('dialog', { name: 'Start Patrol' })
    .getByRole('button', { name: 'Start', exact: true })
    .click();
}

/** A stop on the page of the running patrol. */
export const stop = (page: Page, checkpoint: string): Locator =>
  page.locator('on-patrol').getByRole('listitem').filter({ hasText: checkpoint });

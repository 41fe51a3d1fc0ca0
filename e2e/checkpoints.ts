/*
 * Lets a test hold a tag or a code of a checkpoint to the phone by the checkpoint's name. The name
 * leads to an id, the id to the matching record of the back end, and its value goes to
 * window.phone in the page.
 */
import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';

/** The tag of the checkpoint with this name touches the phone. */
export async function touchTag(page: Page, control: Control, checkpoint: string): Promise<void> {
  const id = await idOf(control, checkpoint);
  const { tagId } = (await control.records('nfcTags')).find(
    ({ patrolLocationId }) => patrolLocationId === id,
  )!;
  await page.evaluate((uid) => window.phone.tag(uid), tagId);
}

/** Its QR code comes before the camera. */
export async function showCode(page: Page, control: Control, checkpoint: string): Promise<void> {
  const id = await idOf(control, checkpoint);
  const { qrCodeId } = (await control.records('qrCodes')).find(
    ({ patrolLocationId }) => patrolLocationId === id,
  )!;
  await page.evaluate((text) => window.phone.scan(text), qrCodeId);
}

async function idOf(control: Control, checkpoint: string): Promise<number> {
  // The first checkpoint of that name counts; an unknown name throws here.
  return (await control.records('checkpoints')).find(({ location }) => location === checkpoint)!.id;
}

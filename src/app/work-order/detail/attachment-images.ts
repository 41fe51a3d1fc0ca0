import { DestroyRef, inject, Service } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { WorkOrderService } from '../work-order.service';
import type { OrderAttachment } from './attachments';

/** The pictures of an order's attachments, each downloaded once for as long as the detail is open. */
@Service({ autoProvided: false })
export class AttachmentImages {
  private readonly workOrders = inject(WorkOrderService);
  private readonly downloaded = new Map<OrderAttachment['key'], string>();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.downloaded.forEach((address) => URL.revokeObjectURL(address)));
  }

  /** An address that an image can show. Rejects when there is no picture to be had. */
  async addressOf({ key, url }: Pick<OrderAttachment, 'key' | 'url'>): Promise<string> {
    const known = url ?? this.downloaded.get(key);
    if (known) return loaded(known);
    const file = await answerOf(this.workOrders.getAttachmentImage(key));
    if (!file) throw new Error('No answer');
    const address = URL.createObjectURL(file);
    await loaded(address).catch((error: unknown) => {
      URL.revokeObjectURL(address);
      throw error;
    });
    this.downloaded.set(key, address);
    return address;
  }
}

/** The address once its picture has been loaded; rejects when it can't be. */
function loaded(address: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(address);
    image.onerror = () => reject(new Error('Not a picture'));
    image.src = address;
  });
}

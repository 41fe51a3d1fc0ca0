import { inject, Service, signal } from '@angular/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { Network } from '../../platform/network';
import type { NfcLocation, NfcToolRoute } from './nfc-tool-records';
import { NfcToolService } from './nfc-tool.service';

/** The checkpoints of the route whose tags are being written, and the one that is shown. */
@Service({ autoProvided: false })
export class RouteLocations {
  private readonly service = inject(NfcToolService);
  private readonly network = inject(Network);
  private readonly dialogs = inject(CustomDialogService);
  private readonly opening = new LatestRequest();
  private readonly refreshing = new LatestRequest();
  private routeId?: NfcToolRoute['id'];

  readonly selectLocationList = signal<readonly NfcLocation[]>([]);
  readonly selectLocationData = signal<NfcLocation | undefined>(undefined);
  readonly isOpening = this.opening.busy;

  /** Whether the checkpoints of the route have come. */
  async open(routeId: NfcToolRoute['id']): Promise<boolean> {
    const list = await this.load(this.opening, routeId);
    if (!list) return false;
    this.refreshing.drop();
    this.routeId = routeId;
    this.selectLocationData.set(undefined);
    this.selectLocationList.set(list);
    return true;
  }

  /** Nobody waits for them any longer. */
  drop(): void {
    this.routeId = undefined;
    this.opening.drop();
    this.refreshing.drop();
  }

  /** The shown checkpoint stays the shown one. */
  async reload(): Promise<void> {
    if (this.routeId === undefined) return;
    const list = await this.load(this.refreshing, this.routeId);
    if (list) this.show(list);
  }

  /** The user wants to see all, and the last reload has failed. */
  async loadMissed(): Promise<void> {
    if (this.refreshing.failure()) await this.reload();
  }

  /** The server has just said so; its list follows, unless the network has gone. */
  markRegistered({ id }: NfcLocation): void {
    const nfcTags = { createdDate: new Date().toISOString() };
    this.show(this.selectLocationList().map((each) => (each.id === id ? { ...each, nfcTags } : each)));
  }

  private show(list: readonly NfcLocation[]): void {
    this.selectLocationList.set(list);
    this.selectLocationData.update((shown) => {
      const same = list.filter(({ id }) => id === shown?.id);
      return same.find(({ index }) => index === shown?.index) ?? same[0] ?? shown;
    });
  }

  private async load(latest: LatestRequest, routeId: NfcToolRoute['id']): Promise<NfcLocation[] | undefined> {
    const request = this.network.online() ? this.service.getLocation(routeId) : noConnection;
    try {
      const list = await answerOf(latest.ask(request));
      return list?.map((location, place) => ({ ...location, index: place + 1 }));
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
      return undefined;
    }
  }
}

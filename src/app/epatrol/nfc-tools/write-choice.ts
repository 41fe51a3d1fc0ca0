import { computed, inject, Service, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import type { SelectOption } from '../../kit/fields/select-option';
import { Network } from '../../platform/network';
import type { NfcToolMo, NfcToolRoute } from './nfc-tool-records';
import { NfcToolService } from './nfc-tool.service';

export type IdOption = SelectOption<NfcToolRoute['id']>;
interface MoOption extends IdOption {
  readonly buildings: NfcToolMo['buildings'];
}

const optionOf = ({ id, name }: { id: IdOption['key']; name: string }): IdOption => ({
  key: id,
  label: name,
});
const NO_ERRORS = { mo: '', build: '', patrolRoute: '' };

/** Whose tags are to be written: a management office, one of its buildings and one of the routes there. */
@Service({ autoProvided: false })
export class WriteChoice {
  private readonly service = inject(NfcToolService);
  private readonly network = inject(Network);
  private readonly dialogs = inject(CustomDialogService);
  private readonly moRequest = new LatestRequest();
  private readonly routeRequest = new LatestRequest();

  readonly moOptions = signal<readonly MoOption[]>([]);
  readonly selectedMoOption = signal<MoOption | null>(null);
  readonly buildOptions = computed(() => this.selectedMoOption()?.buildings?.map(optionOf) ?? []);
  readonly buildSelectedOption = signal<IdOption | null>(null);
  readonly patrolRouteOptions = signal<readonly IdOption[]>([]);
  readonly patrolSelectedOption = signal<IdOption | null>(null);
  readonly isLoadingRoutes = this.routeRequest.busy;
  /** The last question before the writing begins. */
  readonly isDialogOpen = signal(false);
  /** I18n keys, by field. */
  readonly errors = signal(NO_ERRORS);

  enter(): void {
    this.moOptions.set([]);
    this.chooseMo(null);
    this.errors.set(NO_ERRORS);
    this.isDialogOpen.set(false);
    void this.loadMos();
  }

  leave(): void {
    this.moRequest.drop();
    this.routeRequest.drop();
  }

  chooseMo(option: MoOption | null): void {
    this.selectedMoOption.set(option);
    this.settle('mo');
    this.buildSelectedOption.set(null);
    this.emptyRoutes();
  }

  chooseBuilding(option: IdOption): void {
    this.buildSelectedOption.set(option);
    this.settle('build');
    this.emptyRoutes();
    void this.loadRoutes();
  }

  chooseRoute(option: IdOption): void {
    this.patrolSelectedOption.set(option);
    this.settle('patrolRoute');
  }

  /** Asks whether to begin once all is chosen, and marks what isn't. */
  confirm(): void {
    const errorOf = (option: IdOption | null) => (option ? '' : 'COMMON.REQUIRED_FIELD');
    this.errors.set({
      mo: errorOf(this.selectedMoOption()),
      build: errorOf(this.buildSelectedOption()),
      patrolRoute: errorOf(this.patrolSelectedOption()),
    });
    this.isDialogOpen.set(!!this.patrolSelectedOption());
  }

  /** The user opens a list that could not be loaded. False when that fails again: there is nothing to choose from. */
  async loadMissedMos(): Promise<boolean> {
    if (this.moRequest.failure()) await this.loadMos();
    return !this.moRequest.failure();
  }

  async loadMissedRoutes(): Promise<boolean> {
    if (this.routeRequest.failure()) await this.loadRoutes();
    return !this.routeRequest.failure();
  }

  private async loadMos(): Promise<void> {
    const mos = await this.answer(this.moRequest, this.service.getMo());
    if (mos) this.moOptions.set(mos.map((mo) => ({ ...optionOf(mo), buildings: mo.buildings })));
  }

  private async loadRoutes(): Promise<void> {
    const building = this.buildSelectedOption();
    if (!building) return;
    const routes = await this.answer(this.routeRequest, this.service.getRoute(building.key));
    if (routes)
      this.patrolRouteOptions.set(routes.map(({ id, routeName }) => ({ key: id, label: routeName })));
  }

  private emptyRoutes(): void {
    this.routeRequest.drop();
    this.patrolSelectedOption.set(null);
    this.patrolRouteOptions.set([]);
  }

  private settle(field: keyof typeof NO_ERRORS): void {
    this.errors.update((errors) => ({ ...errors, [field]: '' }));
  }

  private async answer<T>(latest: LatestRequest, request: Observable<T>): Promise<T | undefined> {
    try {
      return await answerOf(latest.ask(this.network.online() ? request : noConnection));
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
      return undefined;
    }
  }
}

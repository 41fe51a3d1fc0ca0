import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { Api } from '../../core/requests/api';
import type {
  NfcLocation,
  NfcRegistrationResult,
  NfcTagRoute,
  NfcToolMo,
  NfcToolRoute,
} from './nfc-tool-records';

const PATH = '/patrol/nfc/tool';

/** What the server knows of checkpoints and their tags. */
@Service()
export class NfcToolService {
  private readonly api = inject(Api);

  getMo(): Observable<NfcToolMo[]> {
    return this.api.get(`${PATH}/get/mo-building`);
  }

  getRoute(buildingId: NfcToolMo['id']): Observable<NfcToolRoute[]> {
    return this.api.get(`${PATH}/get/route`, { buildingId });
  }

  getLocation(routeId: NfcToolRoute['id']): Observable<Omit<NfcLocation, 'index'>[]> {
    return this.api.get(`${PATH}/get/location`, { routeId });
  }

  nfcRegister(locationId: NfcLocation['id'], nfcTag: string): Observable<NfcRegistrationResult> {
    return this.api.put(`${PATH}/register`, false, { locationId, nfcTag }, { mayBeEmpty: false });
  }

  /** An empty list for a tag that is registered nowhere. */
  routeNfcTag(nfcTag: string): Observable<NfcTagRoute[]> {
    return this.api.get(`${PATH}/route/nfc-tag`, { nfcTag });
  }
}

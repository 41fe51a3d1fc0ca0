import { inject, injectAsync, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { InitDataService } from '../pages/init-data.service';
import { Api } from '../requests/api';

interface Parameter {
  readonly value: string;
}

@Service()
export class AfterLoginService {
  private readonly api = inject(Api);
  private readonly initData = inject(InitDataService);
  private readonly push = injectAsync(() =>
    import('../push/push-notification.service').then((m) => m.PushNotificationService),
  );

  init(): void {
    this.initData.useNativePlugin(async () => (await this.push()).initPush());
  }

  getIndexDBRetryCount(): Observable<Parameter> {
    return this.parameter('CACHED_DB_RETRY_COUNT');
  }

  getIndexDBWOMaxCount(): Observable<Parameter> {
    return this.parameter('MaxUploadWorkOrderThreshold');
  }

  private parameter(code: string): Observable<Parameter> {
    return this.api.get('param', { code }, { background: true });
  }
}

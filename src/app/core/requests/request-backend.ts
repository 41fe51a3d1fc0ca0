import { FetchBackend, type HttpBackend, type HttpRequest, HttpXhrBackend } from '@angular/common/http';
import { inject, Service } from '@angular/core';

/**
 * Sends requests with `fetch`, which can keep an answer out of the web view's cache, but doesn't tell how a body goes out.
 * Where somebody has to hear that it moves, `XMLHttpRequest` sends it.
 */
@Service()
export class RequestBackend implements HttpBackend {
  private readonly fetch = inject(FetchBackend);
  private readonly xhr = inject(HttpXhrBackend);

  handle(request: HttpRequest<unknown>): ReturnType<HttpBackend['handle']> {
    return (request.reportUploadProgress ? this.xhr : this.fetch).handle(request);
  }
}

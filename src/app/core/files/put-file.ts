import { Observable, of, startWith, switchMap } from 'rxjs';
import { NoAnswer } from '../requests/api-error';
import { silence } from '../requests/request-patience';

/**
 * Sends a file to an address of the storage, which gets none of the app's headers. Fails unless the storage says that it
 * has it, and as without a network once nothing has moved for so many milliseconds. With `fetch` nobody would hear of
 * what moves.
 */
export const putFile = (url: string, file: Blob, patience: number): Observable<void> =>
  new Observable<'moved' | 'arrived'>((listener) => {
    const request = new XMLHttpRequest();
    request.upload.onprogress = () => listener.next('moved');
    request.onerror = () => listener.error(new NoAnswer('The storage is out of reach'));
    request.onload = () => {
      const { status } = request;
      if (status < 200 || status >= 300) return listener.error(new Error(`The storage answered ${status}`));
      listener.next('arrived');
      listener.complete();
    };
    request.open('PUT', url);
    request.setRequestHeader('Content-Type', file.type);
    request.send(file);
    return () => request.abort();
  }).pipe(
    startWith('moved'),
    switchMap((sign) => (sign === 'arrived' ? of(undefined) : silence(patience, url))),
  );

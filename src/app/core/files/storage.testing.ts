import { vi } from 'vitest';

/** A file on its way to the storage, whose answer the test gives. */
class Put {
  readonly headers: Record<string, string> = {};
  readonly upload: { onprogress?: () => void } = {};
  url = '';
  file?: Blob;
  status = 0;
  isAborted = false;
  onload?: () => void;
  onerror?: () => void;

  open(_method: 'PUT', url: string): void {
    this.url = url;
  }

  setRequestHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  send(file: Blob): void {
    this.file = file;
  }

  abort(): void {
    this.isAborted = true;
  }

  move(): void {
    this.upload.onprogress?.();
  }

  answer(status = 200): void {
    this.status = status;
    this.onload?.();
  }
}

/** Stands in for the file storage until the globals are as before. In the answer stand all files, in their order. */
export function playStorage(): readonly Put[] {
  const puts: Put[] = [];
  vi.stubGlobal(
    'XMLHttpRequest',
    class extends Put {
      constructor() {
        super();
        puts.push(this);
      }
    },
  );
  return puts;
}

import { computed, inject, Service, signal } from '@angular/core';
import type { Attachment } from '../../core/attachments/attachment';
import { fileTypeOf } from '../../core/attachments/attachment';
import { FileService } from '../../core/files/file.service';
import { FormUploads } from '../../core/files/form-uploads';
import type { InstructionCreateRequest } from './instruction-request';

export interface InstructionAttachment extends Attachment {
  readonly key: string;
  readonly size: number;
  readonly filedata: File;
  readonly status: 'uploading' | 'success' | 'failed';
  /** Files go up one after another; its turn has yet to come. */
  readonly isWaiting?: boolean;
  /** A failed file is being tried again. */
  readonly isRetrying?: boolean;
  /** Its name in the store, once it is there. */
  readonly s3Id?: string;
}

export const MOST_FILES = 10;
const LARGEST = 10 * 1024 * 1024;

export const isTooLarge = ({ size }: InstructionAttachment): boolean => size > LARGEST;

/** The files of an instruction that is being written: each is uploaded while the user goes on. */
@Service()
export class InstructionFiles {
  private readonly files = inject(FileService);
  private readonly uploads = inject(FormUploads);
  private readonly items = signal<readonly InstructionAttachment[]>([]);

  readonly attachmentList = this.items.asReadonly();
  readonly areGoingUp = computed(() =>
    this.items().some(({ status, isRetrying }) => status === 'uploading' || isRetrying),
  );

  add(filedata: File): void {
    const file: InstructionAttachment = {
      key: crypto.randomUUID(),
      filename: filedata.name,
      fileType: fileTypeOf(filedata.name),
      size: filedata.size,
      filedata,
      status: 'uploading',
    };
    this.items.update((items) => [...items, file]);
    this.upload(file);
  }

  retry(key: string): void {
    const file = this.items().find((item) => item.key === key);
    if (!file || file.status !== 'failed' || file.isRetrying) return;
    this.change(key, { isRetrying: true });
    this.upload(file);
  }

  remove(key: string): void {
    this.keep((item) => item.key !== key);
  }

  /** For a fresh draft. */
  clear(): void {
    this.keep(() => false);
  }

  /** The form has been left. If its instruction is being published, all files are there. */
  giveUp(): void {
    this.keep(({ status }) => status === 'success');
  }

  /** For the request, once all are there. */
  sent(): InstructionCreateRequest['documentAttachments'] {
    return this.items().map(({ filename, s3Id = '', size }, displaySeq) => ({
      attachment: { displayName: filename, s3Id, size },
      displaySeq,
    }));
  }

  private keep(isKept: (file: InstructionAttachment) => boolean): void {
    const unneeded = this.items().filter((item) => !isKept(item));
    this.uploads.cancel(unneeded.map(({ key }) => key));
    this.items.update((items) => items.filter(isKept));
  }

  private upload(file: InstructionAttachment): void {
    const { key, filename, filedata } = file;
    if (isTooLarge(file)) return this.change(key, { status: 'failed', isRetrying: false });
    this.change(key, { isWaiting: true });
    const begin = () => {
      this.change(key, { isWaiting: false });
      return this.files.store(filename, filedata);
    };
    this.uploads.add(key, begin, {
      next: (s3Id) => this.change(key, { status: 'success', isRetrying: false, s3Id, content: filedata }),
      error: (error: unknown) => {
        console.error('A file could not be uploaded', error);
        this.change(key, { status: 'failed', isRetrying: false });
      },
    });
  }

  /** Nothing happens for a file that the user has removed meanwhile. */
  private change(key: string, fields: Partial<InstructionAttachment>): void {
    this.items.update((items) => items.map((item) => (item.key === key ? { ...item, ...fields } : item)));
  }
}

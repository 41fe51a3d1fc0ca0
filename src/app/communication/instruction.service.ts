import { Service } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import type { StatusResponse } from './documents/communication-document';
import { instructions } from './documents/document-kind';
import { DocumentService } from './documents/document.service';
import type { AccessControlGroup, InstructionCreateRequest } from './instruction/instruction-request';

/** What managers do with instructions on top of reading them. */
@Service()
export class InstructionService extends DocumentService {
  /** One of the user's, after they had gone on from its form. */
  override readonly published = new Subject<void>();

  constructor() {
    super(instructions, { filter: 'instruction', priority: '' });
  }

  /** Whom the user may address. */
  getUserAccessControlList(): Observable<AccessControlGroup[]> {
    return this.api.get('rbac/accessControl', { action: 'CREATE', documentType: 'instruction' });
  }

  creactDocument(request: InstructionCreateRequest): Observable<StatusResponse<{ id: number }>> {
    return this.api.post('communication/document', request, {}, { mayBeEmpty: false });
  }
}

import { inject, Service } from '@angular/core';
import { InitDataService } from '../core/init-data.service';
import { defaultCond, type DocumentSavedCond } from './document-saved-cond';

@Service()
export class InstructionService {
  savedCond!: DocumentSavedCond;

  constructor() {
    this.initSavedCond();
    inject(InitDataService).userLeft.subscribe(() => this.initSavedCond());
  }

  initSavedCond(): void {
    this.savedCond = defaultCond({ filter: 'instruction', priority: '' });
  }
}

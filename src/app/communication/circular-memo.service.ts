import { Service } from '@angular/core';
import { circularsAndMemos } from './documents/document-kind';
import { DocumentService } from './documents/document.service';

@Service()
export class CircularMemoService extends DocumentService {
  constructor() {
    super(circularsAndMemos, { filter: 'memo,circular' });
  }
}

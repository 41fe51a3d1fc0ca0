import { Component } from '@angular/core';
import { CircularMemoService } from '../circular-memo.service';
import { DocumentService } from '../documents/document.service';
import { DocumentsComponent } from '../documents/documents.component';

@Component({
  selector: 'app-circular-memo',
  imports: [DocumentsComponent],
  template: '<app-documents />',
  providers: [{ provide: DocumentService, useExisting: CircularMemoService }],
})
export class CircularMemoComponent {}

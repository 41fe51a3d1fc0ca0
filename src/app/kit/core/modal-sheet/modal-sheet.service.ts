import { Service } from '@angular/core';

export interface ModalSheet {
  dismiss(): void;
}

/** Every sheet that a living page holds, open or not. */
@Service()
export class ModalSheetService {
  private readonly modalSheets = new Set<ModalSheet>();

  addModalSheet(sheet: ModalSheet): void {
    this.modalSheets.add(sheet);
  }

  removeModalSheet(sheet: ModalSheet): void {
    this.modalSheets.delete(sheet);
  }

  /** Closed sheets are dismissed too, and report it. */
  dismissAll(): void {
    this.modalSheets.forEach((sheet) => sheet.dismiss());
  }
}

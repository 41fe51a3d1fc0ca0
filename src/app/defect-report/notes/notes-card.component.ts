import { Component, type ElementRef, inject, input, output, signal, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { DetailCardComponent } from '../../core/pieces/detail-card.component';
import { PersonComponent } from '../../core/pieces/person.component';
import { type DefectLog, type DefectLogType, duplicateOf } from '../records/defect-records';
import { DefectTexts } from '../records/defect-texts';
import { PhotoTilesComponent } from '../photos/photo-tiles.component';

/** What was noted on the report's way: who did what, with their words and photos. */
@Component({
  selector: 'app-notes-card',
  imports: [CustomButtonComponent, DetailCardComponent, PersonComponent, PhotoTilesComponent, TranslatePipe],
  templateUrl: './notes-card.component.html',
  styleUrls: ['../body/fields.scss', './notes-card.component.scss'],
})
export class NotesCardComponent {
  /** In the order of the notes. */
  private readonly places = viewChildren<ElementRef<HTMLElement>>('place');

  readonly notes = input.required<readonly DefectLog[]>();
  readonly isEditable = input.required<boolean>();
  /** Nothing can be changed for the moment. */
  readonly isLocked = input.required<boolean>();

  /** A note to edit, or none for a new one. */
  readonly updateNote = output<DefectLog | undefined>();
  /** The report that a note names. */
  readonly openReport = output<number>();

  protected readonly texts = inject(DefectTexts);
  protected readonly duplicateOf = duplicateOf;
  /** The note that the user was led to, by its id. */
  protected readonly highlighted = signal<number | undefined>(undefined);

  protected receiverOf({ actionType, user, assignedGroup }: DefectLog): string {
    const hasReceiver = actionType === 'PASS_TO' || actionType === 'ASSIGN_TO';
    return (hasReceiver && (user?.displayName || assignedGroup?.name)) || '';
  }

  /** Leads to the newest note of this kind: a report can be completed or rejected more than once. */
  onScrollNote(action: DefectLogType): void {
    const note = newest(this.notes().filter(({ actionType }) => actionType === action));
    if (!note) return;
    const place = this.places()[this.notes().indexOf(note)].nativeElement;
    place.scrollIntoView({ behavior: 'smooth', block: 'start', inline: 'nearest' });
    this.highlighted.set(note.id);
  }
}

const newest = (notes: readonly DefectLog[]): DefectLog | undefined =>
  notes.toSorted((one, other) => Date.parse(one.createdDate) - Date.parse(other.createdDate)).at(-1);

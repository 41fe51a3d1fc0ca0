import { signal } from '@angular/core';
import { cloneEditorState, type EditorState } from './editor-state';

export type EditorActionType = 'addLine' | 'addText' | 'moveText' | 'rotate' | 'clearAll';

/** One change, kept as copies of the whole state before and after it. */
export class EditorAction {
  readonly snapshotBefore: EditorState;
  readonly snapshotAfter: EditorState;

  constructor(
    before: EditorState,
    after: EditorState,
    readonly doneAt: Date,
    readonly type: EditorActionType,
  ) {
    this.snapshotBefore = cloneEditorState(before);
    this.snapshotAfter = cloneEditorState(after);
  }
}

/** The bounded history behind undo and redo. It shares no layer with the state on the screen. */
export class ActionRecorder {
  private readonly done = signal<readonly EditorAction[]>([]);
  private readonly undone = signal<readonly EditorAction[]>([]);

  /** Oldest first. */
  readonly actions = this.done.asReadonly();
  /** The most recently undone last. */
  readonly revertedActions = this.undone.asReadonly();

  constructor(private readonly maxActionsKept = 5) {}

  record(action: EditorAction): void {
    this.done.update((actions) => [...actions, action].slice(-this.maxActionsKept));
    this.undone.set([]);
  }

  undo(): EditorState | undefined {
    const action = this.done().at(-1);
    if (!action) {
      return undefined;
    }
    this.done.update((actions) => actions.slice(0, -1));
    this.undone.update((actions) => [...actions, action]);
    return cloneEditorState(action.snapshotBefore);
  }

  redo(): EditorState | undefined {
    const action = this.undone().at(-1);
    if (!action) {
      return undefined;
    }
    this.undone.update((actions) => actions.slice(0, -1));
    this.done.update((actions) => [...actions, action]);
    return cloneEditorState(action.snapshotAfter);
  }
}

/*
 * Checks undo and redo by the states they hand back. The helpers play the editor's part: `change`
 * records a step from the current `state` and then moves `state` on, while each stroke is
 * recognised by the x of its single point.
 */
import { ActionRecorder, EditorAction, type EditorActionType } from './action-recorder';
import { type EditorState } from './editor-state';
import { LineLayer } from './line-layer';

const stroke = (x: number) => new LineLayer(1, [{ x, y: 0 }], 'red', 6, new Date(), 0);

describe('ActionRecorder', () => {
  let recorder: ActionRecorder;
  let state: EditorState;

  // The action must be built before `state` is replaced, since it takes the old value as its
  // snapshot before the change.
  const change = (after: EditorState, type: EditorActionType = 'addLine') => {
    recorder.record(new EditorAction(state, after, new Date(), type));
    state = after;
  };
  const addStroke = (x: number) => change({ ...state, layers: [...state.layers, stroke(x)] });
  const positions = ({ layers }: EditorState) => layers.map((layer) => (layer as LineLayer).points[0].x);

  beforeEach(() => {
    recorder = new ActionRecorder(20);
    state = { layers: [], rotationRad: 0 };
  });

  // Of 21 changes the first, from nothing to stroke 1, falls out. Twenty undos therefore end at
  // the state before stroke 2, which still holds stroke 1.
  it('forgets the oldest change beyond its capacity', () => {
    for (let x = 1; x <= 21; x++) addStroke(x);
    for (let i = 0; i < 20; i++) state = recorder.undo() as EditorState;
    expect(positions(state)).toEqual([1]);
    expect(recorder.undo()).toBeUndefined();
    expect(recorder.revertedActions()).toHaveLength(20);
  });

  it('goes back and forward over clearing and turning', () => {
    addStroke(1);
    change({ ...state, rotationRad: -Math.PI / 2 }, 'rotate');
    change({ ...state, layers: [] }, 'clearAll');
    expect(positions(recorder.undo() as EditorState)).toEqual([1]);
    expect(recorder.undo()).toMatchObject({ rotationRad: 0, layers: [{ color: 'red' }] });
    expect(recorder.redo()?.rotationRad).toBe(-Math.PI / 2);
    expect(recorder.redo()?.layers).toEqual([]);
    expect(recorder.redo()).toBeUndefined();
  });

  // Two undos lead from [1, 2, 3] to [1]; recording stroke 4 then empties the list of undone
  // actions.
  it('has nothing to redo after a new change', () => {
    [1, 2, 3].forEach(addStroke);
    recorder.undo();
    state = recorder.undo() as EditorState;
    addStroke(4);
    expect(recorder.redo()).toBeUndefined();
    expect(positions(state)).toEqual([1, 4]);
  });

  // The first 99 is written to the live layer after recording, the second to a state that redo
  // returned. Neither may reach the snapshots, so copies are needed on the way in and on the way
  // out.
  it('shares no layer with the state on the screen', () => {
    addStroke(1);
    (state.layers[0] as LineLayer).points[0].x = 99;
    recorder.undo();
    const restored = recorder.redo() as EditorState;
    expect(positions(restored)).toEqual([1]);
    (restored.layers[0] as LineLayer).points[0].x = 99;
    recorder.undo();
    expect(positions(recorder.redo() as EditorState)).toEqual([1]);
  });
});

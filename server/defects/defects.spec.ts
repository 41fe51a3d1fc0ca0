/*
 * Drives reports through the HTTP paths of a running back end and checks what comes back. One
 * server serves all the tests; before each of them its data are reset, report 1 is laid down as
 * new, and a supervisor signs in. The requests share `token`, so who signed in last is who acts.
 * Steps go through `take`, and `read` then fetches the report afresh to see what they did.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, describe, it } from 'node:test';
import { Control } from '../control-client.ts';
import { type RunningBackEnd, startBackEnd } from '../start.ts';
import type { Role } from '../users/accounts.ts';
import { changeWorkOrder } from '../work-orders/door.ts';
import type { Defect, DefectLog } from './defects.ts';
import { makeDefect } from './make-defects.ts';

/**
 * What reading a single report adds to the stored fields: the steps open to this user, and the
 * names and counts behind the ids.
 */
interface Sent extends Defect {
  availableActions: string[];
  duplicatedDefectCount: number;
  workOrder?: { workOrderNo: string; status: string; followUpByName: string };
  assignedGroup?: { name: string };
}

describe('defect reports', () => {
  let server: RunningBackEnd;
  let control: Control;
  let token: string;

  before(async () => {
    server = await startBackEnd({});
    control = new Control(server.url);
  });
  beforeEach(async () => {
    await control.reset();
    await control.replace('defects', [makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' })]);
    await signIn('supervisor');
  });
  after(() => server.close());

  async function signIn(role: Role): Promise<void> {
    token = (await control.signIn(role)).access_token;
  }

  // A body makes it a POST, none a GET. The HTTP status is not looked at, so a refusal comes back
  // as its parsed body, not as an exception.
  async function ask<T>(path: string, body?: object): Promise<T> {
    const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
    const init = body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers };
    const answer = await fetch(`${server.url}/brellin-workplace-app-api/defect/${path}`, init);
    return (await answer.json()) as T;
  }

  const read = (id = 1) => ask<Sent>(String(id));
  // Acts on report 1 and gives one word to compare: the code of a refusal if there is one, else
  // the status of the answer.
  const take = async (step: string, body: object) => {
    const { code, status } = await ask<{ code?: string; status?: string }>(`1/${step}`, body);
    return code ?? status;
  };

  it('go from new to closed, and offer at each stage what can follow', async () => {
    const defectLog = { content: 'Still dark', defectAttachments: [] };
    // Each row has a step with its body, then the status and the actions expected once it is done.
    const steps: [step: string, body: object, status: string, actions: string[]][] = [
      [
        'approve',
        { convertToWorkOrder: true, tradeCode: 'E', followUpBy: 1002 },
        'I',
        ['COMPLETE', 'UPDATE'],
      ],
      ['complete', { completionCode: 'R' }, 'CP', ['REJECT', 'CLOSE', 'UPDATE']],
      ['reject', { defectLog }, 'I', ['COMPLETE', 'UPDATE']],
      ['passTo', { assignedGroupId: 10 }, 'I', ['COMPLETE', 'UPDATE']],
      ['complete', { completionCode: 'O', completionDesc: 'New lamps' }, 'CP', ['REJECT', 'CLOSE', 'UPDATE']],
      ['close', {}, 'CL', []],
    ];
    // They come last because the actions are sent in the order of the table in life-cycle.ts.
    const always = ['READ_LOG', 'READ_DEFECT_EDIT_HIST'];
    assert.deepEqual((await read()).availableActions, ['CANCEL', 'APPROVE', 'UPDATE', ...always]);
    // The row's index serves as the version to send: row 0 goes out with version 0 and must leave
    // the report at 1. Approving raises it by one too, though it logs two entries.
    for (const [version, [step, body, status, actions]] of steps.entries()) {
      assert.equal(await take(step, { ...body, version }), 'SUCCESS', step);
      const defect = await read();
      assert.deepEqual([defect.status, defect.version], [status, version + 1], step);
      assert.deepEqual(defect.availableActions, [...actions, ...always], step);
    }

    const { workOrder, workOrderId = 0, assignedGroup, followUpBy, defectLogs } = await read();
    assert.deepEqual([workOrder?.status, workOrder?.followUpByName], ['A', 'Winnie Lau']);
    // Group 10 is the first team of site 1. Passing the report to it takes away the person who
    // followed it up.
    assert.deepEqual([assignedGroup?.name, followUpBy], ['HVC Technical Team', undefined]);
    const stepsOf = (logs: DefectLog[]) => logs.map(({ actionType }) => actionType);
    assert.deepEqual(stepsOf(await ask('defectLog/getDefectLogsByDefectId?defectId=1')), [
      'APPROVED',
      'ASSIGN_TO',
      'COMPLETED',
      'REJECTED',
      'PASS_TO',
      'COMPLETED',
      'CLOSED',
    ]);
    // Where nobody has said anything, there is no note.
    assert.deepEqual(stepsOf(defectLogs), ['ASSIGN_TO', 'REJECTED', 'PASS_TO', 'COMPLETED']);

    // The report is closed by now, yet reading it still shows the present state of its work order.
    await changeWorkOrder(control, workOrderId, { ovkstatus: 'COMPLETED' });
    assert.equal((await read()).workOrder?.status, 'P');
  });

  it('refuse an old version, a step of another stage, and who has no right', async () => {
    const cancel = { cancellationCode: 'N', version: 0 };
    // Version 0 is the right one here, so it is the stage that refuses: a new report cannot be
    // closed. The next call is the reverse, a possible step with a wrong version.
    assert.equal(await take('close', { version: 0 }), '30011');
    assert.equal(await take('cancel', { ...cancel, version: 3 }), '30010');
    await signIn('technician');
    assert.equal(await take('cancel', cancel), '10002');
    const seen = await read();
    // None of the three attempts has left a trace, and a technician is offered no more than the
    // log.
    assert.deepEqual([seen.status, seen.version, seen.availableActions], ['N', 0, ['READ_LOG']]);
  });

  it('move within a site; at another site they are reported anew', async () => {
    assert.equal(
      await take('location', { buildingFloorId: 10204, locationDesc: 'Pantry', version: 0 }),
      'SUCCESS',
    );
    const moved = await read();
    assert.deepEqual([moved.status, moved.buildingFloor.building.name], ['N', 'Tower 2']);

    // The first move raised the version to 1. Floor 20101 lies at another site, so report 1 is
    // cancelled and keeps its old place, while a new report with the next id, 2, starts at version
    // 0.
    assert.equal(await take('location', { buildingFloorId: 20101, locationDesc: '', version: 1 }), 'SUCCESS');
    const [cancelled, anew] = [await read(1), await read(2)];
    assert.deepEqual([cancelled.status, cancelled.buildingFloor.building.siteCode], ['CA', 'HVC']);
    assert.deepEqual([anew.status, anew.version, anew.siteName], ['N', 0, 'Kestrel Trade Plaza']);
  });

  it('know what they repeat', async () => {
    const other = { reportTime: '2027-01-04T02:00:00.000Z', status: 'I' } as const;
    // Reports 2 and 3 differ in their type alone, so the type is what keeps 3 from counting as a
    // repeat of 1.
    await control.replace('defects', [
      makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' }),
      makeDefect({ id: 2, ...other }),
      makeDefect({ id: 3, ...other, defectType: 'DEFECT_TYPE_NON_SAFETY.CW' }),
    ]);
    const related = async (id: number) =>
      (await ask<Defect[]>(`${id}/duplicatedDefects`)).map((defect) => defect.id);
    assert.deepEqual(
      [(await read()).duplicatedDefectCount, await related(1), await related(2)],
      [1, [2], []],
    );
    // Naming report 2 as the one repeated links the two both ways: from now on 2 lists 1 as well.
    await take('cancel', { cancellationCode: 'D', duplicatedId: 2, version: 0 });
    assert.deepEqual([await related(1), await related(2)], [[2], [1]]);
    const { duplicatedId, duplicatedDefectNo } = (await read()).defectLogs[0];
    assert.deepEqual([duplicatedId, duplicatedDefectNo], [2, '270002']);
  });

  it('take notes without a new version', async () => {
    const note = { defectId: 1, content: 'Lamps ordered', logDateTime: '2027-01-04T03:00:00.000Z' };
    // The first POST makes the note and answers with its id; the second, to that id, replaces the
    // text, so one note is left and not two.
    const { data } = await ask<{ data: { id: number } }>('defectLog', note);
    await ask(`defectLog/${data.id}`, { ...note, content: 'Lamps have come' });
    const { version, defectLogs } = await read();
    assert.deepEqual([version, defectLogs.map(({ content }) => content)], [0, ['Lamps have come']]);
    // One character more than a note may have.
    assert.equal(
      (await ask<{ code: string }>('defectLog', { ...note, content: 'x'.repeat(121) })).code,
      '40001',
    );
  });
});

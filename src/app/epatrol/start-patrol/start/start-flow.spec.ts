import { TestBed } from '@angular/core/testing';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../../core/session/session.testing';
import { EpatrolService } from '../../epatrol.service';
import { PatrolStore } from '../../patrol-store';
import { PatrolRoutes } from '../scheduled/patrol-routes';
import type { StartableRoute } from '../scheduled/todays-runs';
import { StartFlowComponent } from './start-flow.component';

describe('StartFlowComponent', () => {
  it('says so when the device can’t be read, and holds back no newer patrol data for that start', async () => {
    setUpCore([PatrolRoutes]);
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(TestBed.inject(PatrolStore), 'get').mockRejectedValue(new Error('The database is gone'));
    const told = vi.spyOn(TestBed.inject(CustomDialogService), 'showSnackbar').mockReturnValue();
    const flow = TestBed.createComponent(StartFlowComponent).componentInstance;
    await flow.begin({ id: 1 } as StartableRoute);
    expect(TestBed.inject(EpatrolService).isOpenStartRoute).toBe(false);
    expect(told).toHaveBeenCalledOnce();
  });
});

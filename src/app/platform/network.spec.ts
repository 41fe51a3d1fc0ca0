import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { Network } from './network';
import { Runtime } from './runtime';

vi.mock('@capacitor/network', () => ({
  Network: {
    addListener: async () => ({ remove: async () => undefined }),
    getStatus: async () => ({ connected: true }),
  },
}));

it('tells of a connection that came while the app was starting', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  TestBed.configureTestingModule({ providers: [{ provide: Runtime, useValue: { native: true } }] });
  const network = TestBed.inject(Network);
  expect(network.online()).toBe(false);
  expect(await firstValueFrom(network.changes)).toBe(true);
  expect(network.online()).toBe(true);
  vi.restoreAllMocks();
});

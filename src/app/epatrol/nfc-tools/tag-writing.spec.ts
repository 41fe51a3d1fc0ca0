import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER, Subscription } from 'rxjs';
import { vi } from 'vitest';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { type CordovaPlugins, cordovaPlugins } from '../../platform/cordova';
import { Nfc, type NfcTagEvent } from '../../platform/nfc';
import { Runtime } from '../../platform/runtime';
import { installCordovaPlugins } from '../../platform/simulated/cordova-plugins';
import type { NfcLocation, NfcRegistrationResult } from './nfc-tool-records';
import { RouteLocations } from './route-locations';
import { TagWriting } from './tag-writing';

const LOBBY: NfcLocation = {
  id: 7,
  location: 'Lobby',
  patrolBuildingLocation: { building: { code: 'T1' } },
  nfcTags: null,
  index: 1,
};
const STAIRS: NfcLocation = { ...LOBBY, id: 8, location: 'Stairs', index: 2 };
const OURS = '04aa01';
const OTHER = '04bb02';

/** Nothing else runs on a phone here: other plugins would stay without one for the tests that follow. */
const nfcOfPhone = () =>
  Injector.create({
    providers: [
      { provide: Nfc, useClass: Nfc, deps: [] },
      { provide: Runtime, useValue: { system: 'android', native: true } },
      { provide: AppLifecycle, useValue: { resumed: NEVER } },
    ],
  }).get(Nfc);

describe('TagWriting', () => {
  let touches: Subscription;
  beforeEach(() => (touches = new Subscription()));
  afterEach(() => touches.unsubscribe());

  const setUp = async () => {
    const core = setUpCore([{ provide: Nfc, useFactory: nfcOfPhone }, RouteLocations, TagWriting]);
    core.signIn();
    const phone = installCordovaPlugins('android');
    const plugin = (window as unknown as CordovaPlugins).NfcPlugin;
    const nfc = TestBed.inject(Nfc);
    const writing = TestBed.inject(TagWriting);
    const locations = TestBed.inject(RouteLocations);
    locations.selectLocationList.set([LOBBY, STAIRS]);
    locations.selectLocationData.set(LOBBY);
    const snackbar = vi.spyOn(TestBed.inject(CustomDialogService), 'showSnackbar').mockReturnValue();
    const sent = vi.spyOn(plugin, 'transceive');
    let writes: Promise<void>[] = [];
    const write = (isNdefTag: boolean) => (event: NfcTagEvent) =>
      void writes.push(writing.writeNdefMeth(event, locations.selectLocationData()!, isNdefTag));
    touches.add(nfc.tagFound.subscribe(write(true)));
    touches.add(nfc.blankTagFound.subscribe(write(false)));
    // By then the phone reports them.
    await cordovaPlugins();

    return {
      ...core,
      phone,
      plugin,
      writing,
      locations,
      sent,
      said: () => snackbar.mock.lastCall?.[0],
      settled: async () => {
        await Promise.all(writes);
        writes = [];
      },
      register: async (answer: NfcRegistrationResult) => {
        const request = await core.asked('/register');
        request.flush(answer);
        return request.request.params.toString();
      },
    };
  };

  it('writes a blank tag, locks it and registers it where it was touched, whatever is shown by then', async () => {
    const { phone, writing, locations, sent, register, settled, said } = await setUp();
    phone.touchTag(OURS, { blank: true });
    await vi.waitFor(() => expect(sent).toHaveBeenCalled());
    locations.selectLocationData.set(STAIRS);
    expect(await register({ status: 'SUCCESS' })).toBe(`locationId=7&nfcTag=${OURS}`);
    await settled();

    expect(sent.mock.calls).toEqual([['A2 02 00 00 FF FF 00 00']]);
    expect(phone.pagesOf(OURS)[2]).toMatch(/ffff$/);
    expect(said()).toBe('NFC_TOOLS.NFC_WRITTEN');
    expect(writing.successfullyWrite()).toBe(false);
    expect(locations.selectLocationList().map(({ nfcTags }) => !!nfcTags)).toEqual([true, false]);
  });

  it('finishes a tag that left before its lock, and never writes on it again', async () => {
    const { phone, plugin, writing, sent, register, settled, said } = await setUp();
    const written = vi.spyOn(plugin, 'write');
    phone.touchTag(OURS, { blank: true, leavesAfter: 1 });
    await settled();
    expect(said()).toBe('NFC_TOOLS.NFC_WRITTEN_FAILED');
    expect(phone.pagesOf(OURS)[2]).toMatch(/0000$/);

    phone.touchTag(OURS, {});
    await register({ status: 'SUCCESS' });
    await settled();
    expect(written).toHaveBeenCalledOnce();
    expect(sent.mock.calls.flat()).toEqual([
      '30 09 00 00',
      '30 0D 00 00',
      '30 02 00 00',
      'A2 02 00 00 FF FF 00 00',
    ]);
    expect(writing.successfullyWrite()).toBe(true);

    // The failure of a second tag doesn't stand beside the success of the first.
    phone.touchTag(OTHER, { blank: true, leavesAfter: 1 });
    await settled();
    expect(writing.successfullyWrite()).toBe(false);
  });

  it('never locks another tag that comes before the lock', async () => {
    const { phone, plugin, server, sent, settled, said } = await setUp();
    vi.spyOn(plugin, 'write').mockImplementation((_message, done) => {
      phone.touchTag(OTHER, { blank: true });
      done();
    });
    phone.touchTag(OURS, { blank: true });
    await settled();
    expect(sent).not.toHaveBeenCalled();
    expect(said()).toBe('NFC_TOOLS.NFC_WRITTEN_FAILED');
    server.expectNone(() => true);
  });

  it('leaves a foreign tag alone', async () => {
    const { phone, server, sent, settled, said } = await setUp();
    phone.touchTag(OURS, { opens: 'com.example.other' });
    await settled();
    expect(sent.mock.calls.flat()).not.toContain('A2 02 00 00 FF FF 00 00');
    expect(said()).toBe('NFC_TOOLS.NFC_IS_AVAILABLE');
    server.expectNone(() => true);
  });

  it('takes no other tag until the user has read that this one belongs elsewhere', async () => {
    const { phone, writing, sent, register, settled } = await setUp();
    phone.touchTag(OURS, {});
    await vi.waitFor(() => expect(sent).toHaveBeenCalledTimes(3));
    phone.touchTag(OTHER, {});
    const elsewhere = { locationName: 'Roof', routeName: 'Night', firstBuildCode: 'T1', lastBuildCode: 'T2' };
    await register({ status: 'FAILED', data: [elsewhere] });
    await settled();
    expect(writing.nfcRegisteredData()).toEqual([elsewhere]);
    phone.touchTag(OTHER, {});
    await settled();
    expect(sent).toHaveBeenCalledTimes(3);

    writing.closeDialog();
    phone.touchTag(OTHER, {});
    expect(await register({ status: 'FAILED' })).toContain(OTHER);
    await settled();
  });

  it('touches no tag without a network', async () => {
    const { phone, sent, setOnline, settled } = await setUp();
    setOnline(false);
    phone.touchTag(OURS, {});
    await settled();
    expect(sent).not.toHaveBeenCalled();
    expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(true);
  });
});

/*
 * Plays a buyer's actions on the address sheet with a map against a fake map service, and checks
 * what is shown, asked and saved. Geocoding requests collect in questions and stay open until a
 * test answers them, in whatever order it likes; that is how late, empty and absent answers are
 * staged. The open function builds the sheet, waits until the map has been centred and returns the
 * spies and the buyer's gestures. Tests wait for a question before answering it, because an answer
 * to one that hasn't been asked is silently skipped by the optional call.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER } from 'rxjs';
import { PATIENCE } from '../../../testing/patience';
import { AlertService } from '../../core/alert/alert.service';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { NewAddressService } from '../../ordering/addresses/new-address.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { MapsDevice } from '../../platform/maps/maps-device';
import type { GeocodeAnswer, Pair } from '../../platform/maps/ymaps';
import { PlatformService } from '../../platform/platform.service';
import { DeliveryAddressMapAddModal } from './delivery-address-map-add.modal';
import { DeliveryZonesMapService } from './delivery-zones-map.service';

const HOME = { latitude: 59.93, longitude: 30.34 };

/**
 * An answer with one house. Its place and street are the same whatever was asked, so the tests
 * tell answers apart by the premise number.
 */
function found(premise: string): GeocodeAnswer {
  return {
    metaData: { geocoder: { request: '' } },
    geoObjects: {
      get: () => ({
        geometry: { getCoordinates: () => [59.95, 30.3] },
        getAddressLine: () => `Россия, Ленинградская область, Заречный, Садовая улица, ${premise}`,
        getLocalities: () => ['Заречный'],
        getThoroughfare: () => 'Садовая улица',
        getPremiseNumber: () => premise,
      }),
    },
  };
}

/** The sheet with its map; geocoding answers when the test says so. */
async function open(
  save = vi.fn(async (_address: object): Promise<void> => undefined),
  { start = HOME as typeof HOME | null, cafes = [] as object[] } = {},
) {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  const questions: { what: unknown; answer: (answer: GeocodeAnswer) => void }[] = [];
  // A null start stands for a phone that hasn't found its place yet; a test reports the place
  // later with next.
  const position = new BehaviorSubject(start);
  const setCenter = vi.fn();
  let center: Pair = [59.93, 30.34];
  let endMove = () => {};
  class Map {
    geoObjects = { add: () => {}, remove: () => {} };
    container = { fitToViewport: () => {} };
    /**
     * The event name is ignored: the listener added last becomes endMove, which moveTo calls.
     */
    events = { add: (_: string, listener: () => void) => (endMove = listener) };
    getCenter = () => center;
    setCenter = setCenter;
    destroy = () => {};
  }
  const ymaps = {
    Map,
    Placemark: class {},
    // The promise's own resolver is stored beside the question, so nothing is answered until a
    // test calls it.
    geocode: (what: unknown) => new Promise<GeocodeAnswer>((answer) => questions.push({ what, answer })),
    suggest: async () => [{ value: 'Садовая 5' }],
  };
  const error = vi.fn(async (_error: unknown) => true as const);
  // Declines unless a test overrides it, so an address that needs the buyer's consent isn't saved
  // by default.
  const confirm = vi.fn(async () => false);
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(AlertService, { error, confirm }),
      provide(GeolocationService, { position, requestPosition: async () => undefined }),
      provide(NewAddressService, { save }),
      provide(ShopSettingsStore, { is_send_city_name_if_street_is_missing: () => false }),
      provide(KeyboardDevice, { willShow: NEVER, willHide: NEVER, hide: async () => undefined }),
      provide(MapsDevice, { load: async () => ymaps }),
      provide(PlatformService, { width: 390, height: 844 }),
      provide(DeliveryZonesMapService, { draw: async () => cafes }),
    ],
  });
  const fixture = TestBed.createComponent(DeliveryAddressMapAddModal);
  const dismiss = vi.fn(async () => true);
  Object.assign(fixture.componentInstance, { modal: { dismiss } });
  fixture.autoDetectChanges();
  // Moves made by a test must come after the sheet's own first centring, or that could overrule
  // them.
  await vi.waitFor(() => expect(setCenter).toHaveBeenCalled(), PATIENCE);
  const host = fixture.nativeElement as HTMLElement;
  const type = (value: string) =>
    host.querySelector('ion-textarea')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
  return {
    questions,
    position,
    setCenter,
    save,
    error,
    confirm,
    dismiss,
    address: () => host.querySelector('ion-textarea')?.value,
    moveTo: (place: Pair) => {
      center = place;
      endMove();
    },
    // Shifts the middle without reporting the end of the move, like a map that is still gliding.
    flickTo: (place: Pair) => (center = place),
    tapSave: () => host.querySelector<HTMLElement>('app-footer-button ion-button')?.click(),
    type,
    // The option is rendered only after the suggestions arrive. Until then the click throws on
    // null, and waitFor tries again.
    pick: async () => {
      type('сад');
      await vi.waitFor(() => host.querySelector<HTMLElement>('[role=option]')!.click(), PATIENCE);
    },
  };
}

it('shows the house under the pin, whichever answer comes last', async () => {
  const { questions, address, moveTo } = await open();
  moveTo([59.91, 30.31]);
  moveTo([59.92, 30.32]);
  await vi.waitFor(() => expect(questions).toHaveLength(2), PATIENCE);
  // The newer question is answered first, so the answer for house 1 arrives when it is already out
  // of date.
  questions[1]?.answer(found('2'));
  await vi.waitFor(() => expect(address()).toContain('улица, 2'), PATIENCE);
  questions[0]?.answer(found('1'));
  // Here nothing should change, so there is no condition to wait for; the pause gives a wrong
  // update time to show itself.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(address()).toContain('улица, 2');
});

it('leaves a picked address alone when the phone finds its place late', async () => {
  const { questions, position, setCenter, pick } = await open();
  await pick();
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  questions[0]?.answer(found('5'));
  // The map goes to the place of the house found, which also proves that the pick is complete
  // before the phone reports its position.
  await vi.waitFor(() => expect(setCenter).toHaveBeenLastCalledWith([59.95, 30.3], 16), PATIENCE);
  position.next({ latitude: 59.8, longitude: 30.2 });
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(setCenter).toHaveBeenLastCalledWith([59.95, 30.3], 16);
});

it('keeps a picked address in whose place the map knows no house, until the pin moves on', async () => {
  const { questions, address, moveTo, pick } = await open();
  const nothing = { geoObjects: { get: () => undefined } } as unknown as GeocodeAnswer;
  await pick();
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  questions[0]?.answer(found('5'));
  await vi.waitFor(() => expect(address()).toContain('улица, 5'), PATIENCE);
  // The map counts its middle anew.
  moveTo([59.95000000000002, 30.299999999999994]);
  await vi.waitFor(() => expect(questions).toHaveLength(2), PATIENCE);
  questions[1]?.answer(nothing);
  await new Promise((resolve) => setTimeout(resolve, 20));
  // The pin differs from the picked house only by rounding, so an empty answer there must not wipe
  // the address.
  expect(address()).toContain('улица, 5');
  // This is a real move, from 59.95 to 59.96, so now an empty answer has to clear the line.
  moveTo([59.96, 30.3]);
  await vi.waitFor(() => expect(questions).toHaveLength(3), PATIENCE);
  questions[2]?.answer(nothing);
  await vi.waitFor(() => expect(address()).toBe(''), PATIENCE);
});

it('saves once, and names the region where the town alone isn’t enough', async () => {
  // Thrown for the bare town name only; a city in any other form is accepted.
  const refusal = { error_description: 'Не удалось определить координаты по указанному адресу' };
  const save = vi.fn(async (address: object) => {
    if ((address as { city: string }).city === 'Заречный') {
      throw refusal;
    }
  });
  const { questions, address, moveTo, tapSave, dismiss, error } = await open(save);
  // The form is still empty, so the tap must end in the message about required parts.
  tapSave();
  await vi.waitFor(
    () => expect(error).toHaveBeenCalledWith(expect.stringContaining('обязательными')),
    PATIENCE,
  );
  expect(save).not.toHaveBeenCalled();

  moveTo([59.91, 30.31]);
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  // The premise number is to be split: 12к3с2 gives house 12, bld 3 and str 2, as the last
  // expectation shows.
  questions[0]?.answer(found('12к3с2'));
  await vi.waitFor(() => expect(address()).toContain('12к3с2'), PATIENCE);
  tapSave();
  tapSave();
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalledWith(true), PATIENCE);
  // One call with the bare town, which is refused, and one with the region. A second run started
  // by the double tap would add to these.
  expect(save.mock.calls).toHaveLength(2);
  expect(save.mock.lastCall?.[0]).toMatchObject({
    city: 'Россия, Ленинградская область,  Заречный',
    street: 'Садовая улица',
    house: '12',
    bld: '3',
    str: '2',
  });
});

it('goes to the buyer when the phone finds him late', async () => {
  const cafe = { id: 1, latitude: 59.9, longitude: 30.3 };
  // With no position, the map starts at the cafe with zoom 10; once the buyer's place is known it
  // moves there with zoom 15.
  const { position, setCenter } = await open(undefined, { start: null, cafes: [cafe] });
  expect(setCenter).toHaveBeenLastCalledWith([59.9, 30.3], 10);
  position.next(HOME);
  await vi.waitFor(() => expect(setCenter).toHaveBeenLastCalledWith([59.93, 30.34], 15), PATIENCE);
});

it('saves the address that was typed, not the house under the pin', async () => {
  const { questions, address, moveTo, type, tapSave, save } = await open();
  moveTo([59.91, 30.31]);
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  questions[0]?.answer(found('1'));
  await vi.waitFor(() => expect(address()).toContain('улица, 1'), PATIENCE);
  // Typed without picking a suggestion, so the form still holds the parts of house 1 when the
  // button is tapped.
  type('Садовая 5');
  tapSave();
  // The question must carry the typed text, not the pin's coordinates. As confirm declines by
  // default, the save that follows also shows that this match needed no consent.
  await vi.waitFor(() => expect(questions[1]?.what).toBe('Садовая 5'), PATIENCE);
  questions[1]?.answer(found('5'));
  await vi.waitFor(
    () => expect(save).toHaveBeenCalledWith(expect.objectContaining({ house: '5' })),
    PATIENCE,
  );
});

it('saves the house where the pin came to rest, though the button was tapped before', async () => {
  const { questions, address, flickTo, moveTo, tapSave, save } = await open();
  // Counts before moving, so it waits for exactly the question that this move raises.
  const ask = async (place: Pair) => {
    const asked = questions.length + 1;
    moveTo(place);
    await vi.waitFor(() => expect(questions).toHaveLength(asked), PATIENCE);
  };
  await ask([59.91, 30.31]);
  questions[0]?.answer(found('1'));
  await vi.waitFor(() => expect(address()).toContain('улица, 1'), PATIENCE);
  // The map has left house 1 but hasn't reported its rest. A save at this moment would store the
  // house that the pin has left.
  flickTo([59.915, 30.315]);
  tapSave();
  await ask([59.92, 30.32]);
  await new Promise((resolve) => setTimeout(resolve, 100));
  await ask([59.93, 30.33]);
  // House 2 answers a question that a newer one has replaced. The pending save has to go on
  // waiting for house 3.
  questions[1]?.answer(found('2'));
  await new Promise((resolve) => setTimeout(resolve, 20));
  questions[2]?.answer(found('3'));
  await vi.waitFor(
    () => expect(save).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ house: '3' })),
    PATIENCE,
  );
});

it('saves the address that the buyer has agreed to, whatever the map finds behind the question', async () => {
  const { questions, type, moveTo, address, tapSave, save, confirm } = await open();
  let agree = (_: boolean) => {};
  // Holds the buyer's decision open, so that the map can move while the dialog is up; agree ends
  // it.
  confirm.mockImplementationOnce(() => new Promise((resolve) => (agree = resolve)));
  type('Заречный 5');
  tapSave();
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  questions[0]?.answer(found('5'));
  await vi.waitFor(() => expect(confirm).toHaveBeenCalled(), PATIENCE);
  moveTo([59.95, 30.3]);
  await vi.waitFor(() => expect(questions).toHaveLength(2), PATIENCE);
  // The form behind the dialog now holds house 7, but the buyer was asked about house 5, and that
  // is the one to be saved.
  questions[1]?.answer(found('7'));
  await vi.waitFor(() => expect(address()).toContain('улица, 7'), PATIENCE);
  agree(true);
  await vi.waitFor(
    () => expect(save).toHaveBeenCalledWith(expect.objectContaining({ house: '5' })),
    PATIENCE,
  );
});

it('asks before it saves another address than the typed one', async () => {
  const { questions, type, tapSave, save, confirm } = await open();
  // The map answers with Садовая улица in Заречный, a street that the typed line doesn't name, so
  // the buyer has to be asked.
  type('Заречный 5');
  tapSave();
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  questions[0]?.answer(found('5'));
  await vi.waitFor(() => expect(confirm).toHaveBeenCalled(), PATIENCE);
  expect(save).not.toHaveBeenCalled();
});

it('keeps an address that the map doesn’t know, and says so', async () => {
  const { questions, address, type, tapSave, save, error } = await open();
  type('Садовая, во дворе');
  tapSave();
  // First in the city, then everywhere.
  for (const asked of [1, 2]) {
    await vi.waitFor(() => expect(questions).toHaveLength(asked), PATIENCE);
    // The newest question is the one just awaited. Only when the first gets a null house is the
    // second asked, so the loop can't answer both at once.
    questions.at(-1)?.answer({ ...found(''), geoObjects: { get: () => null } });
  }
  await vi.waitFor(
    () => expect(error).toHaveBeenCalledWith(expect.stringContaining('Не удалось найти')),
    PATIENCE,
  );
  // The typed text stays in its line, where the buyer can correct it.
  expect(address()).toBe('Садовая, во дворе');
  expect(save).not.toHaveBeenCalled();
});

it('gives up on a silent map service, says so, and asks again next time', async () => {
  const { questions, address, moveTo, type, tapSave, save, error } = await open();
  moveTo([59.91, 30.31]);
  await vi.waitFor(() => expect(questions).toHaveLength(1), PATIENCE);
  questions[0]?.answer(found('1'));
  await vi.waitFor(() => expect(address()).toContain('улица, 1'), PATIENCE);

  const silence = expect.stringContaining('не отвечает');
  // From here on the clock moves only by hand, so the long silences take no real time. Real timers
  // return even if an expectation fails.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  moveTo([59.92, 30.32]);
  tapSave();
  // Matches PATIENCE_MS in the address finder: with less, the question would still be open and no
  // alert shown.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(error).toHaveBeenCalledExactlyOnceWith(silence);

  // The form still holds the first house, and the pin stands at another.
  tapSave();
  await vi.advanceTimersByTimeAsync(10_000);
  // The third entry repeats the second: another tap asks about the pin's place again instead of
  // saving the house left in the form.
  expect(questions.map(({ what }) => what)).toEqual([
    [59.91, 30.31],
    [59.92, 30.32],
    [59.92, 30.32],
  ]);

  type('Садовая 5');
  tapSave();
  // One such wait is enough for the third alert. Silence isn't taken for an unknown address, which
  // would lead to a second search with a wait of its own.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(error.mock.calls).toEqual([[silence], [silence], [silence]]);
  expect(save).not.toHaveBeenCalled();
});

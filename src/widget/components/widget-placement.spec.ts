/*
 * Checks the placement arithmetic with plain numbers and no DOM: where a page lands in a
 * phone-sized window, and how far a field must move to be seen.
 */
import { placeInWindow, shiftIntoView } from './widget-placement';

const AROUND = { top: 20, right: 20, bottom: 20, left: 20 };
const PHONE = { width: 360, height: 640 };

it.each([
  // A page that fits keeps its size; one that doesn't shrinks with its margins.
  ['center', 'center', { width: 200, height: 100 }, { left: 80, top: 270, scale: 1 }],
  ['top', 'left', { width: 200, height: 100 }, { left: 20, top: 20, scale: 1 }],
  ['bottom', 'right', { width: 200, height: 100 }, { left: 140, top: 520, scale: 1 }],
  ['top', 'left', { width: 680, height: 100 }, { left: 10, top: 10, scale: 0.5 }],
  ['center', 'center', { width: 680, height: 1240 }, { left: 10, top: 10, scale: 0.5 }],
] as const)('a page %s %s of %j lies at %j', (vertical, horizontal, size, place) => {
  // `distance` is taken out because `toEqual` would reject the extra key; it is checked separately
  // below.
  const { distance, ...placed } = placeInWindow(
    size,
    { margins: AROUND, position: { vertical, horizontal } },
    PHONE,
  );
  expect(placed).toEqual(place);
  // One step further in any direction, and it has left the window.
  expect(placed.left - distance.left * placed.scale).toBeCloseTo(-size.width * placed.scale);
  // Distances are in unscaled pixels, hence the multiplication; dividing and multiplying by the
  // scale may round, hence `toBeCloseTo`.
  expect(placed.top + distance.bottom * placed.scale).toBeCloseTo(PHONE.height);
});

// With 16 pixels of air, a view 300 high leaves 16 to 284: a bottom at 450 gives -166, a top at
// -40 gives 56.
it.each([
  ['in sight', { top: 100, bottom: 150 }, 0],
  ['under the keyboard', { top: 400, bottom: 450 }, -166],
  ['above the screen', { top: -40, bottom: 10 }, 56],
])('a field %s moves by %d', (_where, field, shift) => {
  expect(shiftIntoView(field, { top: 0, width: 360, height: 300 })).toBe(shift);
});

/*
 * Checks that `set` rejects when the browser silently drops a write, and that the earlier value
 * survives.
 */
import { PreferencesDevice } from './preferences-device';

it('tells when a browser takes a value and does not keep it', async () => {
  const device = new PreferencesDevice();
  await device.set('cart', 'tea');
  // From here `setItem` does nothing, so reading back finds 'tea' where 'cake' was written.
  const deaf = vi.spyOn(Storage.prototype, 'setItem').mockReturnValue();
  await expect(device.set('cart', 'cake')).rejects.toThrow();
  deaf.mockRestore();
  expect(await device.get('cart')).toBe('tea');
  await device.remove('cart');
});

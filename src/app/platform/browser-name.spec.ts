/*
 * Feeds whole user agent texts to browserOf and compares the name and version it picks.
 */
import { browserOf } from './browser-name';

const ANDROID = 'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko)';
/**
 * Already holds the engine version 605.1.15, which the row without a Version/ part falls back to.
 */
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X) AppleWebKit/605.1.15';

it.each([
  [`${ANDROID} Version/4.0 Chrome/120.0.1 Mobile Safari/537.36`, 'Chrome', '120.0.1'],
  [`${ANDROID} Chrome/118.0 YaBrowser/23.11.1 Mobile Safari/537.36`, 'Yandex', '23.11.1'],
  [`${IPHONE} (KHTML, like Gecko) Version/17.2 Mobile/15E148 Safari/604.1`, 'Safari', '17.2'],
  [`${IPHONE} (KHTML, like Gecko) Mobile/15E148`, 'Safari', '605.1.15'],
  ['curl/8', '', ''],
])('%s', (userAgent, name, version) => {
  expect(browserOf(userAgent)).toEqual({ name, version });
});

import type { Page } from '@playwright/test';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

const program = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm');

/** What the till's scanner reads off the phone's screen: the text of each code by its kind. */
export async function scan(page: Page): Promise<Record<string, string>> {
  const { buffer } = await readFile(program);
  prepareZXingModule({ overrides: { wasmBinary: buffer } });
  const codes = await readBarcodes(await page.screenshot(), { formats: ['QRCode', 'EAN13'] });
  return Object.fromEntries(codes.map(({ format, text }) => [format, text]));
}

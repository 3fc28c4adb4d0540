import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/ensure-chromium';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  workers: process.env['WORKERS'] ? Number(process.env['WORKERS']) : '50%',
  // A second try tells a hiccup of the machine from a fault; the list names both.
  retries: 1,
  // A pass takes no longer for it; a busy machine does.
  timeout: 180_000,
  expect: { timeout: 40_000 },
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'ru-RU',
    timezoneId: 'Europe/Moscow',
    // Pictures of every moment would take a quarter of the processor.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: { executablePath: findChromium() },
  },
});

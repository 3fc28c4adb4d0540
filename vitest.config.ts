import { defineConfig } from 'vitest/config';

// One test file's listeners and globals must not reach the next one's. A busy machine gets its time.
export default defineConfig({ test: { isolate: true, testTimeout: 30_000 } });

import { defineConfig } from 'vitest/config';

// One test file's listeners and globals must not reach the next one's.
export default defineConfig({ test: { isolate: true } });

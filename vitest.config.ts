import { defineConfig } from 'vitest/config';
import { findChromium } from '#tools/findChromium';
import { pictures } from '#tools/vite/pictures';

if (!findChromium() && !process.env.CI)
  console.warn('The browser tests are left out: there is no Chromium on PATH or in CHROMIUM.');

export default defineConfig({
  plugins: [pictures()],
  test: {
    include: ['tests/**/*.test.ts'],
    // What passes needs no console output.
    silent: 'passed-only',
    testTimeout: 20_000,
  },
});

import { defineConfig } from 'vitest/config';
import { pictures } from '#tools/vite/pictures';

export default defineConfig({
  plugins: [pictures()],
  test: {
    include: ['tests/**/*.test.ts'],
    // What passes needs no console output.
    silent: 'passed-only',
    testTimeout: 20_000,
  },
});

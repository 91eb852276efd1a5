import { defineConfig } from 'vitest/config';
import { pictures } from '#tools/vite/pictures';

export default defineConfig({
  plugins: [pictures()],
  test: {
    include: ['tests/**/*.test.ts'],
    testTimeout: 20_000,
  },
});

import { defineConfig } from 'vite';
import { compress } from '#tools/vite/compress';
import { pictures } from '#tools/vite/pictures';

export default defineConfig({
  plugins: [pictures(), compress()],
  build: { outDir: 'dist', target: 'es2022' },
});

import { defineConfig, normalizePath } from 'vite';
import { ahead } from '#tools/vite/ahead';
import { compiledAhead } from '#tools/vite/compiledAhead';
import { compress } from '#tools/vite/compress';
import { pictures } from '#tools/vite/pictures';
import { sounds } from '#tools/vite/sounds';
import { startModules } from '#tools/vite/startModules';

/** `npm run dev` serves the page alone; the game's services come from a running `npm start`. */
const services = process.env.SERVICES ?? 'http://127.0.0.1:8080';

/** The modules that the start needs. The boot panel begins the loading, so it mustn't wait for what features share. */
const start = startModules(/\/src\/(main|game|start\/boot\/bootPanel\.prefab)\.ts$/);
/** The folders above the project may have any names, also those of its own folders. */
const root = normalizePath(import.meta.dirname);
/** Whether a module belongs neither to features nor to battles, so that they can share it. */
const isCommon = (id: string): boolean =>
  /\/(src\/(?!features|battle|platform\/adapters\/(mini|native))|node_modules)/.test(id.replace(root, ''));

export default defineConfig({
  plugins: [
    pictures(),
    sounds(),
    compiledAhead(),
    compress(),
    start.plugin,
    ahead(['libraries', 'start'], ['game', 'shared', 'managers'], ['lobby', 'lobby.webp']),
  ],
  build: {
    outDir: 'dist',
    target: 'es2022',
    // The libraries' licences have to go with their code.
    license: { fileName: 'licenses.md' },
    rolldownOptions: {
      // The groups below say which modules share a file; one merged into them couldn't be asked for by name.
      experimental: { chunkOptimization: false },
      // Drawing the pictures takes its time, and their plugin says so itself.
      checks: { bundlerTimings: false },
      // PixiJS doesn't load these (`skipExtensionImports`). Bundled, they would add events and more to the libraries.
      external: /(browser|webworker)All\.mjs$/,
      output: {
        // What the first picture needs comes in two files. Libraries change rarely, so browsers keep theirs for long.
        codeSplitting: {
          groups: [
            { name: 'libraries', test: /node_modules/, tags: ['$initial'], priority: 1 },
            { name: 'start', tags: ['$initial'] },
            // The rest of the start comes at once, too; features and battles bring their own.
            { name: 'shared', test: (id) => isCommon(id) && start.isNeeded(id), minShareCount: 2 },
            // Without these two each manager that a panel imports as well would come in a file of its own.
            { name: 'game', test: /\/src\/game\.ts$/ },
            { name: 'managers', test: /\/src\/features\/managers\.ts$/ },
            { name: 'lobby', test: /\/(mainUiPanel|nomalTipWIndow)\.prefab\.ts$/ },
            // What panels share comes with the first of them.
            { name: 'panels', test: isCommon, minShareCount: 2 },
          ],
        },
      },
    },
  },
  server: {
    proxy: {
      '^/(data2?|minibigdataserver|operations|cfgs)\\b': services,
      '/websocket': { target: services, ws: true },
    },
  },
});

import type { Plugin } from 'vite';

/**
 * Has Chromium compile each file whole, beside the page's own thread. It would do so there for each function that is called
 * for the first time, which took a fifth of the time up to the lobby.
 */
export const compiledAhead = (): Plugin => ({
  name: 'sorvane-compiled-ahead',
  apply: 'build',
  generateBundle: {
    // It counts only in the first line, where Vite puts its own.
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === 'chunk') file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
    },
  },
});

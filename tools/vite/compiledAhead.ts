import type { Plugin } from 'vite';

/**
 * Has Chromium compile each file whole, beside the page's main thread. Otherwise the main thread compiles each function
 * when it is first called, which took a fifth of the time up to the lobby.
 */
export const compiledAhead = (): Plugin => ({
  name: 'sorvane-compiled-ahead',
  apply: 'build',
  generateBundle: {
    // After Vite's own plugins: the comment counts only in the first line, where they put a line of their own.
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === 'chunk') file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
    },
  },
});

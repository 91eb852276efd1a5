import type { Plugin } from 'vite';

/**
 * Notes which modules the start imports, directly or through others. `isNeeded` says so while the code is divided into
 * chunks.
 */
export function startModules(entry: RegExp): { plugin: Plugin; isNeeded(id: string): boolean } {
  const needed = new Set<string>();
  return {
    plugin: {
      name: 'start-modules',
      apply: 'build',
      buildEnd() {
        needed.clear();
        const open = [...this.getModuleIds()].filter((id) => entry.test(id));
        for (let id = open.pop(); id !== undefined; id = open.pop()) {
          if (needed.has(id)) continue;
          needed.add(id);
          open.push(...(this.getModuleInfo(id)?.importedIds ?? []));
        }
      },
    },
    isNeeded: (id) => needed.has(id),
  };
}

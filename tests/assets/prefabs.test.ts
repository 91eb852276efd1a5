import { expect, test } from 'vitest';
import { Button, checkPrefab, instantiate, methodOf, type Node, type NodeSpec } from '#engine';
import { handlerOf } from '#src/ui/base/BaseClass';
import { headless } from '#tests/kit/headless';
import { prefabModules } from '#tests/kit/prefabs';
import { undrawn } from '#tests/kit/undrawn';

const modules = prefabModules as Record<string, () => Promise<{ default: NodeSpec }>>;

/** Buttons that are bound by their name, but to a method that nobody above them has. */
function deadButtons(root: Node): string[] {
  return root.getComponentsInChildren(Button).flatMap(({ node, handlers }) => {
    const name = handlerOf(node.name)?.handler;
    if (!name || handlers.length > 0) return [];
    for (let n: Node | null = node; n; n = n.parent) if (n.components.some((c) => methodOf(c, name))) return [];
    return [`no ${name} for the button "${node.name}"`];
  });
}

test('every prefab binds its fields, calls only methods that exist, and shows only pictures that are drawn', async () => {
  headless();
  const faults: Record<string, string[]> = {};
  for (const [file, load] of Object.entries(modules)) {
    const found = await load()
      .then(({ default: spec }) => instantiate(spec))
      .then((root) => [...checkPrefab(root), ...deadButtons(root), ...undrawn(root)])
      .catch((error: Error) => [`doesn't load: ${error.stack}`]);
    if (found.length > 0) faults[file] = found;
  }
  expect(Object.keys(modules)).not.toEqual([]);
  expect(faults).toEqual({});
});

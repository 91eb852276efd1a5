import type { Handler } from '../controls/Handler';
import { type Component, methodOf, settingsOf } from '../core/Component';
import type { Node } from '../core/Node';
import { Clip } from '../motion/Clip';

const isHandler = (value: unknown): value is Handler =>
  typeof value === 'object' && value !== null && 'component' in value && 'handler' in value;

/** Returns the methods that a field's value calls by name: that of a handler, or those of a clip's frame events. */
function callsOf(entry: unknown, node: Node): Handler[] {
  if (entry instanceof Clip) return entry.events.map((event) => ({ target: node, ...event }));
  return isHandler(entry) ? [entry] : [];
}

/** Returns what is wrong with a built prefab: fields that nothing was bound to, and handlers that don't exist. */
export function checkPrefab(root: Node): string[] {
  const faults: string[] = [];
  for (const node of root.walk()) {
    for (const component of node.components) {
      const fields = component as Component & Record<string, unknown>;
      for (const key of settingsOf(component)) {
        const where = `${component.constructor.name}.${key} on "${node.name}"`;
        const value = fields[key];
        if (value === undefined) faults.push(`${where} is bound to nothing`);
        for (const entry of Array.isArray(value) ? value : [value]) {
          if (entry === undefined && Array.isArray(value)) faults.push(`${where} holds an entry bound to nothing`);
          for (const { target, component: name, handler } of callsOf(entry, node)) {
            if (!methodOf(target?.getComponent(name), handler))
              faults.push(`${where} calls ${name}.${handler}, which doesn't exist`);
          }
        }
      }
    }
  }
  return faults;
}

import { type Component, settingsOf } from '../core/Component';
import type { Node } from '../core/Node';
import { Clip } from '../motion/Clip';

/** A method that a prefab calls by name: of a button's handler, or of a clip's frame event. */
interface NamedCall {
  target: Node;
  component: string;
  handler: string;
}

const isCall = (value: unknown): value is NamedCall =>
  typeof value === 'object' && value !== null && 'component' in value && 'handler' in value;

function callsOf(entry: unknown, node: Node): NamedCall[] {
  if (entry instanceof Clip) return entry.events.map((event) => ({ target: node, ...event }));
  return isCall(entry) ? [entry] : [];
}

/** What is wrong with a built prefab: fields that nothing was bound to, and handlers that don't exist. */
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
            const called = target?.getComponent(name) as (Component & Record<string, unknown>) | null;
            if (typeof called?.[handler] !== 'function') {
              faults.push(`${where} calls ${name}.${handler}, which doesn't exist`);
            }
          }
        }
      }
    }
  }
  return faults;
}

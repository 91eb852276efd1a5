import { Component, type ConcreteComponentClass, settingsOf } from './Component';
import { Node } from './Node';

/**
 * A fresh copy of a tree, also of a live one, outside the tree and with no component code run: names, places, sizes and
 * components with their declared settings. References into the copied tree point into the copy, others stay.
 */
export function copyNode(original: Node): Node {
  const twins = new Map<object, object>();
  const copy = copyTree(original, twins);
  for (const [from, to] of twins) {
    if (from instanceof Component) copySettings(from, to as Component, twins);
  }
  // Setting a picture gives the node the picture's size, but the original may have been stretched since.
  for (const [from, to] of twins) if (from instanceof Node) (to as Node).size = from.size;
  return copy;
}

function copyTree(original: Node, twins: Map<object, object>): Node {
  const copy = original.twin();
  twins.set(original, copy);
  for (const component of original.components) {
    twins.set(component, copy.addComponent(component.constructor as ConcreteComponentClass));
  }
  for (const child of original.children) copy.addChild(copyTree(child, twins));
  return copy;
}

function copySettings(from: Component, to: Component, twins: Map<object, object>): void {
  const source = from as unknown as Record<string, unknown>;
  const target = to as unknown as Record<string, unknown>;
  for (const key of settingsOf(from)) {
    // Most settings still have their default value.
    if (source[key] !== target[key]) target[key] = copyValue(source[key], twins);
  }
}

/** Lists and plain records are copied; assets and other objects are shared. */
function copyValue(value: unknown, twins: Map<object, object>): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const twin = twins.get(value);
  if (twin) return twin;
  if (Array.isArray(value)) return value.map((v) => copyValue(v, twins));
  return Object.getPrototypeOf(value) === Object.prototype ? mapRecord(value, (v) => copyValue(v, twins)) : value;
}

/**
 * Returns a record with the same keys and changed values. It is filled key by key: texts and boxes have many, and a
 * list of pairs for each takes longer.
 */
export function mapRecord(record: object, change: (value: unknown) => unknown): object {
  const source = record as Record<string, unknown>;
  const result: Record<string, unknown> = {};
  for (const key of Object.keys(source)) result[key] = change(source[key]);
  return result;
}

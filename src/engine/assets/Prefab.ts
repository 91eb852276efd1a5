import { applySettings, type Component, type ComponentClass, type ConcreteComponentClass } from '../core/Component';
import { mapRecord } from '../core/copy';
import type { Color } from '../core/math';
import { Node } from '../core/Node';

/** A reference to a node of the same prefab, or to a component on it; resolved when the prefab is built. */
export class Ref<T> {
  /** Only for the type checker: a `Ref<T>` can only be set on a field that takes a `T`. */
  declare readonly leadsTo: T;
  constructor(
    readonly path: string,
    readonly kind: ComponentClass | null,
  ) {}
}

/** What a prefab may set: any public field, a plain value or a reference, also inside lists and records. */
export type Settings<T> = { [K in keyof T]?: Setting<T[K]> };
type Setting<V> = V | Ref<NonNullable<V>> | Inner<V>;
type Inner<V> = V extends readonly (infer I)[]
  ? readonly Setting<I>[]
  : V extends Node | Component | ((...values: never[]) => unknown)
    ? never
    : V extends object
      ? Settings<V>
      : never;

export interface ComponentSpec {
  kind: ConcreteComponentClass;
  settings: Record<string, unknown>;
}

/** One node of a prefab as it is declared; what is left out keeps the engine's default. */
export interface NodeSpec {
  name: string;
  at?: readonly [x: number, y: number];
  size?: readonly [width: number, height: number];
  anchor?: readonly [x: number, y: number];
  scale?: number | readonly [x: number, y: number];
  angle?: number;
  opacity?: number;
  tint?: Color;
  zIndex?: number;
  active?: boolean;
  still?: boolean;
  components?: readonly ComponentSpec[];
  children?: readonly NodeSpec[];
}

/** Declares a component with its settings. */
export function use<T extends Component>(kind: ConcreteComponentClass<T>, settings: Settings<T> = {}): ComponentSpec {
  return { kind, settings };
}

/**
 * Refers to a node by its path below the component's node, or below any node further down ("buy/label" finds the label
 * of the button "buy", wherever that is); "" is the node itself and "/" the prefab's root.
 */
export function ref(path: string): Ref<Node>;
export function ref<T extends Component>(path: string, kind: ComponentClass<T>): Ref<T>;
export function ref(path: string, kind: ComponentClass | null = null): Ref<unknown> {
  return new Ref(path, kind);
}

/** A tree of nodes that can be instantiated any number of times. */
export class Prefab {
  constructor(readonly root: NodeSpec) {}

  /** Builds the tree outside the scene; no component code runs before it is added to an active node. */
  instantiate(): Node {
    const pending: [Component, ComponentSpec][] = [];
    const node = build(this.root, pending);
    for (const [component, spec] of pending) {
      applySettings(component, spec.settings, (value) => resolve(value, component.node, node));
    }
    return node;
  }
}

export const instantiate = (source: Prefab | NodeSpec): Node =>
  (source instanceof Prefab ? source : new Prefab(source)).instantiate();

function build(spec: NodeSpec, pending: [Component, ComponentSpec][]): Node {
  const node = new Node(spec.name);
  if (spec.at) node.setPosition(spec.at[0], spec.at[1]);
  if (spec.size) node.setSize(spec.size[0], spec.size[1]);
  if (spec.anchor) node.setAnchor(spec.anchor[0], spec.anchor[1]);
  if (typeof spec.scale === 'number') node.scale = spec.scale;
  else if (spec.scale) node.setScale(spec.scale[0], spec.scale[1]);
  node.angle = spec.angle ?? 0;
  node.opacity = spec.opacity ?? 255;
  if (spec.tint !== undefined) node.tint = spec.tint;
  node.zIndex = spec.zIndex ?? 0;
  node.active = spec.active ?? true;
  node.still = spec.still ?? false;
  const own = (spec.components ?? []).map((component) => [node.addComponent(component.kind), component] as const);
  for (const child of spec.children ?? []) node.addChild(build(child, pending));
  // The children's settings are applied first: a slider moves its bar, which must be set up by then.
  for (const [component, settings] of own) pending.push([component, settings]);
  return node;
}

function resolve(value: unknown, from: Node, root: Node): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (value instanceof Ref) return follow(value, from, root) ?? follow(value, root, root);
  if (Array.isArray(value)) return value.map((v) => resolve(v, from, root));
  return Object.getPrototypeOf(value) === Object.prototype ? mapRecord(value, (v) => resolve(v, from, root)) : value;
}

/** Returns what a reference leads to; undefined when that is missing, which `checkPrefab` reports. */
function follow(reference: Ref<unknown>, from: Node, root: Node): unknown {
  const { path, kind } = reference;
  const node = path === '/' ? root : path === '' ? from : (from.find(path) ?? further(path, from));
  if (!node) return undefined;
  return kind ? (node.getComponent(kind) ?? undefined) : node;
}

function further(path: string, from: Node): Node | null {
  const [first, ...rest] = path.split('/');
  const node = from.descendant(first!);
  return node && rest.length > 0 ? node.find(rest.join('/')) : node;
}

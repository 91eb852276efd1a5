import { director } from './Director';
import { runHook } from './errors';
import type { Node } from './Node';
import type { Timer, TimerOptions } from './Timer';

/** A class of components, which may be abstract: a look-up by a base class finds its subclasses. */
export type ComponentClass<T extends Component = Component> = (abstract new () => T) & {
  readonly className: string;
  readonly settings: readonly string[];
};

export type ConcreteComponentClass<T extends Component = Component> = (new () => T) & {
  readonly className: string;
  readonly settings: readonly string[];
};

/**
 * What a node can do. Subclasses override the hooks that they need; the engine calls them as the README tells.
 * A class names itself in `className`, so that texts in prefabs find it, and lists in `settings` the fields that a
 * prefab sets and a copy takes over (those of its base classes are added).
 */
export abstract class Component {
  static readonly className: string = 'Component';
  static readonly settings: readonly string[] = [];

  /** Set once, before any hook runs; still readable while and after the component is destroyed. */
  node!: Node;

  /** `update` gets real seconds, whatever the global speed is. */
  ignoreSpeed = false;

  private _enabled = true;
  private _valid = true;
  /** @internal Which steps of its life cycle the component has reached. */
  life = { preloaded: false, loaded: false, ready: false, on: false, started: false, listed: false, updates: false };

  get isValid(): boolean {
    return this._valid;
  }

  get enabled(): boolean {
    return this._enabled;
  }

  set enabled(value: boolean) {
    if (value === this._enabled) return;
    this._enabled = value;
    if (!this._valid) return;
    if (value) switchOn(this);
    else switchOff(this);
  }

  /** Whether the component is enabled and its node active in the whole tree. */
  get isOn(): boolean {
    return this.life.on;
  }

  __preload(): void {}
  onLoad(): void {}
  onEnable(): void {}
  start(): void {}
  update(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  /**
   * Calls `callback` every `interval` seconds of game time, first after one interval. Replaces its earlier schedule.
   */
  schedule(callback: (dt: number) => void, interval = 0, options: TimerOptions = {}): Timer {
    this.unschedule(callback);
    return director.timers.add(this.node ?? null, this, callback, interval, options);
  }

  /**
   * Calls `callback` once after `delay` seconds of game time; 0 means the next frame. Replaces its earlier schedule.
   */
  scheduleOnce(callback: (dt: number) => void, delay = 0, options: Omit<TimerOptions, 'times' | 'delay'> = {}): Timer {
    return this.schedule(callback, 0, { ...options, times: 1, delay });
  }

  unschedule(callback: (dt: number) => void): void {
    for (const timer of this.node?.timers ?? []) {
      if (timer.component === this && timer.callback === callback) timer.over = true;
    }
  }

  unscheduleAll(): void {
    for (const timer of this.node?.timers ?? []) if (timer.component === this) timer.over = true;
  }

  getComponent<T extends Component>(kind: ComponentClass<T> | string): T | null {
    return this.node.getComponent(kind);
  }

  /** Takes the component off its node; the node lives on. */
  destroy(): void {
    if (!this._valid) return;
    invalidate(this);
    dispose(this);
    this.node.forgetComponent(this);
  }

  /** @internal */
  markInvalid(): void {
    this._valid = false;
  }
}

export function switchOn(component: Component): void {
  const life = component.life;
  if (life.on || !life.ready || !component.enabled || !component.isValid || !component.node.activeInTree) return;
  life.on = true;
  life.updates = component.update !== Component.prototype.update;
  director.list(component);
  runHook(component, 'onEnable');
}

export function switchOff(component: Component): void {
  if (!component.life.on) return;
  component.life.on = false;
  runHook(component, 'onDisable');
}

/** First step of destroying: nobody may take the component for a living one from here on. */
export function invalidate(component: Component): void {
  component.markInvalid();
  component.unscheduleAll();
  for (const task of component.node.tasks) if (task.component === component) task.over = true;
}

export function dispose(component: Component): void {
  switchOff(component);
  if (!component.life.loaded) return;
  // `onDestroy` runs only once, also when `onDisable` has destroyed the node meanwhile.
  component.life.loaded = false;
  runHook(component, 'onDestroy');
}

/** The component's class and its base classes. */
function* lineage(component: Component): Generator<ComponentClass> {
  let kind: unknown = component.constructor;
  for (; typeof kind === 'function' && kind !== Function.prototype; kind = Object.getPrototypeOf(kind)) {
    yield kind as unknown as ComponentClass;
  }
}

const namesOf = new WeakMap<object, ReadonlySet<string>>();

/** The explicit names of a component's class and of its base classes. */
function classNames(component: Component): ReadonlySet<string> {
  let names = namesOf.get(component.constructor);
  if (!names) {
    names = new Set(Array.from(lineage(component), (kind) => kind.className));
    namesOf.set(component.constructor, names);
  }
  return names;
}

export function isKind(component: Component, kind: ComponentClass | string): boolean {
  return typeof kind === 'string' ? classNames(component).has(kind) : component instanceof kind;
}

const settingsByKind = new WeakMap<object, readonly string[]>();

/** The declared settings of a component's class and of its base classes. */
export function settingsOf(component: Component): readonly string[] {
  let settings = settingsByKind.get(component.constructor);
  if (!settings) {
    const own = Array.from(lineage(component), (kind) => kind.settings);
    settings = [...new Set(['enabled', 'ignoreSpeed', ...own.flat()])];
    settingsByKind.set(component.constructor, settings);
  }
  return settings;
}

/** Returns a component's method by its name, as prefabs call it; null when there is none. */
export function methodOf(
  component: Component | null | undefined,
  name: string,
): ((...values: unknown[]) => unknown) | null {
  const method: unknown = component && Reflect.get(component, name);
  return typeof method === 'function' ? (...values) => method.apply(component, values) as unknown : null;
}

/**
 * Sets fields of a component in the order in which its class lists them, however they are written down: a sprite must
 * know that it keeps its size before it gets its picture.
 */
export function applySettings(component: Component, values: object, read = (value: unknown): unknown => value): void {
  const order = settingsOf(component);
  const source = values as Record<string, unknown>;
  const target = component as unknown as Record<string, unknown>;
  const keys = Object.keys(values).sort((a, b) => order.indexOf(a) - order.indexOf(b));
  for (const key of keys) target[key] = read(source[key]);
}

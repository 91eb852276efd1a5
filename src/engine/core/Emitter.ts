import { reportError } from './errors';

/** Event names with the values that their listeners get. */
export type EventMap<E> = { [K in keyof E]: unknown[] };

/** Any callback, kept without the types of its values; `on` and `emit` have checked them. */
type Callback = (...values: unknown[]) => void;

interface Listener {
  callback: Callback;
  target: object | null;
  once: boolean;
  gone: boolean;
}

const isDead = (target: object | null): boolean =>
  target !== null && (target as { isValid?: boolean }).isValid === false;

/**
 * Listeners are called in the order in which they were added. One added during an emit waits for the next one, one
 * removed during it is not called any more, and one whose target is destroyed is dropped.
 */
export class Emitter<E extends EventMap<E>> {
  private _listeners: Map<keyof E, Listener[]> | null = null;

  on<K extends keyof E>(name: K, callback: (...values: E[K]) => void, target: object | null = null): void {
    this._add(name, callback as Callback, target, false);
  }

  once<K extends keyof E>(name: K, callback: (...values: E[K]) => void, target: object | null = null): void {
    this._add(name, callback as Callback, target, true);
  }

  /** Without a callback all listeners of the event are removed, or only those of `target` if it is given. */
  off<K extends keyof E>(name: K, callback?: (...values: E[K]) => void, target: object | null = null): void {
    this._drop(name, (l) => (!callback || l.callback === (callback as Callback)) && (!target || l.target === target));
  }

  offTarget(target: object): void {
    for (const name of this._listeners?.keys() ?? []) this._drop(name, (l) => l.target === target);
  }

  offAll(): void {
    for (const name of this._listeners?.keys() ?? []) this._drop(name, () => true);
    this._listeners = null;
  }

  /** Whether the event has a listener. */
  hears(name: keyof E): boolean {
    const list = this._listeners?.get(name);
    if (!list) return false;
    if (list.some((l) => isDead(l.target))) this._drop(name, (l) => isDead(l.target));
    return this._listeners?.has(name) ?? false;
  }

  emit<K extends keyof E>(name: K, ...values: E[K]): void {
    const list = this._listeners?.get(name);
    if (!list) return;
    for (const listener of list) {
      if (listener.gone) continue;
      const dead = isDead(listener.target);
      if (listener.once || dead) this._drop(name, (l) => l === listener);
      if (dead) continue;
      try {
        listener.callback.apply(listener.target, values);
      } catch (error) {
        reportError(error, `event ${String(name)}`);
      }
    }
  }

  private _add(name: keyof E, callback: Callback, target: object | null, once: boolean): void {
    this._listeners ??= new Map();
    const list = this._listeners.get(name) ?? [];
    if (list.some((l) => l.callback === callback && l.target === target)) return;
    // Lists are replaced, never changed, so that a running emit walks the one it started with.
    this._listeners.set(name, [...list, { callback, target, once, gone: false }]);
  }

  private _drop(name: keyof E, matches: (listener: Listener) => boolean): void {
    const list = this._listeners?.get(name);
    if (!list) return;
    const kept = list.filter((l) => {
      if (matches(l)) l.gone = true;
      return !l.gone;
    });
    if (kept.length > 0) this._listeners?.set(name, kept);
    else this._listeners?.delete(name);
  }
}

import type { GameEvents } from './GameEvents';

type Callback = (...values: unknown[]) => void;

interface Listener {
  callback: Callback;
  target: object | null;
  once: boolean;
  removed: boolean;
}

/** Listeners of named events; the newest one is called first. `E` maps each name to its values. */
export class EventManager<E extends { [K in keyof E]: unknown[] } = GameEvents> {
  private readonly _eventCacheMap = new Map<keyof E, Listener[]>();

  on<K extends keyof E>(name: K, callback: (...values: E[K]) => void, target: object | null = null): void {
    this.add(name, { callback: callback as Callback, target, once: false, removed: false });
  }

  onOnce<K extends keyof E>(name: K, callback: (...values: E[K]) => void, target: object | null = null): void {
    this.add(name, { callback: callback as Callback, target, once: true, removed: false });
  }

  /** A failing listener ends the call, so the older ones don't hear the event. */
  emit<K extends keyof E>(name: K, ...values: E[K]): void {
    // A copy: what is added meanwhile waits for the next call, and `off(name)` lets this one finish.
    for (const listener of this._eventCacheMap.get(name)?.toReversed() ?? []) {
      if (listener.removed) continue;
      // Before its call, so that it may register itself again from inside.
      if (listener.once) this.removeWhere(name, (other) => other === listener);
      listener.callback.apply(listener.target, values);
    }
  }

  /** Without both a callback and a target, every listener of the name goes. */
  off<K extends keyof E>(name: K, callback?: (...values: E[K]) => void, target?: object | null): void {
    if (callback && target) this.removeWhere(name, (other) => other.callback === callback && other.target === target);
    else this._eventCacheMap.delete(name);
  }

  /** Takes the target itself, or the node whose components are targets. */
  offTarget(target: object): void {
    for (const name of this._eventCacheMap.keys()) {
      this.removeWhere(
        name,
        (other) => other.target === target || (other.target as { node?: unknown } | null)?.node === target,
      );
    }
  }

  has(name: keyof E): boolean {
    return !!this._eventCacheMap.get(name)?.length;
  }

  private add(name: keyof E, added: Listener): void {
    const list = this._eventCacheMap.get(name) ?? [];
    if (list.some((other) => other.callback === added.callback && other.target === added.target)) return;
    list.push(added);
    this._eventCacheMap.set(name, list);
  }

  private removeWhere(name: keyof E, goes: (listener: Listener) => boolean): void {
    const list = this._eventCacheMap.get(name);
    if (!list?.some(goes)) return;
    for (const listener of list) if (goes(listener)) listener.removed = true;
    this._eventCacheMap.set(
      name,
      list.filter((listener) => !listener.removed),
    );
  }
}

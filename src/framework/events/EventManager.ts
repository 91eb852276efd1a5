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

  /** Calls the listeners, the newest first. If one of them fails, the older ones don't get the event. */
  emit<K extends keyof E>(name: K, ...values: E[K]): void {
    // Goes through a copy: listeners added meanwhile wait for the next event, and `off(name)` lets this one finish.
    for (const listener of this._eventCacheMap.get(name)?.toReversed() ?? []) {
      if (listener.removed) continue;
      // Removed before its call, so that it may register itself again from inside.
      if (listener.once) this.removeWhere(name, (other) => other === listener);
      listener.callback.apply(listener.target, values);
    }
  }

  /** Removes all listeners of the name unless both a callback and a target are given. */
  off<K extends keyof E>(name: K, callback?: (...values: E[K]) => void, target?: object | null): void {
    if (callback && target) this.removeWhere(name, (other) => other.callback === callback && other.target === target);
    else this._eventCacheMap.delete(name);
  }

  /** Removes all listeners of a target, or of all components on a node. */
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

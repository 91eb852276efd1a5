import { warnOnce } from '../core/errors';
import { services, type TextStore } from '../core/services';

/** The browser's own store. Where it is refused or full, the texts live as long as the page. */
export function browserStore(): TextStore {
  const memory = services.store;
  const own = (): Storage | null => {
    try {
      return window.localStorage;
    } catch {
      return null;
    }
  };
  return {
    getItem: (key) => memory.getItem(key) ?? own()?.getItem(key) ?? null,
    setItem(key, value) {
      try {
        const storage = own();
        if (storage) {
          storage.setItem(key, value);
          memory.removeItem(key);
          return;
        }
      } catch (error) {
        warnOnce(`The browser keeps nothing more: ${error}`);
      }
      memory.setItem(key, value);
    },
    removeItem(key) {
      memory.removeItem(key);
      own()?.removeItem(key);
    },
  };
}

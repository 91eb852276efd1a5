import { warnOnce } from '../core/errors';
import { services, type TextStore } from '../core/services';

/** The browser's own store. Where it is refused, broken or full, the texts live as long as the page. */
export function browserStore(): TextStore {
  const memory = services.store;
  /** Runs `use` on the browser's storage; false when the browser refuses. */
  const attempt = (use: (storage: Storage) => void): boolean => {
    try {
      use(window.localStorage);
      return true;
    } catch (error) {
      warnOnce(`The browser keeps nothing: ${error}`);
      return false;
    }
  };
  return {
    getItem(key) {
      let text = memory.getItem(key);
      if (text === null) attempt((storage) => (text = storage.getItem(key)));
      return text;
    },
    setItem(key, value) {
      if (attempt((storage) => storage.setItem(key, value))) memory.removeItem(key);
      else memory.setItem(key, value);
    },
    removeItem(key) {
      memory.removeItem(key);
      attempt((storage) => storage.removeItem(key));
    },
    clear() {
      memory.clear();
      attempt((storage) => storage.clear());
    },
  };
}

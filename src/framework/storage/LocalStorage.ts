import { services } from '#engine';
import { upper } from '#src/upper/index';

/** Up to this number all servers share their keys. */
const LAST_SHARED_SERVER = 201;

/**
 * The device's texts, kept apart per server, so that one device can play on several.
 * What belongs to the device itself goes to `services.store` directly.
 */
export class LocalStorage {
  static getItem(key: string): string | null {
    return services.store.getItem(keyOnServer(key)) || null;
  }

  static setItem(key: string, value: string): void {
    services.store.setItem(keyOnServer(key), value);
  }

  static removeItem(key: string): void {
    services.store.removeItem(keyOnServer(key));
  }

  getItem(key: string): string | null {
    return LocalStorage.getItem(key);
  }

  setItem(key: string, value: string): void {
    LocalStorage.setItem(key, value);
  }

  removeItem(key: string): void {
    LocalStorage.removeItem(key);
  }
}

function keyOnServer(key: string): string {
  const id = upper.platform.getServerId();
  return id !== null && id > LAST_SHARED_SERVER ? `${key}${id}` : key;
}

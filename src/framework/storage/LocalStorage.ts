import type { Storage } from '../contracts';

/** A flat, synchronous map of texts on the device. */
export type DeviceTexts = Storage;

class MemoryTexts implements DeviceTexts {
  private readonly texts = new Map<string, string>();

  getItem(key: string): string | null {
    return this.texts.get(key) ?? null;
  }

  setItem(key: string, value: string): void {
    this.texts.set(key, value);
  }

  removeItem(key: string): void {
    this.texts.delete(key);
  }
}

/** Up to this number all servers share their keys. */
const LAST_SHARED_SERVER = 201;

/** The device's texts, kept apart per server, so that one device can play on several. */
export class LocalStorage implements Storage {
  /** Without the server rule; for what belongs to the device. */
  static device: DeviceTexts = new MemoryTexts();
  /** Null until the login has chosen a server, so it is asked at every call. */
  static getServerId: () => number | null = () => null;

  static getItem(key: string): string | null {
    return LocalStorage.device.getItem(keyOnServer(key)) || null;
  }

  static setItem(key: string, value: string): void {
    LocalStorage.device.setItem(keyOnServer(key), value);
  }

  static removeItem(key: string): void {
    LocalStorage.device.removeItem(keyOnServer(key));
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
  const id = LocalStorage.getServerId();
  return id !== null && id > LAST_SHARED_SERVER ? `${key}${id}` : key;
}

/** The runtime and the device. */
export class Platform {
  /** Null until the login has chosen a server. */
  getServerId(): number | null {
    return null;
  }
  /** Whether the device is one of the weakest, on which hardly any hidden panel is kept. */
  isWeakDevice(): boolean {
    return false;
  }
  /** Whether the runtime never frees a bundle. */
  keepsBundles(): boolean {
    return false;
  }
  /** Whether the runtime is a native one, which keeps prefabs for good. */
  isNative(): boolean {
    return false;
  }
  onLowMemory(_callback: () => void, _target: object): void {}
  offPlatformEvents(_target: object): void {}
  reportEvent(_id: number, ..._values: string[]): void {}
}

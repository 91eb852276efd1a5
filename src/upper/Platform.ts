/** The runtime and the device. */
export class Platform {
  /** Null until the login has chosen a server. */
  getServerId(): number | null {
    return null;
  }
  /** The weakest devices keep no panels. */
  isWeakDevice(): boolean {
    return false;
  }
  /** Some runtimes never free a bundle. */
  keepsBundles(): boolean {
    return false;
  }
  /** The native runtimes keep a prefab for good. */
  isNative(): boolean {
    return false;
  }
  onLowMemory(_callback: () => void, _target: object): void {}
  offPlatformEvents(_target: object): void {}
  reportEvent(_id: number, ..._values: string[]): void {}
}

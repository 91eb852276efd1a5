/** The arena for two. */
export class Arena {
  /** Listens to the socket from now on. */
  init(): void {}
  reqSoloArenaSaveSunshineC2S(): void {}
}

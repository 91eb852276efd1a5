export class Dispatch {
  getDispathNewConfig(): void {}
  gethomePageData(): void {}
  /** Who guards the current layer, with attack and health joined by "|". */
  getLayersCfg(): { bossshow: number; hp: string } | null {
    return null;
  }
}

export class Dispatch {
  /** Nobody has to wait for these two. */
  getDispathNewConfig(): unknown {
    return null;
  }
  gethomePageData(): unknown {
    return null;
  }
  /** Who guards the current layer, with attack and health joined by "|". */
  getLayersCfg(): { bossshow: number; hp: string } | null {
    return null;
  }
}

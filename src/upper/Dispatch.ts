export class Dispatch {
  /** Loads the missions' config; `gethomePageData` loads their state. Callers needn't wait for either. */
  getDispathNewConfig(): unknown {
    return null;
  }
  gethomePageData(): unknown {
    return null;
  }
  /** The current layer: the unit that guards it, and that unit's attack and health, joined by "|". */
  getLayersCfg(): { bossshow: number; hp: string } | null {
    return null;
  }
}

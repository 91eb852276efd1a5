import type { Node } from '#engine';
import type { PanelRecord } from '../contracts';
import { PanelConfigs } from './PanelConfigs';
import { PanelLayerEnum } from './PanelLayerEnum';

const { SceneLayer, UILayer } = PanelLayerEnum;

/** The panels on the screen in the order in which they finished showing; full-screen ones switch off what they cover. */
export class PanelStack {
  private _entries: { config: PanelRecord; node: Node }[] = [];

  /** Switches off what lies below the panel and is covered by it. */
  cover({ prefabPath, layerZIndex: layer }: PanelRecord): void {
    if (layer > UILayer) return;
    const at = this._entries.findLastIndex((entry) => entry.config.prefabPath === prefabPath);
    for (const { config, node } of this._entries.slice(0, at)) {
      const isGuide = config.prefabPath === PanelConfigs.GuideNew.prefabPath;
      if (config.layerZIndex <= layer || (layer === UILayer && !isGuide)) node.active = false;
    }
  }

  push(config: PanelRecord, node: Node): void {
    this._entries.push({ config, node });
  }

  /** Takes a panel out, whichever record it was shown with, and switches on again what it covered. */
  uncover(path: string): void {
    this._entries = this._entries.filter((entry) => entry.config.prefabPath !== path);
    for (const { config, node } of this._entries.toReversed()) {
      node.active = true;
      if (config.layerZIndex <= UILayer) break;
    }
  }

  static isScene(layer: number): boolean {
    return layer === SceneLayer;
  }
}

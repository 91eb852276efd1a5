import { LAST, type Node, TouchBlocker } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '../contracts';
import { PanelConfigs } from './PanelConfigs';
import { PanelLayerEnum } from './PanelLayerEnum';
import { pageModes } from './pageModes';

const { SceneLayer, UILayer } = PanelLayerEnum;

interface Entry {
  config: PanelRecord;
  node: Node;
}

/** The notice of finished tasks comes and goes by itself; the player doesn't leave the panel below for it. */
export const isNotice = (prefabPath: string): boolean => prefabPath === PanelConfigs.taskComplete.prefabPath;

const isGuide = ({ prefabPath }: PanelRecord): boolean => prefabPath === PanelConfigs.GuideNew.prefabPath;

/** Whether the panel keeps touches from what lies below it. */
const isWindow = ({ config, node }: Entry): boolean =>
  !isGuide(config) && [node, ...node.children].some((part) => part.getComponent(TouchBlocker));

const isLobby = ({ prefabPath }: PanelRecord): boolean => prefabPath === PanelConfigs.mainUiPanel.prefabPath;

/** The page shown while a battle loads. Standing still, it would never let the player in. */
const isLoading = ({ prefabPath }: PanelRecord): boolean => prefabPath === PanelConfigs.gameLoad.prefabPath;

/** Whether a panel may stand still behind a window. A fight has to go on there, and a notice would never leave. */
const mayRest = (config: PanelRecord): boolean =>
  (config.layerZIndex !== SceneLayer || isLobby(config)) && !isNotice(config.prefabPath) && !isLoading(config);

/** Whether a panel stays visible above pages that open after it. */
const floats = (config: PanelRecord): boolean => isGuide(config) || isNotice(config.prefabPath) || isLoading(config);

/** The panels on the screen in the order in which they finished showing; full-screen ones switch off what they cover. */
export class PanelStack {
  private _entries: Entry[] = [];

  /** Switches off what lies below the panel and is covered by it. */
  cover({ prefabPath, layerZIndex: layer }: PanelRecord): void {
    if (layer > UILayer) return;
    const at = this._entries.findLastIndex((entry) => entry.config.prefabPath === prefabPath);
    for (const { config, node } of this._entries.slice(0, at)) {
      if (config.layerZIndex <= layer || (layer === UILayer && !floats(config))) node.active = false;
    }
  }

  push(config: PanelRecord, node: Node): void {
    this._entries.push({ config, node });
    this._calm();
  }

  /** Panels behind a window stand still, so that nothing has to be drawn while the window doesn't move. */
  private _calm(): void {
    const top = this._entries.findLastIndex(isWindow);
    for (const [i, { config, node }] of this._entries.entries()) node.still = i < top && mayRest(config);
  }

  /** Whether a window lies over the panel that holds the node, but below the tutorial. */
  isUnderWindow(node: Node): boolean {
    const at = this._entries.findIndex((entry) => node.isInside(entry.node));
    const isBelowGuide = ({ config }: Entry): boolean => config.layerZIndex < PanelConfigs.GuideNew.layerZIndex;
    return at >= 0 && this._entries.slice(at + 1).some((entry) => isWindow(entry) && isBelowGuide(entry));
  }

  /** Puts a panel above all others, as if it had been shown last. What lay above it comes back when it closes. */
  lift(config: PanelRecord): void {
    const at = this._entries.findLastIndex((entry) => entry.config.prefabPath === config.prefabPath);
    const [entry] = at < 0 ? [] : this._entries.splice(at, 1);
    if (!entry) return;
    this._entries.push(entry);
    entry.node.active = true;
    entry.node.siblingIndex = LAST;
    this._calm();
    this.cover(config);
  }

  /** Takes a panel out, whichever record it was shown with, and switches on again what it covered. */
  uncover(path: string): void {
    this._entries = this._entries.filter((entry) => entry.config.prefabPath !== path);
    this._calm();
    for (const { config, node } of this._entries.toReversed()) {
      node.active = true;
      if (config.layerZIndex <= UILayer) break;
    }
  }

  /** The mode of the topmost page that has one; without such a page above the lobby, that of the lobby. */
  get mode(): GAMEMODE {
    const page = this._entries.findLast(({ config }) => isLobby(config) || pageModes.has(config.prefabPath));
    return pageModes.get(page?.config.prefabPath ?? '') ?? GAMEMODE.main;
  }

  static isScene(layer: number): boolean {
    return layer === SceneLayer;
  }
}

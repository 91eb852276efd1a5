import type { Node } from '#engine';
import type { GameFightCom, GamePlayCom } from '#src/battle/run/shownBattle';
import type { Plant } from '#src/battle/units/Plant';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { Target } from '../GuideMask';

/** These functions return what the tutorial's steps point at; null when it isn't there. */

export const prepare = (): GamePlayCom | null => gg.gameMgr.getGamePlayCom();
export const fight = (): GameFightCom | null => gg.gameMgr.getGameFightCom();

export const at = (node: Node | null | undefined, more: Omit<Target, 'node'> = {}): Target | null =>
  node ? { node, ...more } : null;

const PRICE = 3;
/** Height of what stands above a plant of the row, and above a card. */
const STARS = 14;
const BONUS = 22;

const canBuy = (): boolean => gg.gameMgr.getJBNum() >= PRICE;

/** The card of a plant that the player can pay; null when there is none. */
export function cardOf(kind: number): Target | null {
  const { left } = gg.gameMgr.battle;
  const place = left.shopPlants.findIndex(({ plantData }) => plantData?.action === kind);
  return place >= 0 && canBuy() ? shopCard(place + 1) : null;
}

/** The shop's card at the place `which`, or all cards from there to `upTo`. Both count from 1. */
export function shopCard(which: number, upTo = which): Target | null {
  const cards = prepare()?.shopNode.children;
  return at(cards?.[which - 1], { upTo: cards?.[upTo - 1], above: BONUS });
}
export const teamCell = (which: number, upTo?: Node | null): Target | null => at(cell(which), { upTo, above: STARS });
export const cell = (which: number): Node | null => prepare()?.buyedNode.children[which - 1] ?? null;

/** The player's row, from the front. */
export const row = (): readonly (Plant | null)[] => gg.gameMgr.battle.getAllPlants();

/** A button of the lobby, with the caption below it. */
export function inLobby(name: string): Target | null {
  const button = ViewMgr.Inst.MainUINode?.descendant(name);
  return at(button, { upTo: button?.child('label') });
}

/** The lobby's card of a mode. */
export const modeCard = (name: 'btnMaoXian' | 'Cgms'): Target | null =>
  at(ViewMgr.Inst.MainUINode?.descendant(name), { isRound: true });

export const startOfRun = (): Target | null =>
  at(gg.panelRouter.getPanel(PanelConfigs.adventure)?.descendant('labCostVit')?.parent);

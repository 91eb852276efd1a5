import { wait } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { homes } from '#src/framework/panels/pageModes';
import { ViewMgr } from './ViewMgr';

const AGAIN_MS = 1000;

/**
 * Whether the player can be led elsewhere, such as to a match that begins: they are in the lobby or on a page above it,
 * and not on the way into a run. False while the page of a mode opens, since it would cover a question to the player.
 */
export function isFree(): boolean {
  const { gameMgr, panelRouter, tzUtils } = gg;
  const isOpening = ViewMgr.Inst.opening.some((path) => homes.has(path));
  if (isOpening || gameMgr.isEntering || panelRouter.isShow({ panel: PanelConfigs.pvpMatch })) return false;
  const mode = gameMgr.getGameMode();
  const isAtHome = panelRouter.getShowPanel().some((path) => homes.get(path) === mode);
  return mode === GAMEMODE.main || (isAtHome && !tzUtils.isBlocked());
}

/**
 * Whether a match that goes on can begin now: the player is free and waits for nothing. A page that they have just asked
 * for would open over the match and hide it.
 */
export const canBeginMatch = (): boolean => isFree() && !gg.tzUtils.isBlocked();

/** Resolves once the player is free. Not every run ends in the lobby itself, so this is looked at again and again. */
export async function whenFree(): Promise<void> {
  do await wait(AGAIN_MS);
  while (!isFree());
}

import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';

const { adventure, gageTask1, pvpMatch, pvpView, towerHomePage } = PanelConfigs;
const { peakBattleActivity, peakBattleEndRank, peakBattleInfo } = PanelConfigs;

/** The stage of the week decides which of these pages is shown. */
export const pagesOfTournament: readonly PanelRecord[] = [peakBattleActivity, peakBattleInfo, peakBattleEndRank];
export const isShown = (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel });
export const isPageShown = (): boolean => pagesOfTournament.some(isShown);

/** Pages above the lobby that set the mode of their runs as soon as they open. */
const homes: ReadonlyMap<GAMEMODE, PanelRecord> = new Map([
  [GAMEMODE.nomal, adventure],
  [GAMEMODE.chanllenge, gageTask1],
  [GAMEMODE.pvp, pvpView],
  [GAMEMODE.tower, towerHomePage],
]);

/** Whether the player is in the lobby or on a page above it. False on the way into a run, too. */
export function isInLobby(): boolean {
  const mode = gg.gameMgr.getGameMode();
  const home = homes.get(mode);
  const isBusy = gg.gameMgr.isEntering || gg.tzUtils.isBlocked();
  return mode === GAMEMODE.main || (!!home && isShown(home) && !isShown(pvpMatch) && !isBusy);
}

const games: readonly GAMEMODE[] = [GAMEMODE.peak_finals, GAMEMODE.peak_qualifier, GAMEMODE.peak_replay];
export const isTournament = (mode: GAMEMODE): boolean => games.includes(mode);

import { GAMEMODE } from '#src/enums/run';
import { PanelConfigs } from './PanelConfigs';

type Modes = ReadonlyMap<string, GAMEMODE>;

const { adventure, gageTask1, pvpView, towerHomePage } = PanelConfigs;
const { GameFighting_dispatch, PlaybackFight_1v1Battle, peakBattlePlaybackFight } = PanelConfigs;
const { peakBattleActivity, peakBattleEndRank, peakBattleInfo } = PanelConfigs;

/** The modes that players enter from a page, by its prefab's path. What they can do there depends on the mode already. */
export const homes: Modes = new Map([
  [adventure.prefabPath, GAMEMODE.nomal],
  [gageTask1.prefabPath, GAMEMODE.chanllenge],
  [pvpView.prefabPath, GAMEMODE.pvp],
  [towerHomePage.prefabPath, GAMEMODE.tower],
]);

/** All pages with a mode of their own. The game is in that of the topmost one; other pages leave it as it is. */
export const pageModes: Modes = new Map([
  ...homes,
  // Fights that belong to no run.
  [GameFighting_dispatch.prefabPath, GAMEMODE.dispatch],
  [PlaybackFight_1v1Battle.prefabPath, GAMEMODE.battle1v1_replay],
  [peakBattlePlaybackFight.prefabPath, GAMEMODE.peak_replay],
  // The tournament opens above the page of any mode.
  [peakBattleActivity.prefabPath, GAMEMODE.main],
  [peakBattleEndRank.prefabPath, GAMEMODE.main],
  [peakBattleInfo.prefabPath, GAMEMODE.main],
]);

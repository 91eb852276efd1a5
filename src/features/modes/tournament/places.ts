import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';

const { peakBattleActivity, peakBattleEndRank, peakBattleInfo } = PanelConfigs;

/** The stage of the week decides which of these pages is shown. */
export const pagesOfTournament: readonly PanelRecord[] = [peakBattleActivity, peakBattleInfo, peakBattleEndRank];
export const isShown = (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel });
export const isPageShown = (): boolean => pagesOfTournament.some(isShown);

const games: readonly GAMEMODE[] = [GAMEMODE.peak_finals, GAMEMODE.peak_qualifier, GAMEMODE.peak_replay];
export const isTournament = (mode: GAMEMODE): boolean => games.includes(mode);

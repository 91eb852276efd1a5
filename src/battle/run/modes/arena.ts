import { GlobalSetting } from '#src/enums/GlobalSetting';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CardRankWeight1v1_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { nameless, stranger, trialBoss } from '../opponents/sources';
import { begunIf } from '../Progress';
import { type Mode, roundOfRow } from './Mode';

/** The mode in which a player builds a row for the matches of the arena. */
export const arenaRow: Mode = {
  panel: PanelConfigs.GameView_1v1Prepare,
  price: 'free',
  progress: (run) => begunIf(!!run),
  rounds: CardRankWeight1v1_Config,
  sunshine: (hub, usual) => hub.getGlobalConfg(GlobalSetting.arenaStartSunshine)?.globalNum ?? usual,
  income: (hub) => hub.getGlobalConfg(GlobalSetting.arenaRoundSunshine)?.globalNum ?? 1,
  hasBoss: true,
  isTrial: true,
  opponent: trialBoss,
};

export const arena: Mode = {
  panel: PanelConfigs.GameView_1v1Battle,
  music: 'game1v1/game1v1_prepareBgm',
  bundles: [BundleConfigs.BundleArena, BundleConfigs.BundleArenaCommonWin],
  isPaidBefore: true,
  progress: (run) => begunIf(!!run),
  rounds: CardRankWeight1v1_Config,
  round: roundOfRow,
  isComputed: true,
  opponent: (_hub, take) => take(null, stranger(upper.arena.fightData?.opponentInfo)),
};

export const arenaReplay: Mode = {
  panel: PanelConfigs.GameView,
  isComputed: true,
  opponent: (_hub, take) => take(null, nameless),
};

import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CardRankWeightDF_Config, CardRankWeightDFZC_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { nameless, stranger, trialBoss } from '../opponents/sources';
import { begunIf } from '../Progress';
import { type Mode, roundOfRow } from './Mode';

export const trial: Mode = {
  panel: PanelConfigs.GameView_PeakQualifier,
  isPaidBefore: true,
  progress(run) {
    const { roundCount } = upper.peakBattle.qualifierGlobalData;
    return begunIf(!!run && (run.roundData?.length ?? 0) < roundCount);
  },
  rounds: CardRankWeightDF_Config,
  hasBoss: true,
  isTrial: true,
  opponent: trialBoss,
};

export const finals: Mode = {
  panel: PanelConfigs.GameView_PeakFinals,
  isPaidBefore: true,
  progress: (run) => begunIf(!!run),
  rounds: CardRankWeightDFZC_Config,
  round: roundOfRow,
  sunshine: (hub) => hub.getRoundConfig(hub.getRound()).sunNum,
  isComputed: true,
  opponent: (_hub, take) => take(null, stranger(upper.peakBattle.peakFinalsBattleInfo?.opponentInfo)),
};

export const finalsReplay: Mode = {
  panel: PanelConfigs.GameView,
  isComputed: true,
  opponent: (_hub, take) => take(null, nameless),
};

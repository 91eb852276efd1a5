import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { pvp_rankWeight_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { begunIf } from '../Progress';
import { type Mode, roundOfRow } from './Mode';

export const rooms: Mode = {
  panel: PanelConfigs.GameView_pvp,
  music: 'pvp/pvp_beiZhanBgm',
  bundles: [BundleConfigs.BundleArena, BundleConfigs.BundleArenaCommonWin],
  isPaidBefore: true,
  progress: (run) => begunIf(!!run),
  rounds: pvp_rankWeight_Config,

  // The room's server counts lives, sunshine and rounds.
  lives: () => upper.pvp.myPVPData?.remainHp ?? 0,
  sunshine: () => upper.pvp.myPVPData?.sunshine ?? 0,
  round: roundOfRow,

  isComputed: true,
  opponent(_hub, take) {
    const { headBox, userAvatar = '', userNickName = '' } = upper.pvp.battlePVPData ?? {};
    take(null, { headIcon: userAvatar, name: userNickName, headBox });
  },
};

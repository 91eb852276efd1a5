import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { pvp_rankWeight_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { type Mode, playing } from './Mode';

export const rooms: Mode = {
  panel: PanelConfigs.GameView_pvp,
  music: 'pvp/pvp_beiZhanBgm',
  bundles: [BundleConfigs.BundleArena, BundleConfigs.BundleArenaCommonWin],
  isPaidBefore: true,
  inProgress: (run) => playing(!!run),
  rounds: pvp_rankWeight_Config,

  round() {
    const { isShopping, myPVPData: room } = upper.pvp;
    // The room counts on before its fight, the player after it.
    const isAhead = !isShopping && !!room?.lastRoundUserId;
    return (room?.currentRoundId ?? 1) - (isAhead ? 0 : 1);
  },

  isComputed: true,
  opponent(_hub, take) {
    const fight = upper.pvp.battlePVPData;
    take(null, { headIcon: fight?.arenaTalentIds[0] ?? '', name: fight?.userNickName ?? '' });
  },
};

import { gg } from '#src/framework/gg';
import { upper } from '#src/upper/index';
import { begunIf } from '../Progress';
import { adventure } from './adventure';
import type { Mode } from './Mode';

/** It goes on where an adventure has ended, so nobody pays for it. */
export const endless: Mode = {
  panel: adventure.panel,
  costs: adventure.costs,
  progress: (_run, hub) => begunIf(hub.isEndless()),

  opponent(hub, take, fail) {
    hub.battle.options.isFromServer = upper.endless.isPlayingServerFight;
    const computed = upper.endless.fightServerData;
    const opponent = hub.getForeverRightInfo();
    if (computed) take(null, { headIcon: computed.avatar, name: computed.nick });
    else if (opponent) {
      hub.setGhostBonuses(opponent.otherData);
      const { avatar, nick, cupNum, userSectionData } = opponent;
      take(userSectionData, { headIcon: avatar, name: nick, cupNum: cupNum ?? null });
    } else {
      gg.tzUtils.showToast('数据异常，请联系客服');
      fail();
    }
  },
};

import { gg } from '#src/framework/gg';
import type { EndlessRobot } from '#src/network/messages/requests/pve';
import { upper } from '#src/upper/index';
import type { GameMgr } from '../GameMgr';
import { begunIf } from '../Progress';
import { adventure } from './adventure';
import type { Mode } from './Mode';

/** There may be many floors, so the run keeps only what its result shows of the opponents' rows. */
function note(hub: GameMgr, { avatar, cupNum, nick, userSectionData }: EndlessRobot): void {
  const row = userSectionData.map((unit) => unit && { name: unit.name, cultivateLV: unit.cultivateLV });
  hub.noteOpponent(row, { headIcon: avatar, name: nick, cupNum });
}

/** It goes on where an adventure has ended, so nobody pays for it. */
export const endless: Mode = {
  panel: adventure.panel,
  costs: adventure.costs,
  progress: (_run, hub) => begunIf(hub.isEndless()),

  opponent(hub, take, fail) {
    hub.battle.options.isFromServer = upper.endless.isPlayingServerFight;
    const computed = upper.endless.fightServerData;
    const opponent = computed
      ? hub.getPveEndlessRobotList()?.find(({ roundsIndex }) => roundsIndex === computed.roundsIndex)
      : hub.getForeverRightInfo();
    if (opponent) note(hub, opponent);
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

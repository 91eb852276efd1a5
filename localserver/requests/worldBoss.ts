import { settingOf } from '#content/globalConfig';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { LAST_REPORTS } from '#src/network/messages/requests/worldBoss';
import { parse, readRow } from '../accounts/runReports';
import { recordsOf } from '../ladders/records';
import { WorldBoss } from '../worldBoss/WorldBoss';
import { begunWindow, comingWindow } from '../worldBoss/windows';
import { impossible, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

/** The most rounds of a challenge, including those after a revival. */
const MOST_ROUNDS = 13;

export const worldBoss: Requests = {
  'worldBoss/homePageV1': reads(({ now, player, store }) => {
    const window = comingWindow(now);
    const boss = new WorldBoss(store, window);
    return {
      activityStartTime: window.begin,
      activityEndTime: window.end,
      worldBossHp: boss.health(now),
      worldBossTotalHp: boss.total,
      userTotalDamage: boss.scoreOf(player),
    };
  }),

  // When a window has just ended, its last places are still asked for.
  'worldBoss/getWorldBossRankV1': reads((call) => {
    const { own, rows } = recordsOf(new WorldBoss(call.store, begunWindow(call.now)).board(call));
    return { worldBossRankInfo: rows, userRankInfo: own };
  }),

  'worldBoss/syncRecordV1': (call, { attacksNum, plantIds }) => {
    const { account, now, store } = call;
    const window = begunWindow(now);
    if (now >= window.end + LAST_REPORTS) throw new Refusal(REFUSED, '活动已结束');
    readRow(call, plantIds);
    const challenges = settingOf(GlobalSetting.worldBossChallenges).globalNum!;
    const { count, end } = account.secrets.bossFights;
    const fights = end === window.end ? count : 0;
    const boss = new WorldBoss(store, window);
    // The best rows do thousands of damage in one fight, but nobody more than the boss can take.
    const isPossible = Number.isInteger(attacksNum) && attacksNum >= 0 && attacksNum <= boss.total;
    if (!isPossible || fights >= challenges * MOST_ROUNDS) impossible();
    account.secrets.bossFights = { end: window.end, count: fights + 1 };
    if (attacksNum > 0) boss.strike(call, attacksNum, plantIds.map(parse));
    return {};
  },
};

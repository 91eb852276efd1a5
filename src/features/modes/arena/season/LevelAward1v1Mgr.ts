import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { askRoom } from '#src/network/requests/askRoom';
import { claim } from '#src/network/requests/claim';
import { type ScoreBandRow, serverTables } from '#src/tables/server/index';
import type { ScoreHome } from '../../seasons/road/RoadMode';

/** The road is the same in every season. */
const SEASON = 1;

/** The rewards that players reach with their score in the arena. */
export class LevelAward1v1Mgr {
  static get INST(): LevelAward1v1Mgr {
    return single(LevelAward1v1Mgr);
  }

  get bands(): readonly ScoreBandRow[] {
    return serverTables.allConfigData.soloScoreConfigMap.filter(({ season }) => season === SEASON);
  }

  async ask(): Promise<ScoreHome | null> {
    const { reply } = await askRoom('soloArenaScore/homePageV1', {});
    if (!reply) return null;
    const { getRewards: taken, maxScore, score, selectCard: chosen } = reply;
    const best = Math.max(score, maxScore);
    gg.userMgr.soloLevelAwardList = this.bands
      .filter(
        ({ level, levelaward, rewards }) => levelaward <= best && rewards.length > 0 && !taken.includes(`${level}`),
      )
      .map(({ level }) => level);
    return { score, maxScore, taken, chosen };
  }

  async claim({ level: id }: ScoreBandRow, cardId?: number) {
    const reply = await claim('soloArenaScore/getRewardV1', { id, cardId });
    if (!reply) return null;
    gg.userMgr.soloLevelAwardList = [...reply.soloScoreGetList];
    gg.eventManager.emit('SoloLevelAwardReceived');
    return reply;
  }

  /** Whether rewards wait to be claimed. */
  canSoloLevelReward(): boolean {
    const waiting = gg.userMgr.soloLevelAwardList;
    return this.bands.some(({ level }) => waiting.includes(level));
  }
}

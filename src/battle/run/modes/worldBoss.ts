import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { bossAlone, nameless } from '../opponents/sources';
import { begunIf } from '../Progress';
import type { Mode } from './Mode';

const START = 20;

export const worldBoss: Mode = {
  panel: PanelConfigs.GameView_worldBoss,
  isPaidBefore: true,
  charge: () => upper.worldBoss.countChallenge(),
  progress: (run) => begunIf((run?.lifeNum ?? 0) > 0),
  costs: { bai: 1, ping: 1 },
  // Lives are the rounds that are left. Rounds count from 1.
  round: (hub) => upper.worldBoss.TotalRound - hub.getLifeNum() + 1,
  sunshine: (hub, usual) => (worldBoss.round!(hub) === 1 ? START : usual),
  mostSunshine: START,

  leavesFoods: true,
  hasBoss: true,
  opponent(hub, take) {
    const { bossType, bossHP } = upper.worldBoss.worldBossInfo;
    const strength = { tempData: { hp: bossHP, att: 0 }, buffData: { ...hub.worldBossBuffData } };
    take(bossAlone(bossType, { eatNum: 0, cultivateLV: 1, ...strength }), nameless);
  },
};

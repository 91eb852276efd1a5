import { names } from '#content/modes/names';
import { HOUR } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

const MOST = 2400;

const window = { activityStartTime: Date.now() - HOUR, activityEndTime: Date.now() + HOUR };
const ranks = names
  .slice(0, 40)
  .map((name, i) => ({ name, ranking: i, score: Math.round(MOST / (1 + i / 6)), avatar: i }));
const told = {
  'worldBoss/getWorldBossRankV1': { worldBossRankInfo: ranks, userRankInfo: { ranking: 17, score: 640 } },
};

const at = (worldBossHp: number) =>
  opened(PanelConfigs.worldBoss, undefined, {
    'worldBoss/homePageV1': { ...window, worldBossHp, worldBossTotalHp: 70_000, userTotalDamage: 640 },
    ...told,
  });

export const worldBoss = at(43_000);
export const worldBossFallen = at(0);
export const worldBossAward = opened(PanelConfigs.worldBossAward);

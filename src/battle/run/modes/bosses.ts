import { ActionPlant } from '#src/enums/ActionPlant';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { BOSS_SHOP_ROUND, ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { bossAlone, nameless } from '../opponents/sources';
import type { Mode } from './Mode';

const USUAL_LIVES = 10;

export const bosses: Mode = {
  panel: PanelConfigs.GameView_chanllenge,
  price: ProStuck.ChallengeBoss,
  lives: (hub) => hub.getGlobalConfg(GlobalSetting.bossLives)?.globalNum ?? USUAL_LIVES,
  costs: { bai: 1, ping: 1 },
  onlyRow: BOSS_SHOP_ROUND,
  sunshine: (hub, usual) =>
    upper.challengeBoss.getSuperSunFlowerBossDefaultJbNum() ||
    (hub.getGlobalConfg(GlobalSetting.bossStartSunshine)?.globalNum ?? usual),

  hasBoss: true,
  opponent(hub, take) {
    const { cfg } = hub.getChallengeBoss();
    const debugged = Number(hub.debugRightList?.split(',')[0]);
    const id = debugged || (cfg ? Number(cfg.skill) : ActionPlant.yangcongboss);
    take(bossAlone(id, { eatNum: 0, cultivateLV: 1, challengeBoss_condition: cfg?.condition }), nameless);
  },
};

import { GAMEINITYGNUM, ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { type Mode, notPlaying, playing } from './Mode';

export const tower: Mode = {
  panel: PanelConfigs.GameView_Tower,
  price: ProStuck.Tower,
  isPaidAgain: (run) => !run || !!(run.towerIsRemake && run.needCostTl),
  begin: (granted, refused) => upper.tower.startBattle(granted, refused),
  costs: { bai: 3, ping: 1 },
  sunshine: () => upper.tower.getDefaultJbNum(true),
  income: (hub) => upper.tower.getDefaultJbNum(hub.towerIsRemake),

  inProgress(run) {
    const { plantLeftData = [], shopPlantData = [], foodData = [], roundData = [], floor = 0, jbNum } = run ?? {};
    const hasBegun = jbNum !== GAMEINITYGNUM.tower || floor > 0;
    if (!run || (plantLeftData.length === 0 && !hasBegun)) return notPlaying;
    // Without lives, the floor has to be played again.
    if (run.lifeNum === 0) run.towerIsRemake = true;
    if (run.towerIsRemake) {
      upper.tower.resetUnGameFloorGameData();
      return playing(true);
    }
    return playing(hasBegun || floor !== 0 || [roundData, foodData, shopPlantData].some((list) => list.length > 0));
  },

  opponent: (_hub, _take, _fail, done) => upper.tower.getRightRobot(done),
};

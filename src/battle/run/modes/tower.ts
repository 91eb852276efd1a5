import { ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { markedProgress, Progress } from '../Progress';
import type { Mode } from './Mode';

export const tower: Mode = {
  panel: PanelConfigs.GameView_Tower,
  price: ProStuck.Tower,
  begin: (granted, refused) => upper.tower.startBattle(granted, refused),
  progress: (run) => (run ? markedProgress(run) : Progress.none),
  costs: { bai: 3, ping: 1 },
  sunshine: () => upper.tower.getDefaultJbNum(true),
  income: (hub) => upper.tower.getDefaultJbNum(hub.getTowerRemake()),
  opponent: (_hub, _take, _fail, done) => upper.tower.getRightRobot(done),
};

import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RoadMode } from '../../seasons/road/RoadMode';
import { ScoreRoad, type ScoreRoadData } from '../../seasons/road/ScoreRoad';
import { LevelAward1v1Mgr } from './LevelAward1v1Mgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    LevelAward1v1: ScoreRoadData | undefined;
  }
}

const arenaRoad: RoadMode = {
  panel: PanelConfigs.LevelAward1v1,
  source: '1V1段位奖励',
  get bands() {
    return LevelAward1v1Mgr.INST.bands;
  },
  ask: () => LevelAward1v1Mgr.INST.ask(),
  claim: (band, plantId) => LevelAward1v1Mgr.INST.claim(band, plantId),
};

export class LevelAward1v1 extends ScoreRoad {
  static override readonly className: string = 'LevelAward1v1';
  protected override readonly mode = arenaRoad;
}

import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import { PVPRequest } from '#src/network/requests/pvp';
import { serverTables } from '#src/tables/server/index';
import type { RoadMode, ScoreHome } from '../../seasons/road/RoadMode';
import { ScoreRoad, type ScoreRoadData } from '../../seasons/road/ScoreRoad';
import { PVPMgr } from '../PVPMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpLevelAward: ScoreRoadData;
  }
}

/** The road is the same in every season. */
const SEASON = 1;

const roomsRoad: RoadMode = {
  panel: PanelConfigs.pvpLevelAward,
  source: '段位奖励',
  get bands() {
    return serverTables.allConfigData.pvpScoreConfigMap.filter(({ season }) => season === SEASON);
  },
  ask: () =>
    new Promise<ScoreHome | null>((resolve) =>
      PVPRequest.getInstance().reqAwardSysHomepage(
        ({ getRewards: taken, maxScore, score, selectCard: chosen }) => resolve({ score, maxScore, taken, chosen }),
        () => resolve(null),
      ),
    ),
  async claim({ level: id }, cardId) {
    const reply = await claim('pvpScore/getRewardV1', { id, cardId });
    if (!reply) return null;
    const { mapId, pvpScoreGetList } = reply;
    Object.assign(gg.userMgr.getServerData(), { pvpScoreGetList });
    const season = PVPMgr.Inst.pvpPlayerData;
    if (season) season.pvpScoreGetList = pvpScoreGetList;
    if (mapId && season && !season.pvpMapList.includes(mapId)) season.pvpMapList = [...season.pvpMapList, mapId];
    gg.eventManager.emit('pvpRewardsNotReceived');
    return reply;
  },
  hasMap: (mapSkinId) => PVPMgr.Inst.maps.includes(mapSkinId),
};

export class PVPLevelAward extends ScoreRoad {
  static override readonly className: string = 'PVPLevelAward';
  protected override readonly mode = roomsRoad;
}

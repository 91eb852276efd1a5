import type { Node } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Level_Robot_Config } from '#src/tables/configs';
import { bookReplies } from '../bookReplies';
import { boardOfCups } from '../climbers';
import { opened } from '../opened';
import { buildWorld } from '../world';

/** A challenge to play: `&level=1001` is the first one. */
export const bossGame = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.data.guide.push(GUIDETYPE.NEWUSER);
  gg.userMgr.data.roundAllNum = 8;
  gg.gameMgr.setGameMode(GAMEMODE.chanllenge);
  const id = Number(new URLSearchParams(location.search).get('level') ?? 1001);
  gg.gameMgr.setChallengeBoss(Level_Robot_Config.getDataByKey(id, 'ID') ?? null);
  ViewMgr.Inst.showResViewWindow(gg.gameMgr.getModeGameView());
};

function starBoard() {
  const { cupRankInfo, userRankInfo } = boardOfCups(400);
  return { levelRankInfo: cupRankInfo, userRankInfo };
}

/** Shows a panel to a player who has passed eleven places of the first boss road. */
const onRoad =
  <D>(panel: PanelRecord<D>, data: () => NoInfer<D>) =>
  (stage: Node): void => {
    buildWorld(stage);
    const record = gg.userMgr.getServerData();
    for (let place = 1; place <= 11; place++) {
      record.bossChallengeLevelRecordMap[1000 + place] = 1;
      if (place % 2) record.bossChallengeLevelRecordMap[1100 + place] = 1;
      if (place < 11) record.bossChallengeRewardRecordMap[1000 + place] = 1;
      if (place % 2) record.bossChallengeRewardRecordMap[1100 + place] = 1;
    }
    opened(panel, data(), { ...bookReplies, 'levelRank/getBossRankV1': starBoard() })(stage);
  };

export const bossRoad = onRoad(PanelConfigs.gageTask1, () => undefined);
export const bossLevel = onRoad(PanelConfigs.GageTaskBossInfo, () => ({
  config: Level_Robot_Config.getDataByKey(1012, 'ID')!,
}));
export const bossRanks = onRoad(PanelConfigs.GageRank, () => undefined);

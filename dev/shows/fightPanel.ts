import type { Node } from '#engine';
import { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { makeBattle } from '#src/battle/run/makeBattle';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { buildWorld } from '../world';
import { recordOf } from './fight';

/**
 * The fights of an adventure, one after the other: `&left=nut,xrq*5&right=bwh%2B3` from the front to the back,
 * `&runs=0` for a newcomer, `&speed=4`.
 */
export async function fightPanel(stage: Node): Promise<void> {
  const query = new URLSearchParams(location.search);
  const row = (side: string, usual: string) => (query.get(side) ?? usual).split(',').map(recordOf);
  buildWorld(stage);
  const { eventManager, gameMgr, tzUtils, userMgr } = gg;
  gameMgr.useBattles(makeBattle);
  gameMgr.setGameMode(GAMEMODE.nomal);
  userMgr.data.guide.push(GUIDETYPE.NEWUSER, GUIDETYPE.FRISTLOSE);
  userMgr.data.roundAllNum = Number(query.get('runs') ?? 9);
  vq_common.mpsdk.userinfo = { nickName: '豆豆小园丁', avatarUrl: '' };
  vq_common.serverdata.post = (_path, _fields, ok) => ok?.(JSON.stringify({ error: 0 }));

  const prefab = await loadBundleConfig('resGameView/prefabs/game', 'prefab');
  const node = stage.addChild(prefab!.instantiate());
  const panel = node.needComponent(GameFighting_Level);
  const past = [2, 0, 2, 1, 2];
  gameMgr.resetGameData(panel, null, {
    plantLeftData: row('left', 'nut+1,pineapple,xrq,lotus,baihe'),
    roundData: past,
    tempRoundData: past,
    lifeNum: 8,
  } as never);
  panel.setTempQuickNum(Number(query.get('speed') ?? 1));
  const begin = (): void =>
    tzUtils.showCommonAni1(false, () => {
      const dataPlant = row('right', 'chestnut,yingtao,bwh,whiteMG,xiaonangua');
      gameMgr.clearTempPlant();
      gameMgr.setRightPreGetInfo({ dataPlant, playInfo: { name: '阿呆种菜', headIcon: '', cupNum: 860 } });
      panel.fightingStart(null);
      Object.assign(window, { shown: true });
    });
  eventManager.on('FightOver', () => panel.scheduleOnce(begin, 3));
  begin();
}

/** The fight that new players see first of all. */
export async function firstFight(stage: Node): Promise<void> {
  buildWorld(stage);
  gg.gameMgr.useBattles(makeBattle);
  vq_common.serverdata.post = (_path, _fields, ok) => ok?.(JSON.stringify({ error: 0 }));
  const prefab = await loadBundleConfig(PanelConfigs.pitayaAndGtgGet.prefabPath, 'prefab');
  stage.addChild(prefab!.instantiate());
  Object.assign(window, { shown: true });
}

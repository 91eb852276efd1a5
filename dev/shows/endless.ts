import type { Node } from '#engine';
import { makeBattle } from '#src/battle/run/makeBattle';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { opened } from '../opened';
import { buildWorld } from '../world';
import { recordOf } from './fight';

export const enterForever = opened(PanelConfigs.enterForever, { fn() {}, fnNo() {} });
export const enterForeverRule = opened(PanelConfigs.enterForeverRule);

/** An endless run, floor after floor: `&left=nut,xrq*5` from the front to the back, `&floor=12`. */
export function endless(stage: Node): void {
  const query = new URLSearchParams(location.search);
  buildWorld(stage);
  const { gameMgr, userMgr } = gg;
  gameMgr.useBattles(makeBattle);
  gameMgr.setGameMode(GAMEMODE.forever);
  userMgr.data.guide.push(GUIDETYPE.NEWUSER);
  userMgr.data.roundAllNum = 9;
  vq_common.serverdata.post = (_path, _fields, ok) => ok?.(JSON.stringify({ error: 0 }));
  gameMgr.setPveEndLessRoundNum(Number(query.get('floor') ?? 1) - 1);
  const names = ['chestnut', 'yingtao', 'bwh', 'whiteMG', 'xiaonangua'];
  const floors = Array.from({ length: 40 }, (_, i) => ({
    roundsIndex: i + 1,
    userId: '',
    avatar: '',
    nick: `守护者${i + 1}`,
    userSectionData: names.slice(0, 1 + (i % 5)).map(recordOf),
  }));
  gameMgr.setPveEndlessRobotList(floors);
  const row = (query.get('left') ?? 'nut*9+3,pineapple*9+3,xrq*9+3,lotus*9+3,baihe*9+3').split(',').map(recordOf);
  gameMgr.toForeverFight(row, () => Object.assign(window, { shown: true }));
}

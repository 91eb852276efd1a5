import type { Node } from '#engine';
import { makeBattle } from '#src/battle/run/makeBattle';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { CultivateMgr } from '#src/features/cultivate/CultivateMgr';
import { plugManagers } from '#src/features/managers';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { buildWorld } from '../world';
import { recordOf } from './fight';

/**
 * The preparation of an adventure, ready to play: `&row=nut,xrq+2` for who stands on the board, from the front to the
 * back, `&round=6`, `&sunshine=30`; `&runs=2` for the hints of a new player.
 */
export function prepare(stage: Node): void {
  const query = new URLSearchParams(location.search);
  buildWorld(stage);
  const { gameMgr, userMgr } = gg;
  plugManagers();
  gameMgr.useBattles(makeBattle);
  gameMgr.setGameMode(GAMEMODE.nomal);
  const cards = serverTables.allConfigData!.cardConfig;
  userMgr.initServerData({
    userCardMap: Object.fromEntries(cards.map(({ id }) => [id, JSON.stringify({ id, level: 3, excessCardsNum: 0 })])),
  });
  userMgr.data.guide.push(GUIDETYPE.NEWUSER);
  userMgr.data.roundAllNum = Number(query.get('runs') ?? 9);
  CultivateMgr.Inst.fightItemIds = serverTables.allConfigData!.fightItemConfig.map(({ itemId }) => itemId);
  const rounds = Number(query.get('round') ?? 6) - 1;
  const row = (query.get('row') ?? 'nut+1,xrq,baihe,hg+2,').split(',').map(recordOf);
  const run = {
    plantLeftData: row,
    shopPlantData: [],
    roundData: Array(rounds).fill(2),
    tempRoundData: Array(rounds).fill(2),
    lifeNum: 8,
    jbNum: Number(query.get('sunshine') ?? 30),
  };
  userMgr.data.gameData = run as never;
  ViewMgr.Inst.showResViewWindow(PanelConfigs.GameView, () => Object.assign(window, { shown: true }));
}

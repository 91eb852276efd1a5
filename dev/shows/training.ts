import type { Node } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { opened } from '../opened';
import { buildWorld } from '../world';

export const teachMain = opened(PanelConfigs.TeachMain);
export const teachResult = opened(PanelConfigs.TeachResult, { result: true });
export const testSet = opened(PanelConfigs.testSet);

const training = (mode: GAMEMODE) => (stage: Node) => {
  buildWorld(stage);
  gg.userMgr.data.guide.push(GUIDETYPE.NEWUSER);
  gg.gameMgr.setTeachLv(Number(new URLSearchParams(location.search).get('level') ?? 0));
  gg.gameMgr.setGameMode(mode);
  ViewMgr.Inst.showResViewWindow(gg.gameMgr.getModeGameView());
};

/** A lesson to play, `&level=0` to 2. */
export const teachGame = training(GAMEMODE.teach);
export const testGame = training(GAMEMODE.test);

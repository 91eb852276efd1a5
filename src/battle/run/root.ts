import { gg } from '#src/framework/gg';
import { plug } from '#src/upper/index';
import { Blessings } from './Blessings';
import { GameMgr } from './GameMgr';
import { TestGameMgr } from './TestGameMgr';

/** Gives the root object its run hub, and lower code what it asks of the run. Called once. */
export function buildRun(): void {
  gg.gameMgr = new GameMgr();
  plug({
    buffCards: Blessings.Inst,
    testGame: TestGameMgr.INST,
  });
}

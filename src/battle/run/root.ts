import { gg } from '#src/framework/gg';
import { plug } from '#src/upper/index';
import { Blessings } from './Blessings';
import { GameMgr } from './GameMgr';
import { TestGameMgr } from './TestGameMgr';

/** Gives the root object its run hub, once, and the hub to those who ask for it from below. */
export function buildRun(): void {
  gg.gameMgr = new GameMgr();
  plug({
    buffCards: Blessings.Inst,
    hub: gg.gameMgr,
    genrePacks: gg.gameMgr,
    run: gg.gameMgr,
    testGame: TestGameMgr.INST,
  });
}

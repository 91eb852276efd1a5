import { expect, test } from 'vitest';
import { director, instantiate, type NodeSpec } from '#engine';
import { GameFighting } from '#src/battle/fight/GameFighting';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { lineup, type UnitSpec } from '#tests/kit/fight';
import { panelWorld } from '#tests/kit/panelWorld';

interface Fight {
  left?: readonly UnitSpec[];
  right?: readonly UnitSpec[];
  runs?: number;
  mode?: GAMEMODE;
}

const strong: UnitSpec = { nut: { cultivateLV: 5, eatNum: 3, buffData: { hp: 40, att: 40 } } };

/** A round whose preparation is over, with the panel of its fight. */
async function fightWorld({ left = [strong], right = ['hg'], runs = 9, mode = GAMEMODE.test }: Fight = {}) {
  const world = await panelWorld({
    mode,
    save: { dVer: '2.0.0', roundAllNum: runs, guide: [GUIDETYPE.NEWUSER, GUIDETYPE.FRISTLOSE] },
  });
  const { default: game } = await import('#assets/resGameView/prefabs/game');
  const node = director.scene!.addChild(instantiate(game as NodeSpec));
  const panel = node.needComponent(GameFighting);
  const { gameMgr } = gg;
  gameMgr.resetGameData(panel, null, { plantLeftData: lineup(left), roundData: [], lifeNum: 10 } as never);
  const results: unknown[] = [];
  gg.eventManager.on('FightOver', (result) => results.push(result));
  gameMgr.getTestMatchPlayData = () => ({ data: lineup(right), info: { headIcon: '', name: '阿呆种菜' } });
  let isBlocked = false;
  Object.assign(gg.tzUtils, {
    showBlock: async () => void (isBlocked = true),
    hideBlock: () => void (isBlocked = false),
    // Curtains are modules, which take real time to load.
    showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.(),
  });
  return { ...world, panel, results, isBlocked: () => isBlocked };
}

test('a fight goes from the closed curtain to its result', async () => {
  const { isBlocked, panel, results, run } = await fightWorld();
  void gg.tzUtils.showBlock();
  panel.fightingStart(null);
  await run(4);
  expect([isBlocked(), gg.gameMgr.battle.getIsOnFight()]).toEqual([false, true]);
  await run(30);
  expect(results).toEqual([{ failLose: 0, type: RoundResult.won }]);
  expect(gg.gameMgr.gettRoundsType()).toEqual([RoundResult.won]);
});

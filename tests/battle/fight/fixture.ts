import { director, instantiate } from '#engine';
import type { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { lineup, type UnitSpec } from '#tests/kit/fight';
import { panelWorld } from '#tests/kit/panelWorld';

/** No unit of the first tiers can beat it. */
export const giant: UnitSpec = { nut: { buffData: { hp: 90, att: 90 } } };

interface Round {
  left?: readonly UnitSpec[];
  right?: readonly UnitSpec[];
  mode?: GAMEMODE;
  /** How many adventures the player has finished. */
  runs?: number;
  /** How the rounds before have ended. */
  rounds?: readonly number[];
  lives?: number;
  guide?: readonly GUIDETYPE[];
}

/** A round whose preparation is over, and the panel of its fight. */
export async function fightWorld({
  left = [giant],
  right = ['hg'],
  mode = GAMEMODE.nomal,
  runs = 9,
  rounds = [],
  lives = 10,
  guide = [GUIDETYPE.NEWUSER, GUIDETYPE.FRISTLOSE],
}: Round = {}) {
  const world = await panelWorld({ mode, save: { dVer: '2.0.0', roundAllNum: runs, guide } });
  const { default: game } = await import('#assets/resGameView/prefabs/game');
  const node = director.scene!.addChild(instantiate(game));
  const panel = node.getComponent('GameFighting_Level') as GameFighting_Level;
  const { eventManager, gameMgr, tzUtils } = gg;
  const run = { plantLeftData: lineup(left), roundData: [...rounds], tempRoundData: [...rounds], lifeNum: lives };
  gameMgr.resetGameData(panel, null, run as never);
  gameMgr.setRightPreGetInfo({ dataPlant: lineup(right), playInfo: { headIcon: '', name: '阿呆种菜' } });
  const results: unknown[] = [];
  eventManager.on('FightOver', (result) => results.push(result));
  const screen = { isBlocked: true };
  Object.assign(tzUtils, {
    showBlock: async () => void (screen.isBlocked = true),
    hideBlock: () => void (screen.isBlocked = false),
    // Curtains are modules, which take real time to load.
    showCommonAni: (_isOpen: boolean, done?: () => void) => done?.(),
    showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.(),
  });

  /** Fights until the run has the result. */
  async function fightOut(): Promise<void> {
    panel.fightingStart(null);
    for (let i = 0; i < 200 && results.length === 0; i++) await world.run(0.5);
  }
  return { ...world, panel, hub: gameMgr, results, screen, fightOut };
}

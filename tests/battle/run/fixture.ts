import { director } from '#engine';
import type { UnitRecord } from '#src/battle/units/records';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { Answers } from '#tests/kit/answer';
import { lineup, type UnitSpec } from '#tests/kit/fight';
import { loadSheets } from '#tests/kit/sheets';
import { owned, playerWorld } from '#tests/player/fixture';

interface World {
  mode?: GAMEMODE;
  /** The player's stored record. */
  save?: object;
  upper?: Answers;
  /** Levels of the cards that the player owns. */
  cards?: Record<number, number>;
}

/** A player who may begin a run, with all tables of the game. */
export async function runWorld({ mode = GAMEMODE.nomal, save, upper, cards = {} }: World = {}) {
  const world = await playerWorld({
    save: { dVer: '2.0.0', roundAllNum: 9, ...save },
    server: owned(cards),
    mode,
    upper,
  });
  loadSheets();
  const hub = gg.gameMgr;
  return {
    ...world,
    hub,
    /** Puts units into a row, as if they had been bought. */
    stand(units: readonly UnitSpec[], isLeft = true): void {
      hub.battle.setRow(lineup(units) as readonly (UnitRecord | null)[], isLeft);
    },
    board: (isLeft = true): string =>
      hub.battle
        .getAllPlants(isLeft)
        .map((unit) => (unit ? `${unit.name} ${unit.getHp()}/${unit.getAtt()}` : '-'))
        .join(', '),
    /** Lets so much game time pass, in frames. */
    play(seconds: number): void {
      for (let left = seconds; left > 0; left -= 0.05) director.step(0.05);
    },
    /** The stored record, as the next start of the game finds it. */
    stored: (): object => JSON.parse(JSON.stringify(world.user.data)),
  };
}

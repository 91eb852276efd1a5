import { expect, test } from 'vitest';
import type { FightAction, Turn } from '#src/battle/core/record/FightRecord';
import { Playback, type PlaybackOptions } from '#src/battle/core/record/Playback';
import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { FoodType } from '#src/enums/skill';
import { type FightWorld, fight } from '#tests/kit/fight';

const unit = (
  name: PlantName,
  basicHp: number,
  basicAtt = 1,
  more: Partial<GivenServerUnit> = {},
): GivenServerUnit => ({
  id: ActionPlant[name],
  star: 1,
  basicHp,
  basicAtt,
  ...more,
});

interface Played extends FightWorld {
  playback: Playback;
  /** How often the end was told. */
  ends: number;
}

/** A record whose first turn builds these rows; the last one is never played. */
function play(
  left: (GivenServerUnit | null)[],
  right: (GivenServerUnit | null)[],
  turns: readonly Turn[],
  options?: PlaybackOptions,
): Played {
  const boards: FightAction = { type: 'battle_array', leftBattleArray: left, rightBattleArray: right };
  const world = fight({ isFromServer: true });
  const playback = new Playback(world.battle, [[boards], ...turns, [boards]], options);
  const played = Object.assign(world, { playback, ends: 0 });
  playback.start(() => played.ends++);
  return played;
}

const end = (played: Played): Played => {
  played.run();
  expect(played.ends).toBe(1);
  return played;
};

test('blows: both at once, a frame apart; what follows waits for them, and the rows decide', () => {
  const blow = { type: 'normal_attack', toPlantIndex: [0], plantIndex: 0 } as const;
  const played = play(
    [unit('apple', 9), unit('apple', 5)],
    [unit('apple', 4, 6)],
    [
      [
        { ...blow, plantIsLeft: true, toPlantIsLeft: false, sdNum: [-4] },
        { ...blow, plantIsLeft: false, toPlantIsLeft: true, sdNum: [-6], shieldNum: [2] },
        { type: 'get_shell', plantIsLeft: true, plantIndex: 0 },
      ],
    ],
  );
  const { battle } = played;
  while (played.playback._doingIndex < 1) battle.clock.advance(0.01);
  battle.clock.advance(1 / 60);
  expect(played.unit(0).getHp()).toBe(3);
  expect(played.unit(0, false).isDie).toBe(true);
  expect(played.unit(0).isHaveGuoKeBuff()).toBe(false);
  end(played);
  expect(played.board()).toBe('apple 3/1, apple 5/1');
  expect(played.unit(0).getProtectHP()).toBe(2);
  expect(played.unit(0).isHaveGuoKeBuff()).toBe(true);
  expect(played.playback.result).toBe(RoundResult.won);
});

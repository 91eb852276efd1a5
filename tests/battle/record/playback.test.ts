import { expect, test, vi } from 'vitest';
import { type FightAction, outcomeOf, type Turn } from '#src/battle/core/record/FightRecord';
import { Playback, type PlaybackOptions } from '#src/battle/core/record/Playback';
import { _fixSkillArrToParm } from '#src/battle/core/record/serverSkill';
import type { Plant } from '#src/battle/units/Plant';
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
  /** How often the playback has reported its end. */
  ends: number;
}

/** Plays a record back. Its first turn builds these rows; the last turn of a record is never played. */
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

test('both blows of a clash land almost at once, what follows waits for them, and the rows decide the result', () => {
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

test('a played back skill hits the targets of the record with its numbers; skills for the whole board take a turn', () => {
  const played = play(
    [unit('yingtao', 3), unit('violet', 5), unit('yinghua', 5)],
    [unit('xiaonangua', 7), null, unit('nut', 9, 1, { haveShell: true })],
    [
      [
        {
          type: 'skill_attack',
          plantIsLeft: true,
          plantIndex: 0,
          toPlantIsLeft: true,
          toPlantIndex: [1],
          sdNum: [0, -2],
        },
        {
          type: 'skill_attack',
          plantIsLeft: true,
          plantIndex: 0,
          toPlantIsLeft: false,
          toPlantIndex: [0],
          sdNum: [-7],
        },
      ],
      [
        {
          type: 'skill_attack',
          plantIsLeft: true,
          plantIndex: 1,
          toPlantIsLeft: true,
          toPlantIndex: [2],
          att: 1,
          hp: 2,
          generalFloatNum: 3,
        },
      ],
      // A hit of 0 breaks the shell.
      [{ type: 'longjuanfeng', plantIsLeft: true, plantIndex: 1, toPlantIndex: [2, 0], sdNum: [-2, null, 0] }],
      [
        {
          type: 'summon',
          plantIsLeft: false,
          plantIndex: 0,
          cloneInfo: [{ ...unit('zombie', 4), index: 2 }],
        },
      ],
    ],
  );
  end(played);
  expect(played.board()).toBe('yingtao 3/1, violet 3/1, yinghua 11/4');
  expect(played.board(false)).toBe('zombie 4/1, nut 9/1');
  expect(played.unit(3, false).isHaveGuoKeBuff()).toBe(false);
});

test('all units that a skill has killed fall before the skill is over', () => {
  const hit = {
    type: 'skill_attack',
    plantIsLeft: true,
    plantIndex: 0,
    toPlantIndex: [0, 1],
    sdNum: [-9, -9],
  } as const;
  const played = play([unit('corn', 9)], [unit('nut', 9), unit('hg', 9), unit('apple', 9)], [[hit]]);
  end(played);
  expect(played.board(false)).toBe('apple 9/1');
});

test('a soul link shares a blow among units, and lasts for as many blows as the record says', () => {
  const linked = { tempBattleFoodSet: [{ name: 'guantou_lhlj', skillData: [1] }] } as const;
  const played = play(
    [unit('apple', 9)],
    [unit('apple', 9, 1, linked), unit('apple', 9), unit('apple', 2)],
    [
      [
        {
          type: 'normal_attack',
          plantIsLeft: true,
          plantIndex: 0,
          toPlantIndex: [0, 1, 2],
          sdNum: [-3, -1, -2],
          shieldNum: [0, 4],
          subType: 1,
        },
      ],
    ],
  );
  end(played);
  expect(played.board(false)).toBe('apple 6/1, apple 8/1');
  expect(played.unit(1, false).getProtectHP()).toBe(4);
  expect(played.unit(0, false).getFoodData(FoodType.guantou_lhlj)).toBeNull();
  expect(played.playback.result).toBeNull();
});

test('units change places also where the record tells only their new ones', () => {
  const trick = { type: 'move_trick', plantIsLeft: false, plantIndex: 0, toPlantIsLeft: true } as const;
  const row = [unit('apple', 9), unit('nut', 5), unit('hg', 3)];
  const played = play(row, [unit('apple', 4)], [[{ ...trick, sdNum: [2, null, 0] }]]);
  expect(end(played).board()).toBe('hg 3/1, nut 5/1, apple 9/1');
});

test('the player on the right sees their own row on the left', () => {
  const win = { leftPlayerDeductBlood: 3, battle_result: 0, action_list: [] };
  expect([outcomeOf(win), outcomeOf(win, false)]).toMatchObject([
    { type: 0, reduceHP: 3 },
    { type: 2, reduceHP: 3 },
  ]);
  expect(outcomeOf({ battle_result: 3, action_list: [] }).type).toBe(RoundResult.drawn);
  const played = play(
    [unit('apple', 9)],
    [unit('hg', 9), unit('nut', 9)],
    [[{ type: 'talent', plantIsLeft: false, plantIndex: 1, toPlantIndex: [1], hp: 2, talentType: 9 }]],
    { isViewerLeft: false },
  );
  end(played);
  expect(played.board()).toBe('hg 9/1, nut 11/1');
});

test('a death in a played back fight is reported, and no unit reacts to it', () => {
  const played = fight({ isFromServer: true });
  const { battle } = played;
  const told: string[] = [];
  battle.world.tell = (what, ...facts) => {
    if (what === 'diedInPlayback' || what === 'event') told.push(`${what} ${(facts[0] as Plant).name}`);
  };
  const boards: FightAction = {
    type: 'battle_array',
    leftBattleArray: [unit('xrq', 2)],
    rightBattleArray: [unit('hg', 2), unit('yinghua', 9)],
  };
  const hit: FightAction = { type: 'skill_attack', plantIsLeft: true, plantIndex: 0, toPlantIndex: [0], sdNum: [-2] };
  new Playback(battle, [[boards], [hit], []]).start(() => {});
  played.run();
  expect(told).toEqual(['diedInPlayback hg']);
  expect(played.board(false)).toBe('yinghua 9/1');
});

test('the targets and numbers that the server sends for a skill are matched to the units', () => {
  const { battle } = play([unit('hg', 1), null, unit('nut', 1), unit('xrq', 1)], [], []);
  battle.clock.advance(0);
  const turn: Turn = [
    { type: 'skill_attack', toPlantIsLeft: true, toPlantIndex: [0], att: 9 },
    { type: 'skill_attack', toPlantIsLeft: true, toPlantIndex: [3, 1, 2], sdNum: [1, 2, 3, 4], att: 5, hp: 6 },
    { type: 'silence', toPlantIsLeft: false, toPlantIndex: [0], silenceRounds: 2 },
    { type: 'wind_of_piracy', toPlantIsLeft: true },
  ];
  const skill = _fixSkillArrToParm(turn);
  const { arr, ...rest } = battle.getServerSkillData(skill, true);
  expect(arr.map((one) => one?.name)).toEqual(['xrq', undefined, 'nut']);
  expect(rest).toMatchObject({ data: [5, 6], sdNum: [4, 2, 3], shieldNum: [0, 0, 0], lpAttInfo: null });
  expect(skill.other).toMatchObject({ right: { silenceRounds: 2 } });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(battle.getServerSkillData(null)).toMatchObject({ arr: [], data: [0, 0], subType: -1 });
});

const shell = (plantIndex: number): FightAction => ({ type: 'get_shell', plantIsLeft: true, plantIndex });
const broken: [what: string, turn: unknown, isRestPlayed: boolean][] = [
  ['an unknown action', [{ type: 'moonlight', plantIsLeft: true, plantIndex: 0 }], true],
  ['a summons without units', [{ type: 'zhongzi', plantIsLeft: true, plantIndex: 0 }], true],
  ['a skill that reaches nobody', [{ type: 'skill_attack', plantIsLeft: true, plantIndex: 0 }], true],
  ['nobody who acts', [{ type: 'skill_attack', plantIsLeft: true, plantIndex: 7 }], false],
  ['a blow without a target', [{ type: 'normal_attack', plantIsLeft: true, plantIndex: 0 }], true],
  ['the loss of a poison', [{ type: 'lose_zhongdu', plantIsLeft: true, plantIndex: 0 }], false],
  ['a talent that nobody has', [{ type: 'polymorph', plantIsLeft: true, plantIndex: 0 }], true],
];
test.each(broken)('playback isn’t held up by %s', (_, turn, isRestPlayed) => {
  const played = end(play([unit('hg', 9), unit('hg', 9)], [], [[...(turn as Turn), shell(0)], [shell(1)]]));
  expect(played.unit(0).isHaveGuoKeBuff()).toBe(isRestPlayed);
  expect(played.unit(1).isHaveGuoKeBuff()).toBe(true);
});

test('a skill that fails or never ends costs its turn only, and a stopped playback can start again', () => {
  const skill: FightAction = { type: 'skill_attack', plantIsLeft: true, plantIndex: 0 };
  const played = play([unit('hg', 9)], [], [[skill], [skill], [shell(0)]]);
  const { battle, faults, playback } = played;
  let calls = 0;
  battle.clock.advance(1);
  played.unit(0).perform = function* () {
    if (++calls === 1) throw new Error('a broken skill');
    yield () => {};
  };
  end(played);
  expect(calls).toBe(2);
  expect(faults.splice(0)).toHaveLength(2);
  expect(played.unit(0).isHaveGuoKeBuff()).toBe(true);

  playback.start(() => played.ends++);
  battle.clock.advance(1);
  playback.stop();
  played.run();
  expect(played.ends).toBe(1);
  playback.start(() => played.ends++);
  played.run();
  expect(played.ends).toBe(2);
  expect(played.board()).toBe('hg 9/1');
});

test('when time is up, no further action begins', () => {
  const played = play([unit('hg', 9)], [unit('hg', 9)], [[shell(0)], [shell(0)]]);
  played.battle.clock.advance(0.5);
  played.playback.isGameOver = true;
  end(played);
  expect(played.unit(0).isHaveGuoKeBuff()).toBe(false);
  expect(played.playback.result).toBeNull();
});

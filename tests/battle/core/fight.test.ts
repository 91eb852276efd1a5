import { expect, test, vi } from 'vitest';
import { Phase } from '#src/battle/core/BattleState';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { fight } from '#tests/kit/fight';

const strong = { cultivateLV: 1, baseData: { hp: 30, att: 5 } };
const weak = { cultivateLV: 1, baseData: { hp: 3, att: 1 } };

test('the stronger row wins, and its units stay wounded until the fight is cleared', () => {
  const world = fight({ left: [{ apple: strong }], right: [{ apple: weak }, null, { hg: weak }] });
  expect(world.play()).toBe(RoundResult.won);
  expect(world.board()).toBe('apple 28/5');
  world.battle.left.clearTempPlant();
  expect(world.board()).toBe('apple 30/5');
});

test('both units in front may fall in one exchange', () => {
  const world = fight({ left: [{ apple: weak }], right: [{ apple: { ...weak, baseData: { hp: 1, att: 3 } } }] });
  expect(world.play()).toBe(RoundResult.drawn);
});

test.each([
  ['a boss acts first', false],
  ['a row that is only tried against a boss acts first', true],
])('%s', (_, isTrial) => {
  const world = fight({ left: ['nut'], right: ['nut'], isBossLevel: true, isTrial });
  const told = vi.spyOn(world.battle, 'told');
  world.play();
  expect(told.mock.calls[0]![1]).toBe(isTrial);
});

test.each([
  ['cannot', { hp: 5, att: 0 }],
  ['hardly', { hp: 1e6, att: 1 }],
])('rows that %s hurt each other end in a draw', (_, baseData) => {
  expect(fight({ left: [{ apple: { baseData } }], right: [{ apple: { baseData } }] }).play()).toBe(RoundResult.drawn);
});

test.each([
  ['a shot', 280, GAMEMODE.nomal, {}, 0.471],
  ['a shot in ranked rooms', 280, GAMEMODE.pvp, {}, 0.342],
  ['a storm', 700, GAMEMODE.nomal, { look: 'longjuanfengEff' } as const, 0.228],
  ['what turns as it rushes', 700, GAMEMODE.nomal, { look: 'rsgEff' } as const, 0.428],
])('%s crosses %d pixels in its own time', (_, distance, mode, shot, seconds) => {
  const world = fight({ left: ['hg'], right: ['hg'], mode });
  const [from, to] = [world.unit(0), world.unit(0, false)];
  from.x = to.x - distance;
  expect(world.battle.stage.shot(from, to, shot)).toBeCloseTo(seconds, 3);
});

test.each([
  [GAMEMODE.nomal, 0.7],
  [GAMEMODE.pvp, 0.35],
])('a skill goes on once the numbers of a gain have risen (mode %i)', (mode, seconds) => {
  expect(
    fight({ left: ['hg'], mode })
      .unit(0)
      .gain(1, 0, 'tempData', 'dacongEff'),
  ).toBe(seconds);
});

test('the same seed gives the same fight at any speed and frame rate', () => {
  const rows = { left: ['hg', 'taozi', 'pear', 'nut'], right: ['hg', 'corn', 'bwh', 'yezi'] } as const;
  const boards = [0, 1 / 60, 4 / 60, 1 / 20, 512 / 60].map((frame) => {
    const world = fight({ ...rows, seed: 7 });
    if (frame === 0) world.play();
    else {
      world.fight.start((result) => {
        world.result = result;
      });
      while (world.result === null) world.battle.clock.advance(frame);
    }
    return [world.result, world.board(true), world.board(false)];
  });
  for (const board of boards) expect(board).toEqual(boards[0]);
});

test('the first answer to an event begins at once, and the event ends when all that it set off is over', () => {
  const world = fight({ left: ['hg', 'apple'] }).prepare();
  const { battle } = world;
  const told: string[] = [];
  battle.PlantEvent({
    eventTime: SkillTime.TeamOneBorn,
    plant: world.unit(1),
    actionOverCb: () => told.push(`over, phase ${Phase[battle.phase]}`),
  });
  expect(battle.isActionBegin()).toBe(true);
  expect(told).toEqual([]);
  world.run();
  expect(told).toEqual(['over, phase prepare']);
  expect(world.unit(1).getAtt()).toBe(3);
});

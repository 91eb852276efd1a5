import { expect, test } from 'vitest';
import type { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import type { Plant } from '#src/battle/units/Plant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { fight } from '#tests/kit/fight';

const hurt = (plant: Plant, attNum: number, isPlantSkill = true): BattleEvent => ({
  eventTime: SkillTime.SkillHurt,
  plant,
  param: { skillAttackTimes: 1, attNum, isPlantSkill },
});

function* forEver(): Steps {
  yield () => {};
}

/** A preparation that writes down which events reach the units, and each time the run is stored. */
function listening() {
  const log: string[] = [];
  const world = fight({
    left: ['apple', 'pear', 'hg'],
    world: {
      tell: (what, ...facts) => {
        if (what === 'event') log.push(SkillTime[(facts[0] as BattleEvent).eventTime]);
      },
      run: { keepRun: () => log.push('saved') },
    },
  }).prepare();
  return { log, world, battle: world.battle };
}

test('waiting events run in order, those marked for the top first, and report their end when all are over', () => {
  const { battle, log, world } = listening();
  const { EndBeiZhan, BeginBeiZhan, Buy, SelfBorn } = SkillTime;
  for (const eventTime of [EndBeiZhan, BeginBeiZhan, Buy, SelfBorn] as const)
    battle.PlantEvent({
      eventTime,
      isAendToTop: eventTime === Buy || eventTime === SelfBorn,
      actionOverCb: () => log.push(`over ${SkillTime[eventTime]}`),
    });
  expect(log).toEqual(['EndBeiZhan']);
  world.run();
  expect(log).toEqual([
    ...['EndBeiZhan', 'Buy', 'SelfBorn', 'BeginBeiZhan'],
    ...['over EndBeiZhan', 'over Buy', 'over SelfBorn', 'over BeginBeiZhan'],
    'saved',
  ]);
});

test('waiting skill hits by one unit are merged into one event', () => {
  const { battle, world } = listening();
  const heard: unknown[] = [];
  battle.events.handlers.plantTalent = (event) => {
    if (event.eventTime === SkillTime.SkillHurt) heard.push([event.plant?.name, { ...event.param }]);
    return null;
  };
  const [apple, pear] = [world.unit(0), world.unit(1)];
  battle.PlantEvent(hurt(apple, 9));
  for (const event of [hurt(apple, 5), hurt(pear, 7), hurt(apple, 6), hurt(apple, 4, false)]) battle.PlantEvent(event);
  world.run();
  expect(heard).toEqual([
    ['apple', { skillAttackTimes: 1, attNum: 9, isPlantSkill: true }],
    ['apple', { skillAttackTimes: 2, attNum: 5, isPlantSkill: true }],
    ['pear', { skillAttackTimes: 1, attNum: 7, isPlantSkill: true }],
    ['apple', { skillAttackTimes: 1, attNum: 4, isPlantSkill: false }],
  ]);
});

test('an event that a skill sets off waits until all have answered the one before; a fault costs one answer', () => {
  const { battle, world } = listening();
  const log: string[] = [];
  const answer = (name: string) =>
    function* ({ eventTime }: BattleEvent): Steps {
      log.push(`${name} ${SkillTime[eventTime]}`);
      yield 0.5;
      if (eventTime === SkillTime.Buy && name === 'trammels') battle.PlantEvent({ eventTime: SkillTime.SelfBorn });
      if (name === 'rune') throw new Error('a rune');
    };
  for (const name of ['plantTalent', 'rune', 'trammels'] as const) battle.events.handlers[name] = answer(name);
  battle.PlantEvent({ eventTime: SkillTime.Buy });
  world.run();
  expect(log).toEqual(
    ['Buy', 'SelfBorn'].flatMap((moment) => ['trammels', 'rune', 'plantTalent'].map((name) => `${name} ${moment}`)),
  );
  expect(world.faults.splice(0)).toHaveLength(2);
});

test.each([
  ['a skill', (battle: Battle) => (battle.getAlivePlants()[0]!.launchingAllSkills = forEver)],
  ['an answer to an event', (battle: Battle) => (battle.events.handlers.rune = forEver)],
])('a fight goes on without %s that waits for what never comes', (_, hang) => {
  const world = fight({ left: [{ whiteMG: { baseData: { hp: 99, att: 99 } } }], right: ['apple'] });
  hang(world.battle);
  expect(world.play()).toBe(RoundResult.won);
  expect(new Set(world.faults.splice(0).map(String)).size).toBe(1);
});

test('in missions no unit acts, and an event reports its end at once', () => {
  const { battle } = fight({ left: ['hg', 'apple'], mode: GAMEMODE.dispatch });
  let isOver = false;
  battle.PlantEvent({ eventTime: SkillTime.Buy, actionOverCb: () => (isOver = true) });
  expect([isOver, battle.events.isBeginAction]).toEqual([true, false]);
});

test('in a played back fight an event only reports who died, and calls nothing back', () => {
  const died: unknown[] = [];
  const world = fight({
    left: ['hg', 'apple'],
    isFromServer: true,
    world: { tell: (what, ...facts) => what === 'diedInPlayback' && died.push(facts[0]) },
  });
  const plant = world.unit(1);
  world.battle.phase = Phase.fight;
  const actionOverCb = () => expect.unreachable('nobody is called');
  world.battle.PlantEvent({ eventTime: SkillTime.TeamOneDie, plant, actionOverCb });
  world.run();
  expect(died).toEqual([plant]);
});

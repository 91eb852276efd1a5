import { expect, test } from 'vitest';
import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { sheets } from '#content/sheets';
import type { BattleEvent } from '#src/battle/core/events';
import { battleTables } from '#src/battle/core/tables';
import { agaveRune } from '#src/battle/runes/agaveRune';
import { Rune } from '#src/battle/runes/Rune';
import { giveTalent, type TalentName } from '#src/battle/talents/matchTalents';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { FoodSkillTime, SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { type OwnedRune, PurpleRune_Type, type RuneLevelRow, RuneQuality, type RuneRow } from '#src/tables/rows/runes';
import { type FightSpec, fight, withNumbers } from '#tests/kit/fight';

type Kind = Partial<RuneRow & RuneLevelRow>;

const { Blue, Purple, Orange } = RuneQuality;
/** The runes of these tests, by their ids. */
const runes: Record<number, Kind> = {
  1: { quality: Blue, attHp: '12|30' },
  2: { quality: Blue, attHp: '5|0', minStar: 9 },
  3: { quality: Purple, type: PurpleRune_Type.attribute, group: PlantCategories.Guo, skillNum: '3|2|4' },
  4: { quality: Purple, type: PurpleRune_Type.refresh, skillNum: '50' },
  5: { quality: Purple, type: PurpleRune_Type.refresh, skillNum: '50', minStar: 9 },
  6: { quality: Orange, exclusive: ActionPlant.agave, skillNum: '0|3', random: 2 },
};
const rows = Object.entries(runes).map(([id, kind]) => ({
  attHp: '',
  skillNum: '',
  minStar: 1,
  level: 1,
  random: 0,
  ...kind,
  id: Number(id),
}));
const tables = battleTables(sheets, { runes: rows as RuneRow[], runeLevels: rows as RuneLevelRow[] });

/** A fight in which the player's plants now wear these runes, given by their ids in `runes`. */
function wearing(worn: { [K in ActionPlant]?: number[] }, spec: FightSpec = {}) {
  const rune = (id: number) => ({ incrementId: id, id, level: 1 }) as OwnedRune;
  const cards = { runes: (id: ActionPlant) => (worn[id] ?? []).map(rune), rune, level: () => 1 };
  return fight({ ...spec, world: { tables, cards: { ...fight().battle.world.cards, ...cards } } });
}

const saved = { runes: [{ incrementId: 9, id: 2, level: 1 }] };

test.each<[string, FightSpec, isLeft: boolean, more: [hp: number, att: number]]>([
  ['the player’s plants wear their present runes', { left: [{ apple: saved }] }, true, [30, 17]],
  ['other plants wear the runes of their record', { right: [{ apple: saved }, 'apple'] }, false, [0, 5]],
  [
    'in a computed fight all plants wear the runes of their record',
    { left: [{ apple: saved }], isFromServer: true },
    true,
    [0, 5],
  ],
])('%s', (_, spec, isLeft, [hp, att]) => {
  const plain = fight({ left: ['apple'] }).unit(0);
  const unit = wearing({ [ActionPlant.apple]: [1, 2] }, spec).unit(0, isLeft);
  expect([unit.getHp() - plain.getHp(), unit.getAtt() - plain.getAtt()]).toEqual([hp, att]);
});

test('an opponent’s unit that is swallowed comes out with its runes', () => {
  const right = [{ apple: { runes: [{ incrementId: 1, id: 1, level: 1 }] } }, 'shirenhua'] as const;
  const world = wearing({}, { right }).stand();
  const [apple, shirenhua] = [world.unit(0, false), world.unit(1, false)];
  const [hp, att] = [apple.getHp(), apple.getAtt()];
  withNumbers(shirenhua, { percent: 1, mostAtt: 1, mostHp: 1 }, 50);
  world.tell({ eventTime: SkillTime.GameBegin, param: [1] }, false);
  world.battle.clock.run(shirenhua.chuSi(null));
  world.run();
  expect(world.board(false)).toBe(`apple ${Math.floor(hp / 2)}/${att}`);
});

test('a unit that comes back in a fight between players wears its runes again', () => {
  const row = [{ chestnut: { runes: [{ incrementId: 1, id: 1, level: 1 }] } }];
  const world = wearing({}, { left: row, right: row, mode: GAMEMODE.battle1v1_replay }).stand();
  for (const isLeft of [true, false]) {
    world.battle.clock.run(world.unit(0, isLeft).chuSi(null));
    world.run();
    expect(world.battle.getAlivePlants(isLeft).map((unit) => unit.runeBonus())).toEqual([{ hp: 30, att: 12 }]);
  }
});

test.each<[TalentName, isOwn: boolean, numbers: number[], worn: number]>([
  ['hljs', true, [0, 0], 1],
  ['qkd', false, [1, 100], 0],
])('a unit that %s turns into its own kind has its runes only once', (name, isOwn, numbers, worn) => {
  const runes = [{ incrementId: 1, id: 1, level: 1 }];
  const tempFoodBuff = [{ foodSkillTime: FoodSkillTime.None, foodState: 'guantou_dragon' }] as const;
  const cards = tables.cards.filter(({ cardID }) => cardID === ActionPlant.pitaya);
  const world = fight({
    left: [{ pitaya: { runes, tempFoodBuff } }],
    right: ['nut'],
    mode: GAMEMODE.battle1v1_replay,
    world: { tables: { ...tables, cards } },
  }).stand();
  const [unit, before] = [world.unit(0), world.board()];
  giveTalent(world.battle, isOwn, { name, numbers });
  world.tell({ eventTime: SkillTime.Nomal }, isOwn);
  expect([unit.isDie, world.board()]).toEqual([true, before]);
  // Some runes do more than add strength, so they are counted, too. A unit that comes out of a bag is a new one,
  // without runes.
  expect(world.battle.getAlivePlants(true).map((one) => one.runes.length)).toEqual([worn]);
});

test('an attribute rune acts every few preparations on plants of its school, also across a stored run', () => {
  const world = wearing({ [ActionPlant.apple]: [3], [ActionPlant.tomato]: [3] }, { left: ['apple', 'tomato'] });
  const { battle } = world.prepare();
  const gains = Array.from({ length: 7 }, () => {
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    world.run();
    battle.setRow(
      battle.left.buyedPlants.map((unit) => unit!.getSaveData()),
      true,
    );
    return [0, 1].map((place) => world.unit(place).getPlatData().buffData);
  });
  const [none, one, two] = [0, 1, 2].map((times) => ({ hp: 4 * times, att: 2 * times }));
  expect(gains.map(([apple]) => apple)).toEqual([none, none, one, one, one, two, two]);
  expect(gains.every(([, tomato]) => tomato!.hp === 0)).toBe(true);
});

test('an attribute rune whose stored count is too high acts again', () => {
  const world = wearing({ [ActionPlant.apple]: [3] }, { left: [{ apple: { runePupleCount: 7 } }] }).prepare();
  world.battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
  world.run();
  expect(world.unit(0).getPlatData().buffData).toEqual({ hp: 4, att: 2 });
});

test('attribute runes act after the same number of preparations at all levels', () => {
  const ofApples = runeConfig.find(
    ({ type, group }) => type === PurpleRune_Type.attribute && group === PlantCategories.Guo,
  )!;
  const levels = runeSkillValueConfig.filter(({ id }) => id === ofApples.id);
  const ends = levels.map(({ skillNum }) => skillNum.split('|')[0]);
  expect([ends.length, new Set(ends).size]).toEqual([5, 1]);
});

test('a plant comes into the shop more often by the runes that it wears and has enough stars for', () => {
  const { battle } = wearing({ [ActionPlant.apple]: [4, 5, 1], [ActionPlant.pear]: [5] });
  expect([ActionPlant.apple, ActionPlant.pear].map((id) => battle.getPurpleRefreshTimes(id))).toEqual([0.5, 0]);
});

test('an exclusive rune works for its own plant alone, and succeeds at least once in every two tries', () => {
  const worn = { [ActionPlant.agave]: [6], [ActionPlant.apple]: [6] };
  const world = wearing(worn, { left: ['agave', 'apple'] });
  expect(world.unit(1).ownRune(agaveRune)).toBeNull();
  const rune = world.unit(0).ownRune(agaveRune)!;
  const answers = Array.from({ length: 60 }, () => rune.times()).join('');
  expect(answers).toMatch(/^(1?3)+1?$/);
  expect(answers).toContain('13');
  expect(answers).toContain('33');
});

const agave: FightSpec['left'] = [{ agave: { runes: [{ incrementId: 6, id: 6, level: 1 }] } }];

test.each<[string, FightSpec['left'], mode: GAMEMODE, isLeft: boolean, hits: RegExp]>([
  ['multiplies the splash of its can', [], GAMEMODE.nomal, true, /^(2?6)+2?$/],
  ['does nothing for an opponent in an adventure', agave, GAMEMODE.nomal, false, /^2+$/],
  ['works in a match for an opponent who wears it', agave, GAMEMODE.battle1v1_replay, false, /^(2?6)+2?$/],
  ['does nothing in a match for an opponent who doesn’t', [], GAMEMODE.battle1v1_replay, false, /^2+$/],
])('the rune of an agave %s', (_, mates, mode, isLeft, expected) => {
  const splash = { percent: 50, attCount: 1, reducePercent: 0, maxAtt: 99, isValid: true, isForever: false, rune: 6 };
  const agaveSputtering = { ...splash, validCount: 9, totalValidCount: 9 };
  const strong = { baseData: { hp: 99, att: 4 } };
  const rows = [
    [{ tomato: { ...strong, agaveSputtering } }, ...mates!],
    [{ zombie: strong }, { zombie: strong }],
  ];
  const [left, right] = isLeft ? rows : rows.toReversed();
  const world = wearing({}, { left, right, mode });
  const hits = Array.from({ length: 9 }, () => {
    const before = world.unit(1, !isLeft).getHp();
    world.unit(0, isLeft).attSputtering(world.unit(0, !isLeft));
    return before - world.unit(1, !isLeft).getHp();
  });
  expect(hits.join('')).toMatch(expected);
});

/** A rune that notes when it acts. */
class Bell extends Rune {
  constructor(
    plant: Plant,
    override readonly skillTime: readonly SkillTime[],
    private readonly _ring: () => void,
  ) {
    super(plant, { incrementId: 0, id: 1, level: 1 }, rows[0] as RuneRow, rows[0] as RuneLevelRow);
  }
  override plan(): null {
    this._ring();
    return null;
  }
}

const { Attack, GameBeginPre, SelfDie, TeamOneDie } = SkillTime;

test.each<[string, event: (units: Plant[]) => BattleEvent, rings: string[]]>([
  [
    'all living ones hear an attack',
    ([a]) => ({ eventTime: Attack, plant: a, param: { attedPlant: null } }),
    ['0 a', '3 a', '3 b'],
  ],
  ['a wave begins in its own order', () => ({ eventTime: GameBeginPre, param: [3, 1, 0] }), ['3 a', '3 b', '0 a']],
  [
    'a dead one hears its own death alone',
    ([, dead]) => ({ eventTime: TeamOneDie, plant: dead, param: null }),
    ['2 a', '2 b'],
  ],
])('runes: %s', (_, eventOf, rings) => {
  const world = fight({ left: ['zombie', null, 'zombie', 'zombie'] });
  const heard: string[] = [];
  const times: number[] = [];
  const units = [0, 2, 3].map((place) => world.unit(place));
  for (const [i, unit] of units.entries())
    for (const name of i === 0 ? ['a'] : ['a', 'b'])
      unit.runeList.push(
        new Bell(unit, [Attack, GameBeginPre, SelfDie], () => {
          heard.push(`${[0, 2, 3][i]} ${name}`);
          times.push(world.battle.clock.now);
        }),
      );
  units[1]!.isDie = true;
  world.battle.PlantEvent(eventOf(units));
  world.run();
  expect(heard).toEqual(rings);
  expect(new Set(times).size).toBe(times.length);
});

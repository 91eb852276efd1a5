import { plantIdOf } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import { fitsMoment } from './foodMoments';
import type {
  AgaveSplash,
  GrowthCan,
  Lineup,
  SavedFoodState,
  Stats,
  TalentGift,
  UnitRecord,
  WornRune,
} from './records';
import type { SplashState } from './status';

/** Checks a value of unknown form. Returns it without unknown members, or throws. */
type Read<T> = (value: unknown) => T;
type Fields<T> = { readonly [K in keyof T]-?: Read<T[K]> };

function fail(): never {
  throw new TypeError('no lineup');
}

/** Reads a number between -`most` and `most`. Every number has such a bound, as a row may come from anybody. */
const upTo =
  (most: number): Read<number> =>
  (value) =>
    Math.abs(value as number) <= most && typeof value === 'number' ? value : fail();
/** Ids are only compared, so their size doesn't matter. */
const id = upTo(Number.MAX_SAFE_INTEGER);
const places = upTo(5);
/** Reads counts: copies, rounds, uses. */
const count = upTo(1000);
const percent = upTo(1000);
const strength = upTo(100_000);
const flag: Read<boolean> = (value) => (typeof value === 'boolean' ? value : fail());
const list =
  <T>(most: number, read: Read<T>): Read<T[]> =>
  (value) =>
    Array.isArray(value) && value.length <= most ? value.map((entry) => read(entry)) : fail();
const maybe =
  <T>(read: Read<T>): Read<T | undefined> =>
  (value) =>
    value === undefined || value === null ? undefined : read(value);

const members = (value: unknown): Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Record<string, unknown>) : fail();

const object =
  <T extends object>(fields: Fields<T>): Read<T> =>
  (value) => {
    const given = members(value);
    const known = Object.entries<Read<unknown>>(fields).map(([name, read]) => [name, read(given[name])]);
    return Object.fromEntries(known.filter(([, held]) => held !== undefined)) as T;
  };

const unitName: Read<UnitRecord['name']> = (value) =>
  typeof value === 'string' && plantIdOf(value) !== undefined ? (value as UnitRecord['name']) : fail();
/** Reads a food state, given by name or by number: the enum has both as keys, each with the other as its value. */
const foodState: Read<SavedFoodState['foodState']> = (value) =>
  Object.hasOwn(FoodType, String(value)) && typeof value !== typeof FoodType[value as FoodType]
    ? (value as FoodType)
    : fail();

const stats = object<Stats>({ hp: strength, att: strength });
const anyFood = object<SavedFoodState>({
  foodSkillTime: count,
  foodState,
  parameter: maybe(list(10, percent)),
  custom: maybe(flag),
});
const food: Read<SavedFoodState> = (value) => {
  const read = anyFood(value);
  const state = typeof read.foodState === 'string' ? FoodType[read.foodState] : read.foodState;
  return fitsMoment(state, read.foodSkillTime) ? read : fail();
};
/** The most states that a list can hold: each comes once. */
const FOODS = Object.keys(FoodType).length / 2;
const foods = list(FOODS, food);
const can = object<GrowthCan>({ hp: strength, att: strength, start: count, interval: count });
const agaveSplash = object<AgaveSplash>({
  percent,
  attCount: places,
  reducePercent: percent,
  maxAtt: strength,
  isValid: flag,
  isForever: flag,
  rune: maybe(id),
  validCount: strength,
  totalValidCount: strength,
});
const splashState = object<SplashState>({ time: count, attOff: list(5, percent), attNum: places, maxAtt: strength });

const MOST_COUNTS = 10;
const LONGEST_NAME = 40;

/** Reads what a kind stores of its own: a count, or counts by name. Imitators also carry another kind's. */
function own(value: unknown, mayCarry = true): unknown {
  if (typeof value !== 'object') return count(value);
  const { carried, splash, ...counts } = members(value);
  const names = Object.keys(counts);
  if (names.length > MOST_COUNTS || names.some(({ length }) => length > LONGEST_NAME)) fail();
  const carries = carried !== undefined && carried !== null;
  if (carries && !mayCarry) fail();
  return {
    ...Object.fromEntries(Object.entries(counts).map(([name, held]) => [name, count(held)])),
    ...(splash ? { splash: splashState(splash) } : {}),
    ...(carries ? { carried: own(carried, false) } : {}),
  };
}

const unit = object<UnitRecord>({
  name: unitName,
  baseName: maybe(unitName),
  eatNum: maybe(count),
  eatLSJNum: maybe(count),
  eatNumTmp: maybe(count),
  eatGrowth: maybe(count),
  cultivateLV: maybe(count),
  plantSkin: maybe(id),
  baseData: maybe(stats),
  buffData: maybe(stats),
  tempData: maybe(stats),
  baseOtherData: maybe(stats),
  foodBuff: maybe(foods),
  tempFoodBuff: maybe(foods),
  isHaveGuoKe: maybe(flag),
  isHaveGuoKe_forever: maybe(flag),
  isHaveZhongDu: maybe(flag),
  zengYiGuanTouData: maybe(can),
  agaveSputtering: maybe(agaveSplash),
  isIntoxicatedForever: maybe(flag),
  permanentFoodIdSet: maybe(list(FOODS, id)),
  parasiticStar: maybe(count),
  parasiticTimes: maybe(count),
  parasiticAdd: maybe((value) => {
    const [hp, att] = list(2, strength)(value);
    return [strength(hp), strength(att)] as const;
  }),
  talentGifts: maybe(list(100, object<TalentGift>({ hp: strength, att: strength, from: id }))),
  runePupleCount: maybe(count),
  runes: maybe(list(10, object<WornRune>({ incrementId: id, id, level: count }))),
  runeRandomNum: maybe(count),
  protectHP_forever: maybe(strength),
  hurtSubPercent: maybe(strength),
  shield: maybe(strength),
  silenceRemainingRounds: maybe(count),
  challengeBoss_condition: maybe(id),
  other: maybe((value) => own(value)),
});

const lineup = list(10, (value) => (value === null ? null : unit(value)));

/** Reads a row that somebody else has written, with the fields that units know; null if it isn't a lineup. */
export function readLineup(value: unknown): Lineup | null {
  try {
    return lineup(value);
  } catch {
    return null;
  }
}

import { plantIdOf } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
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

/** Gives the value back without what nobody knows, or throws. */
type Read<T> = (value: unknown) => T;
type Fields<T> = { readonly [K in keyof T]-?: Read<T[K]> };

function fail(): never {
  throw new TypeError('no lineup');
}

const number: Read<number> = (value) => (Number.isFinite(value) ? (value as number) : fail());
const flag: Read<boolean> = (value) => (typeof value === 'boolean' ? value : fail());
const list =
  <T>(read: Read<T>): Read<T[]> =>
  (value) =>
    Array.isArray(value) ? value.map((entry) => read(entry)) : fail();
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
/** By name or by number, each of which leads to the other. */
const foodState: Read<SavedFoodState['foodState']> = (value) =>
  Object.hasOwn(FoodType, String(value)) && typeof value !== typeof FoodType[value as FoodType]
    ? (value as FoodType)
    : fail();

const stats = object<Stats>({ hp: number, att: number });
const foods = list(
  object<SavedFoodState>({
    foodSkillTime: number,
    foodState,
    parameter: maybe(list(number)),
    custom: maybe(flag),
  }),
);
const can = object<GrowthCan>({ hp: number, att: number, start: number, interval: number });
const agaveSplash = object<AgaveSplash>({
  percent: number,
  attCount: number,
  reducePercent: number,
  maxAtt: number,
  isValid: flag,
  isForever: flag,
  rune: maybe(number),
  validCount: number,
  totalValidCount: number,
});
const splashState = object<SplashState>({ time: number, attOff: list(number), attNum: number, maxAtt: number });

/** What a kind keeps of its own: a count, or counts by name. */
function own(value: unknown): unknown {
  if (typeof value !== 'object') return number(value);
  const { carried, splash, ...counts } = members(value);
  return {
    ...Object.fromEntries(Object.entries(counts).map(([name, count]) => [name, number(count)])),
    ...(splash ? { splash: splashState(splash) } : {}),
    ...(carried === undefined || carried === null ? {} : { carried: own(carried) }),
  };
}

const unit = object<UnitRecord>({
  name: unitName,
  baseName: maybe(unitName),
  eatNum: maybe(number),
  eatLSJNum: maybe(number),
  eatNumTmp: maybe(number),
  eatGrowth: maybe(number),
  cultivateLV: maybe(number),
  plantSkin: maybe(number),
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
  permanentFoodIdSet: maybe(list(number)),
  parasiticStar: maybe(number),
  parasiticTimes: maybe(number),
  parasiticAdd: maybe((value) => {
    const [hp, att] = list(number)(value);
    return [number(hp), number(att)] as const;
  }),
  talentGifts: maybe(list(object<TalentGift>({ hp: number, att: number, from: number }))),
  runePupleCount: maybe(number),
  runes: maybe(list(object<WornRune>({ incrementId: number, id: number, level: number }))),
  runeRandomNum: maybe(number),
  protectHP_forever: maybe(number),
  hurtSubPercent: maybe(number),
  shield: maybe(number),
  silenceRemainingRounds: maybe(number),
  challengeBoss_condition: maybe(number),
  other: maybe(own),
});

const lineup = list((value) => (value === null ? null : unit(value)));

/** A row that somebody else has written, with the fields that units know; null where it can't be built. */
export function readLineup(value: unknown): Lineup | null {
  try {
    return lineup(value);
  } catch {
    return null;
  }
}

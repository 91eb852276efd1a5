import { foodSheet } from '#content/battle/foods';
import { grown, talentKinds } from '#content/battle/skills/facts';
import { skills } from '#content/battle/skills/index';
import { getEatAdd } from '#src/battle/units/creation';
import type { SavedFoodState, Stats, UnitRecord } from '#src/battle/units/records';
import { FoodType } from '#src/enums/skill';
import { MaxStar } from '#src/tables/rows/levels';

type Talent = NonNullable<(typeof skills)[UnitRecord['name']]>['talent'];

/** One of the talent's numbers, at its highest level; 0 if the talent is of another kind. */
const highest = (talent: Talent, kind: string, name: string): number =>
  talent?.kind === kind ? Math.max(...(talent.numbers[name] ?? [0])) : 0;
const highestOfAll = (kind: string, name: string): number =>
  Math.max(...Object.values(skills).map(({ talent }) => highest(talent, kind, name)));

/** The highest percentage of any splash: the one that `mwc` gives to others. */
const SPLASH = grown(skills.mwc!.superNumbers!.percent!, MaxStar);
const { lifeSteal, luck, toughness, wither } = talentKinds;

const {
  Categories_YiShang,
  criticalHit,
  damageBoost,
  KuWei,
  link,
  longjuanfeng,
  skillCollateralDamage,
  suckBlood,
  xiguazi,
  yiShang,
} = FoodType;

/** States whose numbers aren't attack or health, with the highest value that the tables allow for each number. */
const factors: { readonly [F in FoodType]?: readonly number[] } = {
  [xiguazi]: Array(10).fill(SPLASH),
  [criticalHit]: [highestOfAll(luck, 'times'), 100, 10],
  [suckBlood]: [highestOfAll(lifeSteal, 'uses'), highestOfAll(lifeSteal, 'percent')],
  [KuWei]: [highestOfAll(wither, 'att'), highestOfAll(wither, 'hp')],
  [link]: [100],
  [longjuanfeng]: [Number(foodSheet.find(({ itemid }) => itemid === longjuanfeng)!.parameter)],
  // No plant of a player keeps these states beyond a fight.
  [yiShang]: [],
  [Categories_YiShang]: [],
  [damageBoost]: [],
  [skillCollateralDamage]: [],
};

const stateOf = ({ foodState }: SavedFoodState): FoodType =>
  typeof foodState === 'string' ? FoodType[foodState] : foodState;
const statesOf = ({ foodBuff, tempFoodBuff }: UnitRecord): SavedFoodState[] => [
  ...(foodBuff ?? []),
  ...(tempFoodBuff ?? []),
];

/** Whether no state is listed twice. A unit holds each state at most once for the run and once for the fight. */
const areDifferent = (states: readonly SavedFoodState[]): boolean =>
  new Set(states.map(stateOf)).size === states.length;

const within = (value: number, most: number): boolean => value >= 0 && value <= most;

function isPossibleState(state: SavedFoodState): boolean {
  const most = factors[stateOf(state)];
  // -1 means unlimited.
  return !most || (state.parameter ?? []).every((value, i) => value === -1 || within(value, most[i] ?? 0));
}

/** Whether the factors that raise the unit's damage and reduce what it takes are possible by the end of this round. */
export function hasPossibleFactors(unit: UnitRecord, round: number): boolean {
  const { agaveSputtering: agave, hurtSubPercent = 0, name, other, parasiticStar = 0 } = unit;
  const { splash } = (other ?? {}) as { splash?: { attOff: readonly number[] } };
  // The unit's talent adds to `hurtSubPercent` at the beginning of each round, and when the unit joins the row.
  const tougher = highest(skills[name]?.talent, toughness, 'percent') * (round + 2);
  return (
    (hurtSubPercent === 0 || within(hurtSubPercent, tougher)) &&
    within(parasiticStar, MaxStar) &&
    (!agave || (within(agave.percent, SPLASH) && agave.reducePercent >= 0)) &&
    (splash?.attOff ?? []).every((percent) => within(percent, SPLASH)) &&
    areDifferent(unit.foodBuff ?? []) &&
    areDifferent(unit.tempFoodBuff ?? []) &&
    statesOf(unit).every(isPossibleState)
  );
}

const numbersIn = (value: unknown): number[] => {
  if (typeof value === 'number') return [value];
  return typeof value === 'object' && value ? Object.values(value).flatMap(numbersIn) : [];
};
const total = (numbers: readonly number[]): number => numbers.reduce((sum, value) => sum + Math.max(0, value), 0);

/** The sum of all that adds to the unit's attack or health, now or in the fight. */
export function strengthOf(unit: UnitRecord, key: keyof Stats): number {
  const { baseOtherData, buffData, eatGrowth = 0, eatLSJNum = 0, eatNum = 0, other, parasiticAdd, tempData } = unit;
  const { protectHP_forever = 0, shield = 0, talentGifts = [], zengYiGuanTouData } = unit;
  const copies = eatNum * getEatAdd(6) + eatLSJNum;
  const { splash: _splash, ...counts } = (typeof other === 'object' ? (other ?? {}) : { other }) as Record<
    string,
    unknown
  >;
  const given = statesOf(unit).flatMap((state) => (factors[stateOf(state)] ? [] : (state.parameter ?? [])));
  const parasite = parasiticAdd?.[key === 'hp' ? 0 : 1] ?? 0;
  return total([
    // What a parasite has given its host is already part of the host's `buffData`.
    Math.max(buffData?.[key] ?? 0, parasite),
    ...[tempData, baseOtherData, zengYiGuanTouData].map((stats) => stats?.[key] ?? 0),
    // Gifts are taken back later: a negative one then adds to the unit.
    ...talentGifts.map((gift) => -gift[key]),
    ...[Math.max(copies, eatGrowth), ...numbersIn(counts), ...given],
    ...(key === 'hp' ? [protectHP_forever, shield] : []),
  ]);
}

import type { Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { Battle } from '../Battle';
import type { ByPlace, FightAction } from './FightRecord';
import { ACTIONTYPE, type ActionType } from './FightServerState';
import type { HitBook } from './HitBook';
import { SKILL_CHANGE } from './plans';

/** What a unit does in a fight. */
export interface Deed {
  unit: Plant;
  type: ActionType;
  plan?: Plan;
  talentType?: number;
  critical?: boolean;
  /** It is seen although it reaches nobody. */
  actsAlone?: boolean;
}

/** Both rows as they stood when something began: a playback will find everybody at these places. */
export class Places {
  private readonly _left: readonly (Plant | null)[];
  private readonly _right: readonly (Plant | null)[];

  /** Without somebody who has just come. */
  constructor(battle: Battle, newcomer?: Plant) {
    const row = (isLeft: boolean) => battle.getAllPlants(isLeft).filter((unit) => !newcomer || unit !== newcomer);
    this._left = row(true);
    this._right = row(false);
  }

  /** -1 for who wasn't there. */
  of(unit: Plant): number {
    return (unit.isLeft ? this._left : this._right).indexOf(unit);
  }
}

/** One action for each row that the deed has reached; none when nothing came of it. */
export function actionsOf(deed: Deed, book: HitBook, places: Places): FightAction[] {
  if (places.of(deed.unit) < 0) return [];
  const actions: FightAction[] = [];
  for (const isLeft of [true, false]) {
    const reached = reachedIn(isLeft, deed, book);
    if (reached) actions.push(actionOf(deed, places, reached));
  }
  if (actions.length === 0 && deed.actsAlone) actions.push(actionOf(deed, places));
  for (const isLeft of [true, false]) {
    const targets = book.silenced.filter((unit) => unit.isLeft === isLeft);
    if (targets.length > 0)
      actions.push(actionOf({ ...deed, type: ACTIONTYPE.SILENCE }, places, { isLeft, targets, isSilence: true }));
  }
  return actions;
}

interface Reached {
  isLeft: boolean;
  targets: readonly Plant[];
  each?: readonly number[];
  hits?: HitBook['hits'];
  summons?: HitBook['summons'];
  isSilence?: boolean;
}

function reachedIn(isLeft: boolean, { plan = {} }: Deed, book: HitBook): Reached | null {
  const isHere = ({ unit }: { unit: Plant }): boolean => unit.isLeft === isLeft;
  const { each, targets: all = book.hits.map(({ unit }) => unit) } = plan;
  const hits = book.hits.filter(isHere);
  const summons = book.summons.filter(isHere);
  const targets = all.filter((unit) => unit.isLeft === isLeft);
  if (targets.length + hits.length + summons.length === 0) return null;
  return { isLeft, targets, each: each?.filter((_, i) => all[i]?.isLeft === isLeft), hits, summons };
}

/** The fields in their order, as far as they say something. */
function actionOf(deed: Deed, places: Places, reached?: Reached): FightAction {
  const { plan = {}, talentType = plan.isTalent ? SKILL_CHANGE : 0, type, unit } = deed;
  const { each, hits = [], isLeft = unit.isLeft, isSilence, summons = [], targets = [] } = reached ?? {};
  const action: FightAction = {
    type,
    plantIsLeft: unit.isLeft,
    plantIndex: places.of(unit),
    toPlantIsLeft: isLeft,
    toPlantIndex: targets.map((target) => places.of(target)),
  };
  const isVolley = new Set(hits.map((hit) => hit.unit)).size < hits.length;
  if (hits.length > 0 && !isVolley) {
    action.sdNum = byPlace(
      places,
      hits.map((hit) => [hit.unit, hit.hp]),
    );
    if (hits.some(({ shield }) => shield !== 0))
      action.shieldNum = byPlace(
        places,
        hits.map((hit) => [hit.unit, hit.shield]),
      );
  } else if (each?.some((value) => value !== 0))
    action.sdNum = byPlace(
      places,
      targets.map((target, i) => [target, each[i]!]),
    );
  if (deed.critical) action.critical = true;
  if (plan.subType) action.subType = plan.subType;
  if (plan.att) action.att = plan.att;
  if (plan.hp) action.hp = plan.hp;
  if (isSilence) action.silenceRounds = plan.silenceRounds;
  if (summons.length > 0) action.cloneInfo = summons.map(({ info }) => info);
  if (plan.times !== undefined) action.generalFloatNum = plan.times;
  if (isVolley)
    action.lpAttInfo = hits.map((hit) => ({
      plantIndex: places.of(hit.unit),
      damage: hit.hp,
      currentShield: hit.shield,
    }));
  if (unit.isDiaoLinPlant() && !plan.askedBy) action.wither = true;
  if (talentType) action.talentType = talentType;
  return action;
}

export function byPlace(places: Places, numbers: readonly (readonly [unit: Plant, value: number])[]): ByPlace {
  const list: (number | null)[] = [];
  for (const [unit, value] of numbers) {
    const place = places.of(unit);
    while (list.length <= place) list.push(null);
    if (place >= 0) list[place] = value;
  }
  return list;
}

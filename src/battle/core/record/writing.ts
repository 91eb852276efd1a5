import type { Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import type { Battle } from '../Battle';
import type { ByPlace, FightAction } from './FightRecord';
import { ACTIONTYPE, type ActionType } from './FightServerState';
import type { HitBook } from './HitBook';

/** What a unit does in a fight. */
export interface Deed {
  unit: Plant;
  type: ActionType;
  plan?: Plan;
  talentType?: number;
  critical?: boolean;
  /** The deed is written down even if it reaches nobody. */
  actsAlone?: boolean;
}

/** Both rows as they stood when something began: a playback will find everybody at these places. */
export class Places {
  private readonly _left: readonly (Plant | null)[];
  private readonly _right: readonly (Plant | null)[];

  /** Leaves out `newcomer`, a unit that has just come in. */
  constructor(battle: Battle, newcomer?: Plant) {
    const row = (isLeft: boolean) => battle.getAllPlants(isLeft).filter((unit) => !newcomer || unit !== newcomer);
    this._left = row(true);
    this._right = row(false);
  }

  /** The unit's place; -1 if it wasn't there. */
  of(unit: Plant): number {
    return (unit.isLeft ? this._left : this._right).indexOf(unit);
  }

  /** Puts the number of each of these units, all of one row, at the unit's place, with null between them. */
  spread(units: readonly Plant[], numbers: ByPlace): ByPlace {
    const list: (number | null)[] = [];
    for (const [i, unit] of units.entries()) {
      const place = this.of(unit);
      while (list.length <= place) list.push(null);
      if (place >= 0) list[place] = numbers[i]!;
    }
    return list;
  }
}

/** One action for each row that the deed has reached; none when nothing came of it. */
export function actionsOf(deed: Deed, book: HitBook, places: Places): FightAction[] {
  if (places.of(deed.unit) < 0) return [];
  const { isLeft: isOwn } = deed.unit;
  const rows = [isOwn, !isOwn].map((isLeft) => reachedIn(isLeft, deed, book));
  const actions = rows.filter(reachesAnybody).map((row) => actionOf(deed, places, row));
  if (actions.length === 0 && deed.actsAlone) actions.push(actionOf(deed, places, rows[0]!));
  for (const { isLeft, silenced } of rows)
    if (silenced.length > 0)
      actions.push({
        type: ACTIONTYPE.SILENCE,
        plantIsLeft: deed.unit.isLeft,
        plantIndex: places.of(deed.unit),
        toPlantIsLeft: isLeft,
        toPlantIndex: silenced.map((unit) => places.of(unit)),
        silenceRounds: deed.plan?.silenceRounds,
      });
  return actions;
}

/** What a deed has done to one row. */
interface Reached {
  isLeft: boolean;
  targets: readonly Plant[];
  each: readonly number[];
  hits: HitBook['hits'];
  summons: HitBook['summons'];
  silenced: readonly Plant[];
}

function reachedIn(isLeft: boolean, { plan = {} }: Deed, book: HitBook): Reached {
  const isHere = ({ unit }: { unit: Plant }): boolean => unit.isLeft === isLeft;
  const { each = [], targets = book.hits.map(({ unit }) => unit) } = plan;
  return {
    isLeft,
    targets: targets.filter((unit) => unit.isLeft === isLeft),
    each: each.filter((_, i) => targets[i]?.isLeft === isLeft),
    hits: book.hits.filter(isHere),
    summons: book.summons.filter(isHere),
    silenced: book.silenced.filter((unit) => unit.isLeft === isLeft),
  };
}

const reachesAnybody = ({ hits, summons, targets }: Reached): boolean =>
  targets.length + hits.length + summons.length > 0;

const unlessZero = (numbers: readonly number[]): readonly number[] | null =>
  numbers.some((value) => value !== 0) ? numbers : null;

/** Makes the action for one row, its fields in the order of `FightAction`. Undefined ones aren't written. */
function actionOf(deed: Deed, places: Places, { each, hits, isLeft, summons, targets }: Reached): FightAction {
  const { plan = {}, type, unit } = deed;
  const struck = hits.map((hit) => hit.unit);
  const isVolley = new Set(struck).size < struck.length;
  const losses = hits.map(({ hp, isAbsorbed }) => (isAbsorbed ? null : hp));
  const harm = hits.length > 0 ? losses : unlessZero(each);
  const shieldsLeft = hits.map(({ shield }) => shield);
  const shields = losses.includes(null) ? shieldsLeft : unlessZero(shieldsLeft);
  return {
    type,
    plantIsLeft: unit.isLeft,
    plantIndex: places.of(unit),
    toPlantIsLeft: isLeft,
    toPlantIndex: targets.map((target) => places.of(target)),
    sdNum: harm && !isVolley ? places.spread(hits.length > 0 ? struck : targets, harm) : undefined,
    shieldNum: shields && !isVolley ? places.spread(struck, shields) : undefined,
    critical: deed.critical || undefined,
    subType: plan.subType || undefined,
    att: plan.att || undefined,
    hp: plan.hp || undefined,
    silenceRounds: type === ACTIONTYPE.FORBIDDEN_DEVIL ? plan.silenceRounds : undefined,
    cloneInfo: summons.length > 0 ? summons.map(({ info }) => info) : undefined,
    generalFloatNum: plan.times,
    lpAttInfo: isVolley
      ? hits.map(({ shield, unit }, i) => ({ plantIndex: places.of(unit), damage: losses[i]!, currentShield: shield }))
      : undefined,
    wither: (unit.isDiaoLinPlant() && !plan.askedBy) || undefined,
    talentType: deed.talentType ?? (plan.isTalent ? PlantTalentType.plantSkillChange : undefined),
  };
}

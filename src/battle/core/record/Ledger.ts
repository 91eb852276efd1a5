import type { Plant } from '#src/battle/units/Plant';
import { noStats, type Stats } from '#src/battle/units/records';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { FoodType } from '#src/enums/skill';
import type { Battle } from '../Battle';
import type { FightAction } from './FightRecord';
import { ACTIONTYPE, type ActionType } from './FightServerState';

/** A unit's state as it follows from all that has been written down. */
interface Known {
  hp: number;
  att: number;
  shield: number;
  /** The percentage by which blows do less damage to it. */
  guard: number;
  isDie: boolean;
  hasShell: boolean;
  isPoisoned: boolean;
  splashes: boolean;
}

const stateOf = (unit: Plant): Known => ({
  hp: unit.getHp(),
  att: unit.getAtt() - unit._lentAtt,
  shield: unit.getProtectHP(),
  guard: unit._hurtSubPercent,
  isDie: unit.isDie,
  hasShell: unit.isHaveGuoKeBuff(),
  isPoisoned: unit._isHaveZhongDu || unit._isHaveZhongDuTemp,
  splashes: unit.getFoodDataIsHaveType(FoodType.xiguazi),
});

/** Knows what a record has told so far, and finds what is missing in it. */
export class Ledger {
  private readonly _known = new Map<Plant, Known>();
  /** Gains that `missing` still has to write down. */
  private readonly _left = new Map<Plant, Stats>();

  constructor(private readonly _battle: Battle) {}

  learn(unit: Plant): void {
    const { hp = 0, att = 0 } = this._left.get(unit) ?? {};
    const known = stateOf(unit);
    known.hp -= hp;
    known.att -= att;
    // These may change while others act, so they are left to `missing`. Telling a splash twice does no harm.
    const { guard, splashes } = this._known.get(unit) ?? known;
    this._known.set(unit, { ...known, guard, splashes });
  }

  /** Leaves a gain to `missing`. A unit unknown so far is just coming, and is written down with all that it has. */
  leaveOut(unit: Plant, hp: number, att: number): void {
    if (!this._known.has(unit)) return;
    const left = this._left.get(unit) ?? noStats();
    this._left.set(unit, { hp: left.hp + hp, att: left.att + att });
  }

  /** Learns what a blow has done to the unit, and returns the change of health. */
  learnBlow(unit: Plant): number {
    const known = this._known.get(unit)!;
    const change = unit.getHp() - known.hp;
    known.hp += change;
    known.shield = unit.getProtectHP();
    known.isDie = unit.isDie;
    return change;
  }

  forgetShell(unit: Plant): void {
    this._known.get(unit)!.hasShell = false;
  }

  /** Returns actions for all changes that haven't been written down yet, of types that every playback knows. */
  missing(): FightAction[] {
    const actions: FightAction[] = [];
    this._left.clear();
    for (const isLeft of [true, false])
      this._battle.getAllPlants(isLeft).forEach((unit, place) => {
        const known = unit && this._known.get(unit);
        if (known && !(known.isDie && unit.isDie)) this._compare(unit, known, place, actions);
      });
    return actions;
  }

  private _compare(unit: Plant, known: Known, place: number, actions: FightAction[]): void {
    const now = stateOf(unit);
    const { isLeft } = unit;
    const add = (type: ActionType, more: Partial<FightAction> = {}): void => {
      const own = { plantIsLeft: isLeft, plantIndex: place, toPlantIsLeft: isLeft, toPlantIndex: [place] };
      actions.push({ type, ...own, ...more });
    };
    const [hp, att, shield] = [now.hp - known.hp, now.att - known.att, now.shield - known.shield];
    if (now.hasShell !== known.hasShell) add(now.hasShell ? ACTIONTYPE.SHELL : ACTIONTYPE.LOSE_SHELL);
    if (hp !== 0 || att !== 0) add(ACTIONTYPE.TALENT, { att, hp, talentType: PlantTalentType.hurtTurn });
    if (shield !== 0) add(ACTIONTYPE.TALENT, { subType: shield, talentType: PlantTalentType.huDun });
    if (now.guard !== known.guard)
      add(ACTIONTYPE.TALENT, { subType: now.guard - known.guard, talentType: PlantTalentType.HurtSub });
    if (now.splashes !== known.splashes) add(now.splashes ? ACTIONTYPE.GET_SPUTTERING : ACTIONTYPE.LOSE_SPUTTERING);
    if (now.isPoisoned !== known.isPoisoned) add(now.isPoisoned ? ACTIONTYPE.GET_ZHONGDU : ACTIONTYPE.LOSE_ZHONGDU);
    this._known.set(unit, now);
  }
}

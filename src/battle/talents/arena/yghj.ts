import { type BattleEvent, type Plant, SkillTime, type Steps } from '../kit';
import { CanTalent } from './CanTalent';

/** Sunshine that is spent in this round becomes a shield for the unit that has eaten its can. */
export class yghj extends CanTalent {
  protected override readonly can = 'guantou_yghj';
  /** The stored state only knows the eater's kind: after a reload, the foremost unit of that kind counts. */
  private _eater: Plant | null = null;

  /** Unlike others it works until the preparation ends. */
  protected override done(): void {}
  protected override get isGiven(): boolean {
    const [plant = 0] = this.state.facts;
    return plant > 0 || super.isGiven;
  }
  override adopt(unit: Plant): void {
    this._eater = unit;
    this.state.facts = [unit.plantType, 0, 0];
  }
  override hear(event: BattleEvent): Steps | null {
    if (event.eventTime === SkillTime.EndBeiZhan) this.state.uses = 1;
    return event.eventTime === SkillTime.CostSunshine && event.param > 0 && !this.isOver
      ? this._spent(event.param)
      : super.hear(event);
  }
  /** Gives a shield for every few points of sunshine spent: at most one for a purchase, but the rest still counts. */
  private _spent(sunshine: number): Steps | null {
    const [every = 0, shield = 0, most = 0] = this.numbers;
    const [plant = 0, spent = 0, given = 0] = this.state.facts;
    const unit = this.side.buyedPlants.find((one) => one && one === this._eater) ?? this.side.isHavePlant(plant);
    if (!unit || given >= most) return null;
    const isStep = spent + sunshine >= every;
    this.state.facts = [plant, spent + sunshine - (isStep ? every : 0), given + (isStep ? shield : 0)];
    return isStep ? this._protect(unit, shield) : null;
  }
  private *_protect(unit: Plant, shield: number): Steps {
    unit.updateProtecHP(shield);
    this.glow();
    yield this.send([unit], () => void this.playSound(), { look: 'shieldIn', delay: 0 });
  }
}

import { type Aim, named, type Plan, type Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { GIFT, TowerHelpPlant } from './TowerHelpPlant';

/** Takes shells from the back of the row, and hands them on to whoever strikes. */
export class tower_helpYouzi extends named(TowerHelpPlant, ['shells', 'uses', 'att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan, SkillTime.Attack];
  private _addGuokeTimes = 0;

  override plan({ skillTime, trigger }: SkillCall): Plan | null {
    if (skillTime === SkillTime.EndBeiZhan) {
      const shelled = this.team().filter((unit) => unit.isHaveGuoKeBuff());
      return { targets: shelled.reverse().slice(0, this.s.shells), isTalent: true };
    }
    if (!trigger || this._addGuokeTimes === 0) return null;
    this._addGuokeTimes--;
    const { att, hp } = this.s;
    return { targets: [trigger], att, hp };
  }

  override *perform({ att, hp, isTalent: takesThem, targets }: Aim): Steps {
    this.playHelpAni();
    if (!takesThem) {
      this.battle.stage.talent(this.isLeft, 0);
      const give = function* (unit: Plant): Steps {
        yield unit.addGuoKeBuff();
        yield unit.gain(hp, att);
      };
      yield this.shoot(targets, give, GIFT);
      return;
    }
    yield this.together(targets, (unit) => this._take(unit));
    yield 0.3;
  }

  /** The unit's shell flies to the helper. */
  private _take(unit: Plant): number {
    const { stage } = this.battle;
    unit.removeGuoKeBuff(0, { isSeen: false, tells: false });
    this._addGuokeTimes += this.s.uses;
    stage.talent(this.isLeft, 0);
    return stage.shot(unit, this, { look: 'boatfruitedEff2', seconds: 1 });
  }

  override getOtherTime(): number {
    return this._addGuokeTimes;
  }
  override clearTempData(): void {
    this._addGuokeTimes = 0;
  }
}

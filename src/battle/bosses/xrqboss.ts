import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const ROLL = 1;

/** Shoots at the whole row when it is hurt, and rolls over it when it dies. */
export class xrqboss extends challenger(['harm', 'roll'], { lunatic: ['opening', 'harm', 'roll'] }) {
  override skillTime = [SkillTime.SelfDie, SkillTime.SelfHunt, SkillTime.GameBegin];
  override actsAlone = true;

  override plan({ skillTime }: SkillCall): Plan | null {
    const { opening, harm, roll } = this.s;
    const targets = this.foes();
    if (skillTime === SkillTime.SelfDie) return { targets, harm: roll, subType: ROLL };
    const shot = skillTime === SkillTime.GameBegin ? opening : harm;
    return shot > 0 && targets.length > 0 ? { targets, harm: shot } : null;
  }

  override *perform({ targets, harm, subType }: Aim): Steps {
    if (subType === ROLL) yield* this._roll(targets, harm);
    else {
      yield 0.8;
      const look = 'bossNeedleEff';
      yield this.together(
        targets,
        (target) => this.shoot([target], () => this.strike(target, harm, { look }), { look }),
        0.5,
      );
    }
  }

  private *_roll(targets: Aim['targets'], harm: number): Steps {
    yield this.wither(0.8);
    if (targets.length === 0) return;
    this.battle.stage.shake(2);
    this.sound('fruit/heavy');
    yield 0.5;
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'rollEff' }), 0.1);
  }
}

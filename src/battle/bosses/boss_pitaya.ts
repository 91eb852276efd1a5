import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';
import { dragonFire } from './dragonFire';

const BURN = 1;

/** Sets the row on fire, which goes on burning with every blow. */
export class boss_pitaya extends challenger(['harm', 'burn']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.AttackOver];
  override size = 1.8;
  override plantSound = 'fruit/hlgBorn';

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { harm, burn } = this.s;
    const foes = this.foes();
    if (skillTime === SkillTime.GameBegin) return { targets: foes, harm };
    return { targets: foes.filter((foe) => foe.isHaveBurning()), harm: burn, subType: BURN };
  }

  override *perform(aim: Aim): Steps {
    const { targets, harm, subType } = aim;
    if (subType === BURN) {
      yield this.together(targets, (target) =>
        this.strike(target, harm, { look: 'bossPapayaEff', isPiercing: true, isFlinching: false }),
      );
      return;
    }
    yield* dragonFire(this, aim, 'fireEff', (target) => target.addBurning());
  }
}

import {
  type Aim,
  type Plan,
  type Plant,
  ROW_SIZE,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const WIPE = 1;
const DRAIN = 2;

/** Bites the front of a full row, and drinks from the wounds with every blow. Any other row it devours. */
export class boss_bwh extends challenger(['bites', 'harm', 'drain']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.AttackOver];
  override size = 1.8;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { bites, harm, drain } = this.s;
    const foes = this.foes();
    if (skillTime !== SkillTime.GameBegin)
      return { targets: foes.filter((foe) => foe.isHaveBlooding()), harm: drain, subType: DRAIN };
    return foes.length < ROW_SIZE ? { targets: foes, subType: WIPE } : { targets: foes.slice(0, bites), harm };
  }

  override *perform({ targets, harm, subType }: Aim): Steps {
    if (subType === WIPE) {
      yield this.playSkillSkeAni();
      yield this.wipe(targets, { tellsOwnDeath: false, look: 'bossbwhEff' });
      return;
    }
    yield this.playFaGuangAni();
    if (subType === DRAIN) {
      yield* this._drink(targets, harm);
      return;
    }
    this.sound('fruit/bite');
    yield this.playSkillSkeAni();
    for (const target of targets) target.addBlooding();
    yield this.together(targets, (target) => target.effect('bossbwhEff'));
    yield this.together(targets, (target) => this.strike(target, harm));
  }

  private *_drink(targets: readonly Plant[], harm: number): Steps {
    let drunk = 0;
    yield this.together(targets, (target) => {
      const drain = Math.min(harm, target.getHp());
      if (!target.isHaveGuoKeBuff()) drunk += drain;
      return this.strike(target, drain, { look: 'bloodedEff' });
    });
    if (drunk > 0 && !this.isDie) yield this.gain(drunk, 0, 'tempData', 'bloodhpEff');
  }
}

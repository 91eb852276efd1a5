import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const THORNS = 0;
const HEAL = 1;

/** Answers every hit that it takes: in turn it strikes back with half the harm of the blows, and heals. */
export class boss_pineapple extends challenger(['heal']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.SelfHunt];
  override size = 1.8;
  skillTimeCnt = 0;
  _skillOrder = [THORNS, HEAL];

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.GameBegin) this.skillTimeCnt = 0;
    if (skillTime === SkillTime.GameBegin || this.isDie) return null;
    const skill = this._skillOrder[this.skillTimeCnt++ % this._skillOrder.length];
    const [harm, attacker] = [this.getFantanHp(), this.getFantanPlant()];
    this.resetFantanHp();
    if (skill === HEAL) return { targets: [this], hp: this.s.heal, subType: HEAL };
    return attacker && !attacker.isDie ? { targets: [attacker], harm } : null;
  }

  override *perform({ targets, harm, hp, subType }: Aim): Steps {
    const { stage } = this.battle;
    if (subType === HEAL) {
      yield this.playFaGuangAni();
      this.sound('fruit/gain');
      yield this.gain(hp, 0);
      stage.float(this, 'word', '回血');
      return;
    }
    for (const target of targets) target.effect('bossPineappleEff');
    yield this.playSkillSkeAni();
    stage.float(this, 'word', '反击');
    yield this.together(targets, (target) => this.strike(target, harm));
  }
}

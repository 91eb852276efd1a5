import { type Aim, flowerPlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strikes the weakest enemy when the unit ahead of it attacks. */
export class lbh extends named(flowerPlant, ['harm']) {
  override skillTime = [SkillTime.TeamOneAttack];
  override followsAhead = true;
  override plantSound = 'fruit/haojiao';

  /** No clover gives its blessing for a strike at nobody. */
  override *launchingSkills(call: SkillCall): Steps {
    if (this.foes().length > 0) yield* super.launchingSkills(call);
  }

  override plan(): Plan {
    const [weakest] = this.foes().sort((a, b) => a.getHp() - b.getHp());
    return { targets: weakest && [weakest], ...this.s };
  }

  override *perform(aim: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/lbheff');
    yield this.volley(aim, 'lbhAttEff');
  }
}

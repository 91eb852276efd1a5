import { type Aim, flowerPlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strikes the weakest enemy when the unit ahead of it attacks. */
export class lbh extends named(flowerPlant, ['harm']) {
  override skillTime = [SkillTime.TeamOneAttack];
  override followsAhead = true;
  override plantSound = 'fruit/haojiao';

  override plan(): Plan {
    const [weakest] = this.foes().sort((a, b) => a.getHp() - b.getHp());
    return { targets: weakest && [weakest], ...this.s };
  }

  override *perform({ targets, harm }: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/lbheff');
    yield this.shoot(targets, (target) => this.strike(target, harm, { look: 'lbhAttEff' }), {
      pose: 'skill',
      way: 'line',
      look: 'lbhAttEff',
    });
  }
}

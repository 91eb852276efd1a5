import { type Aim, named, Plant, type Steps } from '#src/battle/units/kit';

/** Lets team-mates that answer only the unit ahead of them answer an attack from further away, and blesses the attacker. */
export class syc extends named(Plant, ['att', 'hp', 'times']) {
  override *bless(relay: Plant, attacker: Plant): Steps<boolean> {
    const { att, hp, times } = this.s;
    if (this._skillTimes >= times) return false;
    this._skillTimes++;
    yield* this.carryOut({ targets: [attacker, relay], att, hp, type: 'get_blessings' });
    return true;
  }

  override *perform({ targets: [attacker, relay], att, hp }: Aim): Steps {
    this.sound('fruit/sanyecao');
    this.playSkillSkeAni();
    yield 0.3;
    relay?.effect('sycEff');
    yield attacker?.gain(hp, att, 'buffData') ?? 0;
  }

  override relife(dead: Plant): void {
    this._skillTimes = dead._skillTimes;
  }
}

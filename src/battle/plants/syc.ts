import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Lets team-mates that answer only the unit ahead of them answer an attack from further away, and blesses the attacker. */
export class syc extends named(Plant, ['att', 'hp', 'times']) {
  override skillTime = [SkillTime.GameBegin];
  /** The blessings that are left in this fight. A syc that joins after its beginning has none. */
  private _blessings = 0;

  override plan(): Plan | null {
    this._blessings = this.s.times;
    return null;
  }

  override *bless(relay: Plant, attacker: Plant): Steps<boolean> {
    const { att, hp } = this.s;
    if (this._blessings <= 0) return false;
    this._blessings--;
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

  override clearOther(): void {
    this._blessings = 0;
  }
}

import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Flies up and breathes fire on all enemies. Its talent burns a part of what each has left. */
export class pitaya extends named(Plant, ['harm'], ['percent']) {
  override skillTime = [SkillTime.GameBegin];
  override materName = 'InnerGlow_hlg';
  override plantSound = 'fruit/hlgBorn';

  override plan(): Plan | null {
    if (this.isDie) return null;
    const targets = this.foes();
    const more = (foe: Plant): number => (foe.isBoss ? 0 : Math.floor((foe.getHp() * this.t.percent) / 100));
    return { targets, each: targets.map((foe) => this.s.harm + more(foe)) };
  }

  override *perform({ targets, each }: Aim): Steps {
    yield* this.breatheFire('fireEff');
    yield this.together(targets, (target, i) => this.strike(target, each[i]!));
  }
}

import { type Aim, flowerPlant, named, type Plan, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Throws a wheel at the enemy that stands as far back as itself. */
export class whiteMG extends named(flowerPlant, ['harm']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan | null {
    if (this.isDie) return null;
    const foes = this.foes();
    const target = foes[this.team().indexOf(this)] ?? foes.at(-1);
    return { targets: target && [target], ...this.s };
  }

  override *perform({ targets, harm }: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/knife');
    const land = (target: Plant): Steps<number> => {
      // The wheel goes on turning for a moment.
      target.effect('bmgShotEff');
      return this.strike(target, harm, { look: 'whiteHbEff' });
    };
    yield this.shoot(targets, land, { pose: 'skill', delay: 0.5, look: 'bmgShotEff' });
  }
}

import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Fires at enemies at random. An enemy that is hit several times counts as hurt once. */
export class tower_helpLianPeng extends named(TowerHelpPlant, ['shots', 'harm']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan {
    const { harm, shots } = this.s;
    return { targets: Array.from({ length: shots }, () => this.randomFoes(1)).flat(), harm };
  }
  override *perform({ harm, targets }: Aim): Steps {
    const hit = { look: 'lpEff', tellsHurt: false } as const;
    this.playHelpAni();
    yield this.shoot(targets, (target) => this.strike(target, harm, hit), { look: 'lpEff', landing: 'fruit/boom' });
    for (const target of new Set(targets)) if (!target.isDie) target.emitHunt(harm);
  }
}

import { type Aim, named, type Plan, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { shootAt } from '#src/battle/units/reaching';
import { TowerHelpPlant } from './TowerHelpPlant';

const SHOT = { look: 'lpEff', delay: 0.2, seconds: 0.5, sound: 'game/shotEff' } as const;

/** Fires at enemies at random. An enemy that is hit several times counts as hurt once. */
export class tower_helpLianPeng extends named(TowerHelpPlant, ['shots', 'harm']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan {
    const { harm, shots } = this.s;
    return { targets: Array.from({ length: shots }, () => this.randomFoes(1)).flat(), harm };
  }
  override *perform({ harm, targets }: Aim): Steps {
    this.playHelpAni();
    yield shootAt(this, targets, (target) => this._burst(target, harm), SHOT);
    for (const target of new Set(targets)) target.emitHunt(harm);
  }

  private _burst(target: Plant, harm: number): Steps<number> {
    const { isFast } = this.battle.stage;
    if (!isFast) {
      this.sound('fruit/boom');
      target.effect('lpEff');
      this.sound('game/addedeff');
    }
    return this.strike(target, harm, { isFloating: !isFast, tellsHurt: false });
  }
}

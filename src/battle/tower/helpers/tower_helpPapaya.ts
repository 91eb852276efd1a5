import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Its ship fires at the first enemies and silences them. */
export class tower_helpPapaya extends named(TowerHelpPlant, ['count', 'harm', 'rounds']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan {
    const { count, harm, rounds } = this.s;
    return { targets: this.foes().slice(0, count), harm, silenceRounds: rounds };
  }
  override *perform({ harm, silenceRounds, targets }: Aim): Steps {
    this.playHelpAni();
    this.sound('fruit/ship');
    yield this.shoot(
      targets,
      (target) => {
        this.sound('fruit/silence');
        target.addSilence(silenceRounds, this);
        return this.strike(target, harm, { look: 'ldEff' });
      },
      { look: 'papayaShotEff' },
    );
  }
}

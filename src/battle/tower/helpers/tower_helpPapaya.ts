import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Seconds until all bombs of the ship land together. */
const BROADSIDE = 1.03;

/** Its ship fires at the first enemies and silences them. The number `told` is only there for its text. */
export class tower_helpPapaya extends named(TowerHelpPlant, ['count', 'harm', 'told', 'rounds']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan {
    const { count, harm, rounds, told } = this.s;
    // Older tables have only three numbers.
    return { targets: this.foes().slice(0, count), harm, silenceRounds: rounds || told };
  }
  override *perform({ harm, silenceRounds, targets }: Aim): Steps {
    this.playHelpAni();
    this.sound('fruit/ship');
    const { stage } = this.battle;
    for (const target of targets) stage.shot(this, target, { look: 'papayaShotEff', seconds: BROADSIDE });
    yield BROADSIDE;
    this.sound('fruit/silence');
    for (const target of targets) target.addSilence(silenceRounds, this);
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'ldEff' }));
  }
}

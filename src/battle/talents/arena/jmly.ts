import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { FightTalent } from './FightTalent';

/** Silences and strikes some units of both rows. */
export class jmly extends FightTalent {
  static override readonly deed = 'forbidden_devil';

  override plan(): TalentPlan | null {
    const [count = 0, silenceRounds = 0, harm = 0] = this.numbers;
    const targets = [true, false].flatMap((isLeft) => this.battle.getRandomPlant(count, { isLeft }));
    return { targets, silenceRounds, harm };
  }
  override *perform(unit: Plant, { harm, silenceRounds, targets }: Aim): Steps {
    this.playSound();
    this.battle.stage.effect('talentSilenceEff', null, { scale: 2 });
    yield 1;
    // Records only tell whom it reaches. Who resists follows from the rows, also when a fight is played back.
    for (const target of targets)
      if (!target._stopsSilence(null)) target.silenceRound = Math.max(target.silenceRound, silenceRounds);
    yield unit.together(targets, (target) => this.hit(unit, target, harm));
  }
}

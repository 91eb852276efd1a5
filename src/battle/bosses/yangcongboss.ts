import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** Grows with every hit that it takes. */
export class yangcongboss extends challenger(['att'], { hard: ['att', 'hp'] }) {
  override skillTime = [SkillTime.SelfHunt];
  override size = 1.5;

  override plan(): Plan | null {
    return this.isDie ? null : { targets: [this], ...this.s };
  }

  override *perform({ hp, att }: Aim): Steps {
    this.playSkillSkeAni();
    yield 0.8;
    this.sound('fruit/gain');
    this.gain(hp, att, 'tempData', 'bossOnionEff');
  }
}

import { type Aim, BuffType, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';

/** Its blows reach the unit behind the one that they strike. */
export class towerMonsterSyc extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.SelfBorn, SkillTime.GameBeginPre];

  override plan(): Plan {
    return { targets: [this], times: this.s.percent };
  }
  override *perform({ times }: Aim): Steps {
    yield 0;
    const splash = { time: -1, attOff: [times], attNum: 1, maxAtt: -1 };
    this.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Permanent);
  }
}

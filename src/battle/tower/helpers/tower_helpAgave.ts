import { type Aim, BuffType, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';
import { TowerHelpPlant } from './TowerHelpPlant';

/** In the coming fight, the blows of the first units of the row also reach enemies behind their target. */
export class tower_helpAgave extends named(TowerHelpPlant, ['units', 'percent', 'count', 'most']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    return { targets: this.team().slice(0, this.s.units) };
  }
  override *perform({ targets }: Aim): Steps {
    const { count, most, percent } = this.s;
    const splash = { time: -1, attOff: Array<number>(count).fill(percent), attNum: count, maxAtt: most };
    this.playHelpAni();
    for (const unit of targets) {
      unit.effect('agaveGTEff');
      unit.addSputteringBuff(TempSputteringType.plantTalent, splash, BuffType.Temp);
    }
    yield 0.5;
  }
}

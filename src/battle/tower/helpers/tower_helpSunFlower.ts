import { type Aim, named, type Plan, SkillTime, type Steps, SUNCHANGE_CHANNEL } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Brings sunshine after each fight, and more of it with some luck. */
export class tower_helpSunFlower extends named(TowerHelpPlant, ['sunshine', 'chance', 'more']) {
  override skillTime = [SkillTime.BeginBeiZhan];
  override actsAlone = true;

  override plan(): Plan {
    const { chance, more, sunshine } = this.s;
    return { times: sunshine + (this.battle.world.random() * 100 <= chance ? more : 0) };
  }
  override *perform({ times }: Aim): Steps {
    const { stage, world } = this.battle;
    this.playHelpAni();
    this.sound('game/sellPlant');
    yield 0.1;
    stage.sunshine(this, times);
    world.run.subJBNum({ subNum: -times, formChannel: SUNCHANGE_CHANNEL.pvpTalent, plantID: this.plantType });
  }
}

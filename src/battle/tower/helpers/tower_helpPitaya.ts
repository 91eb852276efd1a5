import { EFFECTS } from '#src/battle/units/effects';
import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Seconds from its arrival until its flames come, and until it leaves with them. */
const FLAMES = 0.75;
const STAY = FLAMES + EFFECTS.fireEff.seconds;

/** Burns a part of the health with which each enemy has come. */
export class tower_helpPitaya extends named(TowerHelpPlant, ['percent']) {
  override skillTime = [SkillTime.GameBegin];
  /** It also comes when no enemy is left. */
  override actsAlone = true;

  override plan(): Plan {
    const targets = this.foes();
    const harmOf = (hp: number): number => Math.max(1, Math.floor((hp * this.s.percent) / 100));
    return { targets, each: targets.map(({ beginFightHpAndAtt }) => harmOf(beginFightHpAndAtt.hp)) };
  }
  override *perform(aim: Aim): Steps {
    const { clock, stage } = this.battle;
    this.playHelpAni();
    yield stage.visit(this, STAY);
    this.sound('game/fire');
    const roar = this.playSkillSkeAni();
    clock.after(FLAMES, () => stage.effect('fireEff', null, { isLeft: !this.isLeft }));
    yield roar;
    yield this.burn(aim);
  }
}

import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Burns a part of the health with which each enemy has come. */
export class tower_helpPitaya extends named(TowerHelpPlant, ['percent']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan {
    const targets = this.foes();
    const harmOf = (hp: number): number => Math.max(1, Math.floor((hp * this.s.percent) / 100));
    return { targets, each: targets.map(({ beginFightHpAndAtt }) => harmOf(beginFightHpAndAtt.hp)) };
  }
  override *perform({ each, targets }: Aim): Steps {
    const { stage } = this.battle;
    this.playHelpAni();
    yield 0.5;
    this.sound('game/fire');
    yield stage.effect('fireEff', null, { isLeft: !this.isLeft });
    yield this.together(targets, (target, i) => this.strike(target, each[i]!));
  }
}

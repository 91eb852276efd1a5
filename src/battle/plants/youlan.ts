import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** Gains a part of the strength of every flower that is sold. */
export class youlan extends named(flowerPlant, ['percent', 'uses']) {
  override skillTime = [SkillTime.SellTeamMate];

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger?.isCategories(PlantCategories.Flower) || !this.takeUse()) return null;
    const { hp, att } = trigger.getBasicHpAndAtt();
    const part = (value: number): number => Math.ceil((value * this.s.percent) / 100);
    return { targets: [this], hp: part(hp), att: part(att) };
  }

  override *perform({ hp, att }: Aim): Steps {
    this.sound('fruit/youlan');
    const isRoom = this.battle.mode === GAMEMODE.pvp;
    this.playSkillSkeAni('skill', isRoom ? 3 : 1);
    yield isRoom ? 0.5 : 0.75;
    yield this.gain(hp, att, 'buffData');
  }
}

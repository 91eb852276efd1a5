import {
  ActionPlant,
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Plants that answer each purchase: where several stand in the player's row, they do so faster. */
const busy: readonly ActionPlant[] = [ActionPlant.hg, ActionPlant.grape];

/** Strengthens whoever joins its row. */
export class hg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneBorn];

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger || trigger.isDie || trigger.isLeft !== this.isLeft) return null;
    return { targets: [trigger], ...this.s };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    const isHurried =
      this.battle.getIsOnBeiZhan() && this.team().filter(({ plantType }) => busy.includes(plantType)).length > 1;
    const land = (target: Plant): number => target.gain(hp, att, 'tempData', 'hgEff');
    yield this.shoot(targets, land, { look: 'hgEff', isHurried });
  }
}

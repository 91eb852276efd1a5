import {
  ActionPlant,
  type Aim,
  named,
  type Plan,
  Plant,
  PlantCategories,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Its song strengthens all ghosts before a fight, also those of the shop. */
export class mandela extends named(Plant, ['att']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    return { targets: this.team(PlantCategories.Ghost), ...this.s };
  }

  override *perform({ targets, att }: Aim): Steps {
    this.battle.side(this.isLeft).addShopGhostAddData(0, att, ActionPlant.mandela);
    this.sound('fruit/mandela');
    yield this.playSkillSkeAni('skill', this.battle.isAniTimeScale ? 3 : 1);
    this.onPlantCategoriesAdd({ hp: 0, att }, this, false, targets);
    yield this.together(targets, (ghost) => ghost.gain(0, att, 'buffData', 'inhaleEff'));
  }
}

import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Before a fight, each unit of the row swallows a plant of the shop and gains a part of its strength, front first. */
export class tower_helpPear extends named(TowerHelpPlant, ['percent']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    const offers = this.battle.left.shopPlants.filter(
      ({ muteTouch, plantData, suo }) => plantData && !suo && !muteTouch,
    );
    return { targets: this.team().slice(0, offers.length) };
  }
  override *perform({ targets }: Aim): Steps {
    this.playHelpAni();
    yield 0.25;
    this.sound('fruit/pear_xishou');
    yield this.together(targets, (unit) => unit.effect('pearEff') / (this.battle.isAniTimeScale ? 2 : 1));
    yield this.together(targets, (unit) => {
      const pick = this.battle.left.getRandomShopPlant(true);
      return unit.getShopPlantAttribute(pick, this.s.percent / 100, { source: this, sound: null });
    });
  }
}

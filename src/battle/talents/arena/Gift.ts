import type { EffectName } from '#src/battle/units/effects';
import type { Plant, Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Some units of the row are given something for the coming fight. */
export abstract class Gift extends ArenaTalent {
  protected readonly look: EffectName = 'talentEff';
  protected abstract give(unit: Plant): number;

  protected receivers(): readonly Plant[] {
    return this.battle.getRandomPlant(this.numbers[0] ?? 0, { isLeft: this.isLeft });
  }
  override *use(): Steps {
    const { look } = this;
    this.done();
    if (this.battle.getAlifePlantNum(this.isLeft) === 0) return;
    yield this.act();
    yield this.send(this.receivers(), (unit) => this.give(unit), { look });
  }
}

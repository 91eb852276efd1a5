import { type Aim, type Layer, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Gathers strength, though never too much of it, and leaves it to others when it is sold. */
export class bbseed extends named(Plant, ['count', 'att', 'hp', 'mostAtt', 'mostHp'], ['moreAtt', 'moreHp']) {
  override skillTime = [SkillTime.Sell];

  override plan(): Plan {
    const { att, count, hp } = this.s;
    const targets = this.randomMates(count, ({ plantType }) => plantType !== this.plantType);
    return { targets, att: this.getAtt() + att, hp: this.getHp() + hp };
  }

  override *perform({ targets, att, hp }: Aim): Steps {
    yield this.shoot(targets, (target) => target.gain(hp, att, 'buffData', 'startEff'));
  }

  override _add(layer: Layer, hp: number, att: number): boolean {
    const { s, t } = this;
    const most = { hp: s.mostHp + t.moreHp, att: s.mostAtt + t.moreAtt };
    return super._add(layer, Math.min(hp, most.hp - this.getHp()), Math.min(att, most.att - this.getAtt()));
  }
  /** Loading a stored run adds the strength of its copies once more, so the limit is applied again. */
  override onInitOver(): void {
    this._add('basicData', 0, 0);
  }
  /** With the harm of the fight undone, its gains from that fight may exceed the limit. */
  override clearTempData(): void {
    super.clearTempData();
    this._add('basicData', 0, 0);
  }
}

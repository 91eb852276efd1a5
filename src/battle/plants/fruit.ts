import {
  type Aim,
  COPIES_FOR_SUPER,
  DiaoLinPlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { plantNameOf } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';

/** Hatches when the fight begins, and turns into some simple plant when it dies. */
export class fruit extends named(DiaoLinPlant, ['rank']) {
  override skillTime = [SkillTime.SelfDie, SkillTime.GameBegin];

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SelfDie) return { targets: [this] };
    const { tables, random } = this.battle.world;
    const simple = tables.cards.filter(
      ({ cardID, cardType, quality, rank }) =>
        cardID > 0 &&
        cardID !== this.plantType &&
        cardType !== PlantCategories.Ke &&
        quality === 1 &&
        rank <= this.s.rank,
    );
    const name = plantNameOf(randomList(simple, random)?.cardID ?? 0);
    const eatNum = this.isSuperPlant() ? COPIES_FOR_SUPER : 0;
    if (!name) return null;
    return { ...this.leave([{ name, eatNum, cultivateLV: this.star }]), index: this.place + 1 };
  }

  override *perform({ type, index, summons }: Aim): Steps {
    if (type === 'summon') {
      yield* this.ZhaoHuan(index, summons);
      return;
    }
    this.sound('fruit/niudanjingling');
    yield this.playSkillSkeAni('skill', 3);
  }
}

import {
  type Aim,
  COPIES_FOR_SUPER,
  DiaoLinPlant,
  named,
  type Plan,
  PlantCategories,
  type Posture,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { plantNameOf } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';

/** An egg that hatches when the fight begins, and from which some simple plant comes when it dies. */
export class fruit extends named(DiaoLinPlant, ['rank']) {
  override skillTime = [SkillTime.SelfDie, SkillTime.GameBegin];
  private _hasHatched = false;

  override get posture(): Posture | null {
    return this._hasHatched && !this.isDie ? null : 'egg';
  }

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
    this._hasHatched = true;
    this.refreshUI();
    yield 0.35;
    yield this.playSkillSkeAni('skill', 3);
  }

  override clearOther(): void {
    this._hasHatched = false;
  }
}

import { baiwuchangRune, heiwuchangRune } from '#src/battle/runes/tellingRunes';
import type { Harm } from '#src/battle/units/damage';
import {
  type Aim,
  atLeastOne,
  COPIES_FOR_SUPER,
  calculateDecimal,
  named,
  type Plan,
  Plant,
  PlantCategories,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { plantNameOf } from '#src/enums/ActionPlant';
import { shuffle } from '#src/framework/data/random';

const GHOSTS: readonly number[] = [PlantCategories.Ghost, PlantCategories.Almighty];

/** Calls random ghosts when it is hurt, super ones when it is super itself. */
export class heiwuchang extends named(Plant, ['count', 'times']) {
  override skillTime = [SkillTime.SelfHunt];

  override plan(): Plan | null {
    const { count, times } = this.s;
    const { battle } = this;
    const places = Math.min(count, this.freePlaces());
    if (this.isDie || this._skillTimes >= times || places === 0) return null;
    this._skillTimes++;
    const ghosts = battle.world.tables.cards.filter(({ cardID, cardType }) => cardID > 0 && GHOSTS.includes(cardType));
    const names = shuffle([...ghosts], battle.world.random).slice(0, places);
    const strength = {
      cultivateLV: 1,
      eatNum: this.isSuperPlant() ? COPIES_FOR_SUPER : 0,
      tempData: { hp: this._share(this.getHp()), att: this._share(this.getAtt()) },
    };
    return { summons: names.map(({ cardID }) => ({ name: plantNameOf(cardID)!, ...strength })) };
  }
  private _share(value: number): number {
    return calculateDecimal((value * (this.ownRune(heiwuchangRune)?.value ?? 0)) / 100);
  }

  override *perform({ index, summons }: Aim): Steps {
    this.sound('fruit/heiManTuo');
    this.playSkillSkeAni();
    yield this.effect('heiwuchangEff');
    yield* this.ZhaoHuan(index, summons, { staysWhole: true, setup: atLeastOne, look: 'heiwuchangEff2' });
  }

  /** A team-mate with the `baiwuchangRune` lowers the harm. */
  override calculateHarmTimes(...facts: Parameters<Plant['calculateHarmTimes']>): Harm {
    const harm = super.calculateHarmTimes(...facts);
    const share = this.team().flatMap((mate) => mate.ownRune(baiwuchangRune)?.value ?? [])[0] ?? 0;
    return { ...harm, hurtNum: harm.hurtNum - calculateDecimal((harm.hurtNum * share) / 100) };
  }
}

import {
  type Aim,
  COPIES_FOR_SUPER,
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
    const { battle, isLeft } = this;
    const places = Math.min(count, this.freePlaces());
    if (this.isDie || this._skillTimes >= times || places === 0) return null;
    this._skillTimes++;
    const ghosts = battle.world.tables.cards.filter(({ cardID, cardType }) => cardID > 0 && GHOSTS.includes(cardType));
    const eatNum = this.isSuperPlant() ? COPIES_FOR_SUPER : 0;
    const buffData = battle.side(isLeft).shopGhostAddData;
    const names = shuffle([...ghosts], battle.world.random).slice(0, places);
    return { summons: names.map(({ cardID }) => ({ name: plantNameOf(cardID)!, cultivateLV: 1, eatNum, buffData })) };
  }

  override *perform({ index, summons }: Aim): Steps {
    this.sound('fruit/heiManTuo');
    this.playSkillSkeAni();
    yield this.effect('heiwuchangEff');
    this.battle.stage.effect('heiwuchangEff2', this, { part: 'ground' });
    yield* this.ZhaoHuan(index, summons, { staysWhole: true });
  }
}

import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Lets a zombie rise among the enemies when it dies. */
export class ningmeng extends named(DiaoLinPlant, ['att', 'hp']) {
  override plantSound = 'fruit/water';
  override repeatsAlone = true;

  override plan(): Plan | null {
    const { battle, isLeft } = this;
    if (battle.isBossLv()) return null;
    const index = battle.getAlifeLastPlantIndex(!isLeft) + 1;
    return { summons: this.freePlaces(!isLeft) > 0 ? [{ name: 'zombie2', baseData: this.s }] : [], index };
  }

  override *perform({ index, summons }: Aim): Steps {
    const { battle, isLeft } = this;
    yield this.wither(0.3);
    const last = battle.getMaxLeftOnePlant(!isLeft);
    if (last) yield battle.stage.shot(this, last, { look: 'ningmengEff' });
    yield* this.ZhaoHuan(index, summons, { isLeft: !isLeft, staysWhole: true });
  }
}

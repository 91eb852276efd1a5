import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Its lightning strengthens others of its row, and jumps on when they die. */
export class spark extends named(DiaoLinPlant, ['att', 'hp', 'most'], ['chance', 'times']) {
  override plantSound = 'fruit/shandiancaoBorn';
  override repeatsAlone = true;

  override get sparkLimit(): number {
    return this.s.most;
  }

  override plan(): Plan {
    const { att, hp } = this.s;
    return { targets: this.battle.spreadSparks(this.M, { self: this }), att, hp };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    this.onPlantCategoriesAdd({ hp, att }, this, false, targets);
    yield* this.playSDMoveAni(targets, { hp, att }, this);
  }
}

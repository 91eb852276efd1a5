import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Leaves a zombie behind when it dies. */
export class xiaonangua extends named(DiaoLinPlant, ['att', 'hp']) {
  override plan(): Plan {
    return this.leave([{ name: 'zombie', baseData: this.s }]);
  }

  override *perform({ index, summons }: Aim): Steps {
    yield* this.ZhaoHuan(index, summons);
  }
}

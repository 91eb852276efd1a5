import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Leaves two warriors behind when it dies. */
export class danangua extends named(DiaoLinPlant, ['att', 'hp']) {
  override plan(): Plan {
    const warrior = { name: 'zombie3', baseData: this.s } as const;
    return this.leave([warrior, warrior]);
  }

  override *perform({ index, summons }: Aim): Steps {
    yield* this.ZhaoHuan(index, summons);
  }
}

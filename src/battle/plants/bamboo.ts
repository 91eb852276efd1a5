import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Leaves a panda behind when it dies. */
export class bamboo extends named(DiaoLinPlant, ['att', 'hp']) {
  override plantSound = 'fruit/dizi';

  override plan(): Plan {
    return this.leave([{ name: 'pandas', baseData: this.s }]);
  }

  override *perform({ index, summons }: Aim): Steps {
    this.effect('pandEff');
    this.sound('fruit/bajian');
    yield this.wither(0.8);
    this.sound('game/xiongmaoBorn');
    yield* this.ZhaoHuan(index, summons, { staysWhole: true });
  }
}

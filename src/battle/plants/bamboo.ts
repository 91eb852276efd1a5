import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Seconds until the blade that comes flying from afar has reached its place. */
const BLADE = 0.55;

/** Leaves a panda behind when it dies. */
export class bamboo extends named(DiaoLinPlant, ['att', 'hp']) {
  override plantSound = 'fruit/dizi';

  override plan(): Plan {
    return this.leave([{ name: 'pandas', baseData: this.s }]);
  }

  override *perform({ index, summons }: Aim): Steps {
    yield this.wither(0.2);
    this.effect('bambooEff');
    this.effect('pandEff');
    yield BLADE + 0.3;
    this.battle.clock.after(0.5, () => this.sound('fruit/bajian'));
    this.sound('game/xiongmaoBorn');
    yield* this.ZhaoHuan(index, summons, { staysWhole: true });
  }
}

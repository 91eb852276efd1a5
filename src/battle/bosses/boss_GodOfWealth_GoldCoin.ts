import { type Aim, type Plan, SkillTime, type Steps, ZombiePlant } from '#src/battle/units/kit';
import type { Stats } from '#src/battle/units/records';
import type { boss_GodOfWealth } from './boss_GodOfWealth';

/** The last coin that falls brings the boss back as it was. */
export class boss_GodOfWealth_GoldCoin extends ZombiePlant {
  override skillTime = [SkillTime.SelfDie];
  /** The strength that the boss had when it fell apart. */
  GodOfWealth: { buffData: Stats; tempData: Stats } | null = null;
  bossHasCreated = false;

  override plan(): Plan | null {
    const isCoin = (unit: unknown): unit is boss_GodOfWealth_GoldCoin => unit instanceof boss_GodOfWealth_GoldCoin;
    if (this.bossHasCreated || !this.GodOfWealth || this.team().some(isCoin)) return null;
    for (const coin of this.battle.getAllPlants(this.isLeft).filter(isCoin)) coin.bossHasCreated = true;
    return { summons: [{ name: 'boss_GodOfWealth', cultivateLV: 1, ...this.GodOfWealth }] };
  }

  override *perform({ index, summons }: Aim): Steps {
    yield* this.ZhaoHuan(index, summons, {
      isRevival: true,
      setup: (god) => {
        (god as boss_GodOfWealth)._decomposeCount = 0;
      },
    });
  }
}

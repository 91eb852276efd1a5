import type { Hit, HitOptions } from '#src/battle/units/hits';
import { type Aim, type Plant, type Steps, ZombiePlant } from '#src/battle/units/kit';

/** A bag full of copies, which only a computed fight lets out. Skills don't touch it. */
export class qkd extends ZombiePlant {
  override addSilence(): number {
    this.battle.stage.float(this, 'immune');
    return 0;
  }
  override skillAttPlantTemp(source: Plant | null, hp: number, att = 0, options: HitOptions = {}): Hit {
    if (hp >= 0) return super.skillAttPlantTemp(source, hp, att, options);
    this.battle.stage.float(this, 'immune');
    return { damage: 0, hasDied: false, seconds: 0 };
  }

  override *perform({ index, summons }: Aim): Steps {
    yield* this.ZhaoHuan(index, summons.toReversed());
  }
}

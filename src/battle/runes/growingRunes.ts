import type { Steps } from '#src/battle/core/steps';
import type { EffectName } from '#src/battle/units/effects';
import type { Aim } from '#src/battle/units/Plan';
import { GAMEMODE } from '#src/enums/run';
import { OrangeRune } from './OrangeRune';

/** Its wearer grows for the run when its own skill has worked. */
abstract class GrowingRune extends OrangeRune {
  protected readonly look: EffectName = 'rune_orangeEff';
  /** What is seen before its wearer grows. */
  protected readonly herald: EffectName | null = null;
  /** How much sooner than usual it grows. */
  protected readonly speed: number = 1;

  *grow(times = 1): Steps {
    const [att = 0, hp = 0] = this.numbers.slice(-2);
    if (times > 0) yield* this.carryOut({ targets: [this.plant], att: att * times, hp: hp * times });
  }
  override *perform({ att, hp }: Aim): Steps {
    if (this.herald) yield this.plant.effect(this.herald) / this.speed;
    yield this.plant.gain(hp, att, 'buffData', this.look);
  }
}

export class dljRune extends GrowingRune {}

/** Its wearer grows for each enemy whose skill for the beginning of the fight was silenced. */
export class papayaRune extends GrowingRune {
  protected override readonly look = 'papayaEff';
}

export class superSunFlowerRune extends GrowingRune {
  protected override readonly herald = 'rune_superSunFlowerEff';
  /** The preparations of ranked rooms are short. */
  protected override readonly speed = this.plant.battle.mode === GAMEMODE.pvp ? 3 : 1;
}

/** Its wearer grows now and then when it has let a death skill run again. */
export class blackRoseRune extends GrowingRune {
  protected override readonly herald = 'rune_blackRoseEff';

  override *grow(): Steps {
    if (this.checkProbability(this.numbers[0]!)) yield* super.grow();
  }
}

import type { PlantName } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';
import { ActionPlant, type Plant, type Steps, type TalentPlan } from '../kit';
import { partOf } from '../partOf';
import { Exchange } from './Exchange';

/** Seconds in which an enemy flies into the bag, and until the next one follows. */
const SWALLOWING = 1;
const NEXT = 0.5;

/** A bag swallows some enemies, and another unit comes out of it. */
export class qkd extends Exchange {
  static override readonly deed = 'qiankuang_bag';

  override plan(): TalentPlan | null {
    const [count = 0, percent = 0] = this.numbers;
    const { random, tables } = this.battle.world;
    const targets = this.battle.getRandomPlant(count, { isLeft: !this.isLeft });
    const [first] = targets;
    const card = randomList(
      tables.cards.filter(({ cardID, rank }) => cardID > 0 && rank === first?.getCfgInfo().rank),
      random,
    );
    if (!card || !first) return null;
    const name = ActionPlant[card.cardID] as PlantName;
    // Runes are part of its strength already.
    const summons = [{ name, cultivateLV: 1, baseData: partOf(first, percent, 1), runes: [] }];
    return { targets, index: first.place, summons };
  }
  protected override *remove(targets: readonly Plant[]): Steps {
    const { stage } = this.battle;
    const [first] = targets;
    if (!first) return;
    const seconds = NEXT * (targets.length - 1) + SWALLOWING;
    yield stage.bag(this, seconds);
    this.playSound();
    yield first.together(targets, (target) => this._swallow(target), NEXT);
    // On its way, the bag closes and the new unit comes.
    stage.shot(this, first, { look: 'talentEff', seconds: 2 });
    yield 1;
  }
  private *_swallow(target: Plant): Steps {
    yield this.battle.stage.swallow(target, this, SWALLOWING);
    yield* this.takeAway(target);
  }
}

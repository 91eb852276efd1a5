import type { PlantName } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';
import { ActionPlant, type TalentPlan } from '../kit';
import { partOf } from '../partOf';
import { Exchange } from './Exchange';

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
}

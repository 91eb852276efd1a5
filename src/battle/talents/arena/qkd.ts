import type { PlantName } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';
import { ActionPlant, type TalentPlan } from '../kit';
import { Exchange } from './Exchange';

/** A bag swallows some of the others, and somebody else comes out of it. */
export class qkd extends Exchange {
  static override readonly deed = 'qiankuang_bag';

  override plan(): TalentPlan | null {
    const [count = 0, tier = 0] = this.numbers;
    const { random, tables } = this.battle.world;
    const targets = this.battle.getRandomPlant(count, { isLeft: !this.isLeft });
    const card = randomList(
      tables.cards.filter(({ cardID, rank }) => cardID > 0 && rank === tier),
      random,
    );
    if (!card || targets.length === 0) return null;
    const name = ActionPlant[card.cardID] as PlantName;
    return { targets, index: targets[0]!.place, summons: [{ name, cultivateLV: 1 }] };
  }
}

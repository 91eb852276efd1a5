import { randomList } from '#src/framework/data/random';
import type { Draw } from '../kit';
import { ShopTalent } from './ShopTalent';

const TIERS = [4, 5, 6];

/** Replaces the shop's plants by those of the high tiers, as far as the player's team has any. */
export class gjxz extends ShopTalent {
  protected override change(draws: readonly Draw[]): void {
    const { cards, random, tables } = this.battle.world;
    const team = tables.cards.filter(({ cardID }) => cards.isInTeam(cardID));
    const picked: number[] = [];
    let tiers: number[] = [];
    for (const _ of draws) {
      if (tiers.length === 0) tiers = [...TIERS];
      const tier = randomList(tiers, random)!;
      const card = randomList(
        team.filter(({ cardID, rank }) => rank === tier && !picked.includes(cardID)),
        random,
      );
      if (!card) continue;
      picked.push(card.cardID);
      tiers = tiers.filter((one) => one !== tier);
    }
    for (const [i, card] of picked.entries()) this.offer(draws[i]!, card);
  }
}

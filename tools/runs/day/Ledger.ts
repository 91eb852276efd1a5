import { cardSheet } from '#content/battle/plantSheets';
import { serverTables } from '#content/serverTables';
import type { Account } from '#localserver/accounts/Account';
import { counters } from '#localserver/accounts/holdings';
import type { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { CardLevel } from '#src/tables/rows/levels';
import type { GoodsReward } from '#src/tables/server/index';

export const COPIES = 'copies';

/** Copies of a plant that it costs to raise it from this level to the next star. */
const priceOf = (id: number, level: number): number => {
  const way = cardSheet.find(({ cardID }) => cardID === id)?.ascendLv;
  return serverTables.upStarConfig.find((row) => row.id === way)?.[`lvUpCard${level as CardLevel}`] ?? 0;
};

/**
 * All copies of a plant that the player has ever had: the plant itself, the spare ones, and those that its stars have
 * taken.
 */
function copiesOf({ excessCardsNum, id, level }: PlantRecord): number {
  const used = Array.from({ length: level - 1 }, (_, i) => priceOf(id, i + 1));
  return used.reduce((sum, copies) => sum + copies, 1 + excessCardsNum);
}

/** The amounts in a player's record that the ledger follows, by name. */
function sumsOf(account: Pick<Account, 'userCardMap' | 'userCupNum'>): Map<string, number> {
  const plants = Object.values(account.userCardMap).map((text): PlantRecord => JSON.parse(text));
  return new Map<string, number>([
    ...[...counters.values()].map((name) => [name, (account as Account)[name]] as const),
    ['userCupNum', account.userCupNum],
    [COPIES, plants.reduce((sum, plant) => sum + copiesOf(plant), 0)],
  ]);
}

/** Keeps count of what a player should have, according to all replies of the server. */
export class Ledger {
  private readonly _sums: Map<string, number>;

  constructor(account: Pick<Account, 'userCardMap' | 'userCupNum'>) {
    this._sums = sumsOf(account);
  }

  of(name: string): number {
    return this._sums.get(name) ?? 0;
  }

  add(name: string, amount: number): void {
    this._sums.set(name, this.of(name) + amount);
  }

  spend(item: EAwardType, amount: number): void {
    this.add(counters.get(item)!, -amount);
  }

  /** Adds rewards, except levels, stamina and what the record doesn't count. */
  take(rewards: readonly (ServerReward | GoodsReward)[] = []): void {
    for (const { detailRewardType: id, rewardNum: amount, rewardType: type } of rewards.map(toServerReward)) {
      const name = type === ERewardTypes.card ? COPIES : type === ERewardTypes.props ? counters.get(id) : undefined;
      if (name) this.add(name, amount);
    }
  }

  /** Lists the amounts for which the server's record differs from this ledger. */
  faults(account: Account): string[] {
    return [...sumsOf(account)].flatMap(([name, has]) =>
      has === this.of(name) ? [] : [`${name}: the server has ${has}, the player was told of ${this.of(name)}`],
    );
  }
}

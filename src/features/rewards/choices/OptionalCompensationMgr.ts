import { services } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { RequestReply } from '#src/network/messages/requests/index';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { PlantRareType } from '#src/tables/rows/rarities';
import { OptionalCompensation } from '#src/upper/OptionalCompensation';

/** Items that bring a plant of the player's choice: among those already owned, or among all. */
export enum OptionalCompensationSelType {
  none = 0,
  haveNormal = 1,
  allNormal = 2,
  haveRare = 3,
  allRare = 4,
  haveSuper = 5,
  allSuper = 6,
}

export type ChoiceKind = Exclude<OptionalCompensationSelType, OptionalCompensationSelType.none>;

interface ChoiceItem {
  item: EAwardType;
  quality: PlantRareType;
  title: string;
  isOwn?: boolean;
}

const Kind = OptionalCompensationSelType;
const { ordinary, rare, superRare } = PlantRareType;

export const choiceItems: Readonly<Record<ChoiceKind, ChoiceItem>> = {
  [Kind.haveNormal]: {
    item: EAwardType.normalHaveCardOptional,
    quality: ordinary,
    title: '自选普通已有精灵',
    isOwn: true,
  },
  [Kind.allNormal]: { item: EAwardType.normalAllCardOptional, quality: ordinary, title: '自选普通全部精灵' },
  [Kind.haveRare]: {
    item: EAwardType.rareHaveCardOptional,
    quality: rare,
    title: '自选稀有已有精灵',
    isOwn: true,
  },
  [Kind.allRare]: { item: EAwardType.rareAllCard, quality: rare, title: '自选稀有全部精灵' },
  [Kind.haveSuper]: {
    item: EAwardType.superRareHaveCard,
    quality: superRare,
    title: '自选超稀有已有精灵',
    isOwn: true,
  },
  [Kind.allSuper]: { item: EAwardType.superRareAllCard, quality: superRare, title: '自选超稀有全部精灵' },
};

const REFRESH_MS = 500;

/** Knows how many items the player has that buy a plant of their choice, and spends them. */
export class OptionalCompensationMgr extends OptionalCompensation {
  static get Inst(): OptionalCompensationMgr {
    return single(OptionalCompensationMgr);
  }

  readonly rewardData = new Map<ChoiceKind, number>();
  private _refresh = 0;

  /** Asks the server for the items again, only once if several come at the same time. */
  override getHomePage(): void {
    services.wall.clear(this._refresh);
    this._refresh = services.wall.setTimeout(() => void this._ask(), REFRESH_MS);
  }

  private async _ask(): Promise<void> {
    const reply = await lookUp('itemSpend/homePageV1', {});
    if (!reply) {
      askLater(this.getHomePage, this);
      return;
    }
    const counts: Readonly<Record<ChoiceKind, number | undefined>> = {
      [Kind.haveNormal]: reply.selfSelectExistedNormalItemNum,
      [Kind.allNormal]: reply.selfSelectAllNormalItemNum,
      [Kind.haveRare]: reply.selfSelectExistedRareItemNum,
      [Kind.allRare]: reply.selfSelectAllRareItemNum,
      [Kind.haveSuper]: reply.selfSelectExistedSuperRareItemNum,
      [Kind.allSuper]: reply.selfSelectAllSuperRareItemNum,
    };
    for (const [kind, count] of Object.entries(counts))
      if (count !== undefined) this.rewardData.set(Number(kind) as ChoiceKind, count);
    gg.eventManager.emit('updateOptionalCompensationData');
  }

  override isShowOptionalBtn(): boolean {
    return this.kinds.length > 0;
  }

  /** The kinds of items that the player has, the best first. */
  get kinds(): ChoiceKind[] {
    return [...this.rewardData]
      .filter(([, count]) => count > 0)
      .map(([kind]) => kind)
      .toSorted((a, b) => b - a);
  }

  getItemRewardNum(kind: ChoiceKind): number {
    return this.rewardData.get(kind) ?? 0;
  }

  reduceRewardNum(kind: ChoiceKind, amount: number): void {
    const count = this.getItemRewardNum(kind);
    if (count) this.rewardData.set(kind, Math.max(0, count - amount));
  }

  /** Exchanges items for a plant; null when the server refuses. */
  async spend(
    kind: ChoiceKind,
    plantId: number,
    amount: number,
  ): Promise<RequestReply<'itemSpend/spendSelfSelectedItemV1'> | null> {
    const fields = { selectCardId: plantId, spendNum: amount, itemId: choiceItems[kind].item };
    const reply = await claim('itemSpend/spendSelfSelectedItemV1', fields);
    if (!reply) return null;
    this.reduceRewardNum(kind, amount);
    gg.eventManager.emit('updateOptionalCompensationData');
    return reply;
  }
}

import { ActivityLimitId } from '#src/enums/limitActivities';
import { treasureKinds } from '#src/enums/PackKind';
import { single } from '#src/framework/single';
import { packsOf } from '#src/player/purchases/GiftPacks';
import type { GiftPackRow } from '#src/tables/server/index';
import { LimitedMgr } from '../LimitedMgr';
import { TimeLimitActivityMgr } from '../TimeLimitActivityMgr';
import { isTreasureNew, noteTreasure } from './seen';

/** Rows of chests, each about one plant, bought one after the other. */
export class ShipmasterTreasureMgr extends LimitedMgr<'commercialActivity/xsBoxHomePageV1'> {
  static get Inst(): ShipmasterTreasureMgr {
    return single(ShipmasterTreasureMgr);
  }

  protected override readonly homePath = 'commercialActivity/xsBoxHomePageV1';
  protected override readonly id = ActivityLimitId.ShipmasterTreasure;

  override loadAll(): Promise<boolean> {
    return TimeLimitActivityMgr.Inst.withTables(this.load());
  }

  /** Returns the rows, each with its chests in their order. */
  getShipmasterTreasureConfig(): GiftPackRow[][] {
    const kind = treasureKinds[this.home?.xsBoxPlayerState === 1 ? 1 : 0];
    const packs = packsOf(kind);
    const groups = [...new Set(packs.map(({ groupId }) => groupId))].toSorted((a, b) => a - b);
    return groups.map((group) =>
      packs.filter(({ groupId }) => groupId === group).toSorted((a, b) => a.intraClassId - b.intraClassId),
    );
  }

  isBought({ id }: GiftPackRow): boolean {
    return !!this.home?.xsBoxBuyPackId?.includes(id);
  }

  /** The chest of each row that comes next, or its last one. */
  getShowListData(): GiftPackRow[] {
    return this.getShipmasterTreasureConfig().map((row) => row.find((pack) => !this.isBought(pack)) ?? row.at(-1)!);
  }

  /** Whether all chests are bought; null when the server doesn't answer. */
  async allGiftIsBuyOver(): Promise<boolean | null> {
    return (await this.load()) ? this.getShowListData().every((pack) => this.isBought(pack)) : null;
  }

  /** The plant that a chest is about; 0 while it isn't known. */
  getChoosePlantId({ groupId }: GiftPackRow): number {
    const rows = TimeLimitActivityMgr.Inst.limitActivityConfig?.activityTimeConfig;
    const plants = rows?.find(({ id }) => id === ActivityLimitId.ShipmasterTreasure)?.cardIdArray?.[groupId - 1];
    return plants?.[this.home?.xsBoxCardIdArrayIndexArray?.[groupId - 1] ?? -1] ?? 0;
  }

  addXsBoxyBuyPackageId(id: number): void {
    this.change(({ xsBoxBuyPackId = [] }) => ({ xsBoxBuyPackId: [...new Set([...xsBoxBuyPackId, id])] }));
  }

  noteSeen(): void {
    if (!isTreasureNew()) return;
    noteTreasure();
    this.tell();
  }
}

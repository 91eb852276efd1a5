import { PlantCategoriesName } from '#src/enums/team';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { GrowthPackRow, GrowthTaskRow } from '#src/network/messages/requests/activityOfUpStar';
import { lookUp } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { plantRow } from '#src/player/plants/plantRows';
import { serverTables } from '#src/tables/server/index';
import type { GrowUp } from '#src/upper/GrowUp';
import { ActivityMgr } from '../ActivityMgr';

const OF_A_PLANT = 1;
const BY_SCHOOL = 2;
const qualities: Readonly<Record<number, string>> = { 2: '稀有', 3: '超稀有' };

/** The road of growth. It has ended, and no panel shows it any more. */
export class GrowUpMgr extends ActivityMgr<'activityOfUpStar/growthRoadHomePageV1'> implements GrowUp {
  static get Inst(): GrowUpMgr {
    return single(GrowUpMgr);
  }

  protected override readonly homePath = 'activityOfUpStar/growthRoadHomePageV1';
  protected override readonly news = {};

  /** 10 July 2023, midnight in China. */
  readonly activityEndTime = 1_688_918_400_000;

  mainBtnShow(): boolean {
    return vq_common.config.getUms_PayOpen() && this.activityEndTime > vq_common.servertime.now;
  }

  getTask(groupId: number, order: number): GrowthTaskRow | null {
    return find(serverTables.dwActivityConfig?.courseOfGrowthTaskConfig, groupId, order);
  }

  getPackage(groupId: number, order: number): GrowthPackRow | null {
    return find(serverTables.dwActivityConfig?.courseOfGrowthPackageConfig, groupId, order);
  }

  getTaskCondition({ conditionMType, conditionN, conditionY }: GrowthTaskRow): number {
    return conditionMType === BY_SCHOOL ? conditionY : conditionN;
  }

  getTaskInfo(row: GrowthTaskRow | null): string {
    if (!row) return '';
    const { conditionM, conditionMType, conditionN, conditionX, conditionY, intro } = row;
    const school = (PlantCategoriesName as Readonly<Record<number, string>>)[conditionM] ?? '中立';
    return intro
      .replace('m', conditionMType === OF_A_PLANT ? (plantRow(conditionM)?.name ?? '') : school)
      .replace('n', String(conditionN))
      .replace('y', String(conditionY))
      .replace('x', qualities[conditionX] ?? '普通');
  }

  requestGetTaskAward(id: number) {
    return this.take('activityOfUpStar/getGrowthTaskRewardV1', { id }, ({ growthRoadTaskRewardMap: taken }, home) => ({
      growthRoadTaskRewardMap: { ...home.growthRoadTaskRewardMap, ...taken },
    }));
  }

  requestGetScoreAward(id: number, cardId: number) {
    const fields = { id, cardId };
    return this.take('activityOfUpStar/getGrowthScoreRewardV1', fields, (reply, home) => ({
      growthRoadScoreRewardMap: { ...home.growthRoadScoreRewardMap, ...reply.growthRoadScoreRewardMap },
    }));
  }

  requestBuyPackage(goodsId: number, configId: number, redraw?: () => void): Promise<void> {
    return buy({ ...goodsSale({ goodsId, configId, channel: EShopChannel.growupPackage }), redraw });
  }

  /** Whether all packs are bought; null when the server doesn't answer. */
  async checkAllPakageSoldOut(): Promise<boolean | null> {
    if (!this.home && !(await this.load())) return null;
    const bought = Object.entries(this.home?.growthRoadPackageRewardMap ?? {});
    return !bought.some(([group, count]) => this.getPackage(Number(group), count + 1));
  }

  checkRedPoint(): void {
    void lookUp('userInfo/getRedPointDataV1', {}).then((reply) => {
      if (reply) gg.eventManager.emit('GrowupRedPoint', !!reply.data.growthRoadRewardsNotReceived);
    });
  }
}

const find = <R extends GrowthPackRow>(rows: readonly R[] | undefined, group: number, order: number): R | null =>
  rows?.find(({ groupId, groupOrder }) => groupId === group && groupOrder === order) ?? null;

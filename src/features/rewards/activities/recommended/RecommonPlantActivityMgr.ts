import { services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { RecommendedPack } from '#src/network/messages/requests/shop';
import { vq_common } from '#src/platform/vq_common';
import { ActivityMgr } from '../ActivityMgr';

const TICK_MS = 1000;

/** Packs for plants of the player that lack copies. Each pack is offered for a day. */
export class RecommonPlantActivityMgr extends ActivityMgr<'shop/triggerPackHomePageV1'> {
  static getInstance(): RecommonPlantActivityMgr {
    return single(RecommonPlantActivityMgr);
  }

  protected override readonly homePath = 'shop/triggerPackHomePageV1';
  protected override readonly news = {};

  private _timer: WallTimer | null = null;

  /** Loads the packs; false when the server doesn't answer. What was known stays then. */
  getRecommonPlantHomeData(): Promise<boolean> {
    return this.load();
  }

  /** Packs that can still be bought. */
  get recommonDataArray(): RecommendedPack[] {
    const packs = this.home?.userTriggerPackList.map((text): RecommendedPack => JSON.parse(text)) ?? [];
    return packs.filter(({ expireTime }) => expireTime >= vq_common.servertime.now).sort((a, b) => b.cardId - a.cardId);
  }

  isRecommonGiftOpen(): boolean {
    return this.recommonDataArray.length > 0;
  }

  /** Returns when the plant's pack ends; null when no pack is about the plant. */
  getRecommonGiftEndTime(plant: number): number | null {
    return this.recommonDataArray.find(({ cardId }) => cardId === plant)?.expireTime ?? null;
  }

  deleteRecommonGift(plant: number): void {
    const left = this.recommonDataArray.filter(({ cardId }) => cardId !== plant);
    this.change(() => ({ userTriggerPackList: left.map((pack) => JSON.stringify(pack)) }));
  }

  /** Announces every second whether packs are left, and once more when there are none. */
  initRecommonActivityData(): void {
    this._timer ??= services.wall.setInterval(() => this._tick(), TICK_MS);
  }

  private _tick(): void {
    const hasGift = this.isRecommonGiftOpen();
    if (!hasGift) {
      services.wall.clear(this._timer);
      this._timer = null;
    }
    gg.eventManager.emit('UpdateRecommonActivityCountDown', { hasGift });
  }

  protected override tell(): void {
    if (this.isRecommonGiftOpen()) this.initRecommonActivityData();
    this._tick();
  }
}

import { services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { RecommendedPack } from '#src/network/messages/requests/shop';
import { vq_common } from '#src/platform/vq_common';
import { ActivityMgr } from '../ActivityMgr';

const TICK_MS = 1000;

/** Packs for plants of the player that lack copies. Each is there for a day. */
export class RecommonPlantActivityMgr extends ActivityMgr<'shop/triggerPackHomePageV1'> {
  static getInstance(): RecommonPlantActivityMgr {
    return single(RecommonPlantActivityMgr);
  }

  protected override readonly homePath = 'shop/triggerPackHomePageV1';
  protected override readonly news = {};

  private _timer: WallTimer | null = null;

  /** False when nobody answers; what was known stays. */
  getRecommonPlantHomeData(): Promise<boolean> {
    return this.load();
  }

  /** Those that can still be had. */
  get recommonDataArray(): RecommendedPack[] {
    const packs = this.home?.userTriggerPackList.map((text): RecommendedPack => JSON.parse(text)) ?? [];
    return packs.filter(({ expireTime }) => expireTime >= vq_common.servertime.now).sort((a, b) => b.cardId - a.cardId);
  }

  isRecommonGiftOpen(): boolean {
    return this.recommonDataArray.length > 0;
  }

  /** Null when no pack is about the plant. */
  getRecommonGiftEndTime(plant: number): number | null {
    return this.recommonDataArray.find(({ cardId }) => cardId === plant)?.expireTime ?? null;
  }

  deleteRecommonGift(plant: number): void {
    const left = this.recommonDataArray.filter(({ cardId }) => cardId !== plant);
    this.change(() => ({ userTriggerPackList: left.map((pack) => JSON.stringify(pack)) }));
  }

  /** Everybody hears each second what is left, once more when that is nothing. */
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

import type { Node } from '#engine';
import type { EAwardType } from '#src/enums/EAwardType';
import { type eVideoPoint, PaidBy } from '#src/enums/GameConfigs';
import { tellMissing, watchVideo } from '#src/features/shop/buying/watchVideo';
import { gg } from '#src/framework/gg';
import { Item_Config } from '#src/tables/configs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';

interface VideoEnd {
  granted: (by: PaidBy) => void;
  /** Called if there is no video; tells the player so by default. */
  failed?: () => void;
  skipped?: () => void;
}

/**
 * A window that offers something for an item or for a video. The caller gets exactly one answer, however fast the
 * player taps.
 */
export abstract class ItemOffer<Data> extends PopupPanel<Data> {
  static override readonly className: string = 'ItemOffer';

  /** What a player who taps on the item without having one is told. */
  protected readonly missing: string = '道具不足';
  private _isWatching = false;

  protected override fill(_data: Data | undefined): void {
    this._isWatching = false;
  }

  /** The first answer closes the window, all others are ignored. */
  protected answer(tell?: () => void): void {
    if (!this.isValid || this.isClosing) return;
    this.closeWindow();
    tell?.();
  }

  protected useItem(item: EAwardType, granted: () => void): void {
    if (this.isClosing || this._isWatching || this.isGrowing) return;
    if (gg.userMgr.getPropNum(item) <= 0) {
      gg.tzUtils.showToast(this.missing);
      return;
    }
    gg.userMgr.addPropNum(item, -1);
    this.answer(granted);
  }

  protected watchVideo(serial: eVideoPoint, { granted, failed = tellMissing, skipped }: VideoEnd): void {
    if (this.isClosing || this._isWatching) return;
    this._isWatching = true;
    let by = PaidBy.video;
    const noteCard = (): void => {
      by = PaidBy.adFreeCard;
    };
    gg.eventManager.on('UseADCard', noteCard, this);
    const over = (): void => {
      this._isWatching = false;
      gg.eventManager.off('UseADCard', noteCard, this);
    };
    // If the missing video closes the window, the caller has no answer yet: the player may still share the game for it.
    let isUnanswered = false;
    const missed = (): void => {
      const wasOpen = !this.isClosing;
      failed();
      isUnanswered = wasOpen && this.isClosing;
    };
    const grantLate = (): void => {
      // The player may have asked again while the share was counted, and would pay for what they now have.
      gg.panelRouter.hideOpen(this.panel);
      granted(by);
    };
    const earned = (): void => (isUnanswered ? grantLate() : this.answer(() => granted(by)));
    void watchVideo(serial, earned, { failed: missed, skipped }).then(over);
  }

  /** Returns the item's name and, on a line of its own, how many of it the player has. */
  protected stockOf(item: EAwardType): string {
    return `${Item_Config.getDataByKey(item, 'itemid')?.itemname}\n拥有${gg.userMgr.getPropNum(item)}`;
  }

  /** Shows how many of the item the player has. A player without it only sees the video button, in the middle. */
  protected showStock(item: EAwardType | null, use: Node, video: Node | null): void {
    const stock = item ? gg.userMgr.getPropNum(item) : 0;
    use.active = stock > 0;
    if (video) video.x = stock > 0 ? -Math.abs(use.x) : 0;
    if (item) setText(use, `使用${this.stockOf(item)}`);
  }
}

import { type ClickEvent, tween } from '#engine';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { isTrophyRoadOpen } from '#src/start/navigation/isUnlocked';
import { goMall } from '#src/ui/popups/ways/jumps';
import { BookType, EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { topic } from './topic';

export enum LobbyBannerId {
  LuandouBook = 1,
  TrophyFingerpost = 2,
  MonthCard = 3,
  LifeCard = 4,
}

interface Banner {
  caption: string;
  /** Whether the banner comes; without this rule it always does. */
  when?: () => boolean;
}

export const banners: Readonly<Record<LobbyBannerId, Banner>> = {
  [LobbyBannerId.LuandouBook]: { caption: '乱斗宝典' },
  [LobbyBannerId.TrophyFingerpost]: { caption: '奖杯指南', when: isTrophyRoadOpen },
  [LobbyBannerId.MonthCard]: { caption: '月卡' },
  [LobbyBannerId.LifeCard]: { caption: '终生卡' },
};

const REST_SECONDS = 3.7;

const due = (): LobbyBannerId[] =>
  Object.entries(banners)
    .filter(([, { when }]) => when?.() ?? true)
    .map(([id]) => Number(id));

/** Offers that look in from the left edge, one after the other. */
export const banner = topic(['_bannerShowIndex', '_isBannerUp'], {
  /** Starts the banners if any is due. Does nothing while they are moving. */
  initBannerShow(): void {
    if (!this._isBannerUp && vq_common.config.getUms_PayOpen()) this._bannerStartMove();
  },

  _bannerStartMove(): void {
    const ids = due();
    this._isBannerUp = ids.length > 0;
    if (!this._isBannerUp) return;
    const node = this.at(`banner_${ids[this._bannerShowIndex++ % ids.length]}`);
    const half = node.width / 2;
    const next = (): void => {
      node.active = false;
      this._bannerStartMove();
    };
    const leave = (): void => {
      // Behind a window the banner stays, and tries again a second later.
      if (node.standsStill) tween(node).delay(1).call(leave).start();
      else tween(node).to(0.3, { x: -half }).call(next).start();
    };
    node.x = -half;
    node.active = true;
    tween(node)
      .to(0.2, { x: half + 20 })
      .to(0.1, { x: half })
      .delay(REST_SECONDS)
      .call(leave)
      .start();
  },

  clickBanner({ target }: ClickEvent): void {
    const id: LobbyBannerId = Number(target.name.split('_')[1]);
    if (id === LobbyBannerId.TrophyFingerpost) this._open(PanelConfigs.trophyReward);
    else if (id === LobbyBannerId.LuandouBook) this._openBook();
    else {
      this._onBtSound();
      goMall(EShopMenuIndex.discount);
    }
  },

  _openBook(): void {
    const { unLock, unLockNum } = gg.gameMgr.checkProUnlock(ProStuck.RisingStar);
    if (unLock) this._open(PanelConfigs.ValuableBookEntrance, BookType.LuandouBook);
    else this._refuse(`乱斗宝典${unLockNum}杯开启`);
  },
});

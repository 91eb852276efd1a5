import { guarded, type Mortal, once, wait } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { eVideoPoint } from '#src/enums/GameConfigs';
import type { Price } from '#src/framework/data/prices';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { ServerReply } from '#src/network/messages/http';
import type { RewardRecord } from '#src/network/messages/requests/shopDelivery';
import { vq_common_def_adchannel } from '#src/platform/names/vq_common_def_adchannel';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { OwnedRune } from '#src/tables/rows/runes';
import { PurchaseFailure } from './PurchaseFailure';
import { rewardsOf, showRewards } from './rewards';

/** What the server gave. */
export interface Bought {
  rewards?: readonly RewardRecord[];
  /** 1 when it took `payNum` diamonds. */
  payType?: number;
  payNum?: number;
  runeList?: readonly OwnedRune[];
}

/** The reply may tell other things, too. */
export interface Sale<R extends object = Bought> {
  price: Price;
  /** Set as long as the player has to choose something first: opens the choice, and the next press buys. */
  choose?: (() => void) | null;
  /** Has the server sell it, once a video is watched. Null, or a `PurchaseFailure`, when nothing came of it. */
  take(): Promise<R | null>;
  /** For the report of the price. */
  reason?: string;
  /** For the report of the rewards. */
  source?: string;
  /** No popup: whoever sells it credits and shows the rewards. */
  isSilent?: boolean;
  /** Reports, tasks, red points: with every purchase, also when its section is gone. */
  bought?(reply: R): void;
  /** Gets the server's refusal, if there was one. */
  failed?(refusal?: ServerReply): void;
  /** Draws the section anew when the rewards are the player's. */
  redraw?(): void;
}

/** The player does one thing at a time, or he would pay twice. */
class Till {
  isBusy = false;
}

/** Neither a store nor a video has to answer, and nobody waits for them longer. What they bring later comes all the same. */
const PATIENCE_MS = 60_000;

/**
 * The one way to buy or take something, whatever it costs: asks for a missing choice, books what the server took, shows
 * the rewards, and has the section drawn anew unless that is gone. Resolves when the next purchase may begin.
 */
export async function buy<R extends object>(sale: Sale<R>, section?: Mortal): Promise<void> {
  const till = single(Till);
  if (till.isBusy) {
    gg.tzUtils.showToast('操作频繁');
    return;
  }
  if (sale.choose) {
    sale.choose();
    return;
  }
  till.isBusy = true;
  const { price } = sale;
  const mayStaySilent = typeof price === 'object' && ('yuan' in price || 'video' in price);
  const work = carryOut(sale, section);
  await (mayStaySilent ? Promise.race([work, wait(PATIENCE_MS)]) : work);
  till.isBusy = false;
}

async function carryOut<R extends object>(sale: Sale<R>, section?: Mortal): Promise<void> {
  const { price, reason, source } = sale;
  let reply: R | null = null;
  try {
    if (typeof price === 'object' && 'video' in price && !(await watchVideo(price.video))) return;
    reply = await sale.take();
  } catch (failure) {
    if (!(failure instanceof PurchaseFailure)) gg.logger.error('purchase', String(failure));
    guarded('failed purchase', () => sale.failed?.(failure instanceof PurchaseFailure ? failure.reply : undefined));
    return;
  }
  if (!reply) {
    guarded('refused purchase', () => sale.failed?.());
    return;
  }
  const got = reply;
  const redraw = once(sale.redraw?.bind(sale), section);
  guarded('purchase', () => book(price, got, reason));
  guarded('purchase', () => sale.bought?.(got));
  guarded('purchase', () => {
    if (sale.isSilent) redraw();
    else showRewards(rewardsOf(got), { source, shown: redraw });
  });
}

/** The server has taken it already. */
function book(price: Price, { payType, payNum = 0, runeList }: Bought, reason = '商店购买'): void {
  RuneMgr.INST.addUserRune(runeList);
  const paid =
    payType === 1
      ? { currency: Ecurrency.Jewel, num: payNum }
      : typeof price === 'object' && 'currency' in price
        ? price
        : null;
  if (paid) gg.userMgr.changeCurrency(-paid.num, paid.currency, false, null, false, reason);
}

/** False when there is none, or the player left it. */
const watchVideo = (serial: eVideoPoint): Promise<boolean> =>
  new Promise((resolve) => {
    vq_common.platform.showRewardedVideoAd({
      serial,
      code: platform.videoId,
      channel: vq_common_def_adchannel.WXXYX,
      reward: () => resolve(true),
      skip: () => resolve(false),
      // who keeps his ad-free card and watches nothing is told only this
      close: () => resolve(false),
      error: () => {
        gg.tzUtils.showToast('暂无视频，请稍后再试');
        resolve(false);
      },
    });
  });

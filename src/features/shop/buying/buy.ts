import { guarded, type Mortal, once, wait } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { Price } from '#src/framework/data/prices';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { ServerReply } from '#src/network/messages/http';
import type { RewardRecord } from '#src/network/messages/requests/shopDelivery';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { OwnedRune } from '#src/tables/rows/runes';
import { PurchaseFailure } from './PurchaseFailure';
import { rewardsOf, showRewards } from './rewards';
import { watchVideo } from './watchVideo';

/** What the server gave. */
export interface Bought {
  rewards?: readonly RewardRecord[];
  /** 1 when it took `payNum` diamonds. */
  payType?: number;
  payNum?: number;
  runeList?: readonly OwnedRune[];
}

/** What `buy` carries out. `R` is the server's reply, which may hold more than `Bought` lists. */
export interface Sale<R extends object = Bought> {
  price: Price;
  /** Set as long as the player has to choose something first: opens the choice, and the next press buys. */
  choose?: (() => void) | null;
  /**
   * Asks the server for the goods, after the video if there is one. Null or a `PurchaseFailure` if nothing was bought.
   */
  take(): Promise<R | null>;
  /** What the price was paid for; named in its report. */
  reason?: string;
  /** Whether a floating message tells what was paid. */
  tellsPayment?: boolean;
  /** Where the rewards come from; named in their report. */
  source?: string;
  /** No popup: the caller credits and shows the rewards itself. */
  isSilent?: boolean;
  /** Called after every purchase, even if its section is gone: for reports, tasks and red points. */
  bought?(reply: R): void;
  /** The message if there is no video, in place of the usual one. */
  noVideo?: string;
  /** Gets the server's refusal, if there was one. */
  failed?(refusal?: ServerReply): void;
  /** Draws the section anew when the rewards are the player's. */
  redraw?(): void;
  /** Called once the window with the rewards has closed, unless the section is gone. */
  closed?(): void;
}

/** Allows one purchase at a time, so that the player doesn't pay twice. */
class Till {
  isBusy = false;
}

/**
 * A store or a video may never answer: after this time the next purchase may begin. Goods that arrive later are still
 * given.
 */
const PATIENCE_MS = 60_000;

/**
 * Buys or takes something, whatever it costs: asks for a missing choice, books what the server took, shows the rewards,
 * and has the section drawn anew unless that is gone. Resolves when the next purchase may begin.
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
  const { noVideo, price } = sale;
  const isForVideo = typeof price === 'object' && 'video' in price;
  const mayStaySilent = isForVideo || (typeof price === 'object' && 'yuan' in price);
  const take = (): Promise<void> => carryOut(sale, section);
  try {
    const others = noVideo ? { failed: () => gg.tzUtils.showToast(noVideo) } : {};
    const work = isForVideo ? watchVideo(price.video, take, others) : take();
    await (mayStaySilent ? Promise.race([work, wait(PATIENCE_MS)]) : work);
  } finally {
    till.isBusy = false;
  }
}

async function carryOut<R extends object>(sale: Sale<R>, section?: Mortal): Promise<void> {
  const { source } = sale;
  let reply: R | null = null;
  try {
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
  // The player may have opened the page again, which still offers the goods.
  const isLate = section && !section.isValid;
  const redraw = isLate ? () => gg.eventManager.emit('TransskyUpdate') : once(sale.redraw?.bind(sale), section);
  guarded('purchase', () => book(sale, got));
  guarded('purchase', () => sale.bought?.(got));
  guarded('purchase', () => {
    if (sale.isSilent) redraw();
    else showRewards(rewardsOf(got), { source, shown: redraw, closed: once(sale.closed?.bind(sale), section) });
  });
}

/** Books what the server has taken already. */
function book(
  { price, reason = '商店购买', tellsPayment }: Pick<Sale, 'price' | 'reason' | 'tellsPayment'>,
  { payType, payNum = 0, runeList }: Bought,
): void {
  RuneMgr.INST.addUserRune(runeList);
  const paid =
    payType === 1
      ? { currency: Ecurrency.Jewel, num: payNum }
      : typeof price === 'object' && 'currency' in price
        ? price
        : null;
  if (paid) gg.userMgr.changeCurrency(-paid.num, paid.currency, tellsPayment, null, false, reason);
}

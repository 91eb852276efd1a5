import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { isInRecord } from '#src/network/requests/booked';
import { KeptClaims } from '#src/network/requests/KeptClaims';
import { vq_common } from '#src/platform/vq_common';

/** How long the server recognises a repeated payment. */
const KNOWN_MS = 20 * HOUR;

/**
 * Takes diamonds for what the server doesn't sell itself. A player who closes the game while paying gets the goods the
 * next time, and pays once.
 */
export class KeptPayment {
  private readonly _claims: KeptClaims<'itemSpend/spendItemV1'>;

  /** `isForGood`: the goods are bought once for good, so the payment counts until the record holds them. */
  constructor(
    name: string,
    private readonly _reason: string,
    isForGood = false,
  ) {
    this._claims = new KeptClaims('itemSpend/spendItemV1', name, 0, isForGood);
  }

  /**
   * Takes the diamonds. False when the server or `mayPay` refuses. A payment that has already begun doesn't ask
   * `mayPay`.
   */
  async pay(diamonds: number, mayPay = (): boolean => true): Promise<boolean> {
    const [begun] = this._claims.tellLeft();
    if (!begun && !mayPay()) return false;
    const price = { itemId: EAwardType.JEWEL, spendNum: diamonds };
    const reply = await (begun ?? this._claims.add(price, vq_common.servertime.now + KNOWN_MS));
    if (!reply) return false;
    // The record already lacks diamonds that were paid before the login.
    if (!isInRecord(reply)) gg.userMgr.changeCurrency(-diamonds, Ecurrency.Jewel, true, null, false, this._reason);
    return true;
  }
}

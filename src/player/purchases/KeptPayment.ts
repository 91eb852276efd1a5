import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { isInRecord } from '#src/network/requests/booked';
import { KeptClaims } from '#src/network/requests/KeptClaims';
import { vq_common } from '#src/platform/vq_common';

/** So long the server knows a payment again. */
const KNOWN_MS = 20 * HOUR;

/** Diamonds for what the server doesn't sell itself. Who closes the game while he pays gets it the next time, for one price. */
export class KeptPayment {
  private readonly _claims: KeptClaims<'itemSpend/spendItemV1'>;

  /** `isForGood`: nobody needs it twice, so the payment counts until the record holds what was bought. */
  constructor(
    name: string,
    private readonly _reason: string,
    isForGood = false,
  ) {
    this._claims = new KeptClaims('itemSpend/spendItemV1', name, 0, isForGood);
  }

  /** False when the server refuses, or `mayPay` does, which isn't asked about a payment that has begun. */
  async pay(diamonds: number, mayPay = (): boolean => true): Promise<boolean> {
    const [begun] = this._claims.tellLeft();
    if (!begun && !mayPay()) return false;
    const price = { itemId: EAwardType.JEWEL, spendNum: diamonds };
    const reply = await (begun ?? this._claims.add(price, vq_common.servertime.now + KNOWN_MS));
    if (!reply) return false;
    // What was paid before the login is missing from the purse already.
    if (!isInRecord(reply)) gg.userMgr.changeCurrency(-diamonds, Ecurrency.Jewel, true, null, false, this._reason);
    return true;
  }
}

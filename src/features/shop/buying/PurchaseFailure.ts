import type { ServerReply } from '#src/network/messages/http';

/** A purchase that failed; the player has been told what there is to tell. */
export class PurchaseFailure extends Error {
  constructor(
    readonly reply?: ServerReply,
    /** Paid, but the server neither delivered nor refused. */
    readonly isOpen = false,
  ) {
    super('purchase failed');
  }
}

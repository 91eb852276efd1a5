/** For codes without a text of their own, the client shows `msg`. */
export enum ResultCode {
  REFUSED = 1,
  NO_SUCH_REQUEST = 404,
  SERVER_ERROR = 500,
  PARAM_ERROR = 1001,
  TOKEN_INVALID = 1006,
  SHOP_ITEM_NOT_EXIST_ERROR = 2000,
  DIAMONDS_NOT_ENOUGH = 2003,
  REWARDS_HAVE_BEEN_ISSUED_ERROR = 2011,
}

/** Thrown by a request: the player hears why, and nothing is changed. */
export class Refusal extends Error {
  constructor(
    readonly code: ResultCode,
    message = '传入参数不符合规范',
  ) {
    super(message);
  }
}

export enum ENoticeType {
  /** Another player's feat, from a template. */
  Marquee = 1,
  /** From the operators. */
  SystemNotice = 2,
}

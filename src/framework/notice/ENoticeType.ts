export enum ENoticeType {
  /** Another player's feat, from a template. */
  Marquee = 1,
  /** A text that the game's operators have written. */
  SystemNotice = 2,
}

/** The ranking activity around the adventure. */
export class MeleeRank {
  /** Of the season's contest; its last phase ends with the season. */
  get loopPhase(): number {
    return 0;
  }
  /** The contest of new players. When asked to, it tells of its beginning or end: `isPop`. */
  checkRisingStarOpen(_mayPop: boolean): { isOpen: boolean; isPop: boolean } {
    return { isOpen: false, isPop: false };
  }
}

/** The ranking activity around the adventure. */
export class MeleeRank {
  /** Of the season's contest; its last phase ends with the season. */
  get loopPhase(): number {
    return 0;
  }
}

/** The ranking activity around the adventure. */
export class MeleeRank {
  /** The phase of the season's contest, 0 while it is closed; the last phase ends with the season. */
  get loopPhase(): number {
    return 0;
  }
}

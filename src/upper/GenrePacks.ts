/** Packs of a school. */
export class GenrePacks {
  /** Is it still on sale? */
  isCanBuyGenrePackById(_packId: number): boolean {
    return false;
  }
  getTeamPackPayID(): readonly number[] {
    return [];
  }
}

/** The endless mode, whose fights a server may have computed. */
export class Endless {
  readonly isPlayingServerFight: boolean = false;
  /** The computed fight that comes next. */
  readonly fightServerData: { avatar: string; nick: string; roundsIndex: number } | null = null;
  resetPlayingServerFight(): void {}
  /** Takes the player back to the fights of a stored endless run; false when there is none. */
  checkToFight(): boolean {
    return false;
  }
}

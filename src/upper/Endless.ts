/** The endless mode, whose fights a server may have computed. */
export class Endless {
  readonly isPlayingServerFight: boolean = false;
  /** The computed fight that comes next. */
  readonly fightServerData: { avatar: string; nick: string; roundsIndex: number } | null = null;
  resetPlayingServerFight(): void {}
  /** A run was taken up again: answers whether it goes on in the endless mode. */
  checkToFight(): boolean {
    return false;
  }
}

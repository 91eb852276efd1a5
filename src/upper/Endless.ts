/** The endless mode, whose fights a server may have computed. */
export class Endless {
  readonly isPlayingServerFight: boolean = false;
  /** The computed fight that comes next. */
  readonly fightServerData: { avatar: string; nick: string } | null = null;
  resetPlayingServerFight(): void {}
}

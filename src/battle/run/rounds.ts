import { BuffCardType } from '#src/enums/BuffCardType';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { rankWeight_Config } from '#src/tables/configs';
import type { RoundRow } from '#src/tables/rows/index';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** The rounds of a run and their results. */
export const rounds = topic(['roundData', 'tempRoundData'], {
  /** The round that is being played, from 0; only the world boss counts from 1. */
  getRound(gameMode?: GAMEMODE): number {
    return this.rules(gameMode).round?.(this) ?? this.roundData.length;
  },

  getRoundConfig(round: number): RoundRow {
    const { onlyRow: number = round + 1, rounds: sheet = rankWeight_Config } = this.rules();
    const rows = sheet.GetDataList();
    return rows.find((row) => Number(row.round) === number) ?? rows.at(-1)!;
  },

  /** Stores the result of a round; without `round`, of the one that is being played. */
  settRoundType(result: RoundResult, round?: number): void {
    // The world boss counts its rounds by lives.
    if (this._gamemode !== GAMEMODE.worldBoss) this.roundData[round || this.getRound()] = result;
    gg.eventManager.emit('BasicChange');
    upper.buffCards.useBuff(BuffCardType.MianFeiShuaXin);
    gg.userMgr.refreshShop_count = 0;
  },

  /** Earlier rounds that went on without the player count as drawn. */
  fillMissedRounds(): void {
    this.roundData = Array.from({ length: this.getRound() }, (_, i) => this.roundData[i] ?? RoundResult.drawn);
  },

  gettRoundsType(): readonly RoundResult[] {
    return this.roundData;
  },

  /** How many rounds ended with this result. In the endless mode the wins go on from ten. */
  gettRoundSNum(results?: readonly RoundResult[] | null, result = RoundResult.won): number {
    const robots = this._pveEndlessRobotList;
    if (result === RoundResult.won && this._gamemode === GAMEMODE.forever && robots) {
      const next = robots.findIndex(({ roundsIndex }) => roundsIndex === this._pveEndLessRoundNum + 1);
      // After the last opponent, all of them are beaten.
      return NOMALMODE_WINNUM.nomal + (next < 0 ? robots.length : next);
    }
    return (results ?? this.roundData).filter((other) => other === result).length;
  },

  resetRoundData(): void {
    this.roundData = [];
  },

  /** Marks the last round as handed in: a restored run goes on after it. */
  resetTempToCurrentRound(): void {
    this.tempRoundData = [...this.roundData];
  },
});

import { BuffCardType } from '#src/enums/BuffCardType';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import * as configs from '#src/tables/configs';
import type { RoundRow } from '#src/tables/rows/index';
import { upper } from '#src/upper/index';
import { topic } from './topic';

const tables = {
  [GAMEMODE.pvp]: configs.pvp_rankWeight_Config,
  [GAMEMODE.peak_qualifier]: configs.CardRankWeightDF_Config,
  [GAMEMODE.peak_finals]: configs.CardRankWeightDFZC_Config,
  [GAMEMODE.prepare1v1]: configs.CardRankWeight1v1_Config,
  [GAMEMODE.battle1v1]: configs.CardRankWeight1v1_Config,
} as { readonly [M in GAMEMODE]?: typeof configs.rankWeight_Config };

/** The boss challenge is always played as this round. */
const BOSS_ROUND = 9;
/** Wins with which a run enters the endless mode. */
const ADVENTURE_WINS = 10;

/** A run, round by round. */
export const rounds = topic({
  /** The round that is being played, from 0; only the world boss counts from 1. */
  getRound(gameMode?: GAMEMODE): number {
    const { pvp, worldBoss, peakBattle, arena } = upper;
    switch (gameMode ?? this._gamemode) {
      case GAMEMODE.pvp: {
        const room = pvp.myPVPData;
        // The room counts on before its fight, the player after it.
        const isAhead = !pvp.isShopping && !!room?.lastRoundUserId;
        return (room?.currentRoundId ?? 1) - (isAhead ? 0 : 1);
      }
      case GAMEMODE.worldBoss:
        return worldBoss.TotalRound - this.getLifeNum() + 1;
      case GAMEMODE.peak_finals:
        return (peakBattle.peakBattleState?.round ?? 1) - 1;
      case GAMEMODE.battle1v1:
        return ((arena.prepareData ?? arena.fightData)?.round ?? 1) - 1;
      default:
        return this.roundData.length;
    }
  },

  getRoundConfig(round: number): RoundRow {
    const mode = this._gamemode;
    const rows = (tables[mode] ?? configs.rankWeight_Config).GetDataList();
    const number = mode === GAMEMODE.chanllenge ? BOSS_ROUND : round + 1;
    return rows.find((row) => Number(row.round) === number) ?? rows.at(-1)!;
  },

  /** Without a round, it is the one that is being played. */
  settRoundType(result: RoundResult, round?: number): void {
    // The world boss counts its rounds by lives.
    if (this._gamemode !== GAMEMODE.worldBoss) this.roundData[round || this.getRound()] = result;
    gg.eventManager.emit('BasicChange');
    upper.buffCards.useBuff(BuffCardType.MianFeiShuaXin);
    gg.userMgr.refreshShop_count = 0;
  },

  gettRoundsType(): readonly RoundResult[] {
    return this.roundData;
  },

  /** How many rounds ended so. In the endless mode the wins go on from ten. */
  gettRoundSNum(results?: readonly RoundResult[] | null, result = RoundResult.won): number {
    const robots = this._pveEndlessRobotList;
    if (result === RoundResult.won && this._gamemode === GAMEMODE.forever && robots) {
      const next = robots.findIndex(({ roundsIndex }) => roundsIndex === this._pveEndLessRoundNum + 1);
      // Behind the last one, all are won.
      return ADVENTURE_WINS + (next < 0 ? robots.length : next);
    }
    return (results ?? this.roundData).filter((other) => other === result).length;
  },

  resetRoundData(): void {
    this.roundData = [];
  },

  /** The round is handed in: a restored run goes on after it. */
  resetTempToCurrentRound(): void {
    this.tempRoundData = [...this.roundData];
  },
});

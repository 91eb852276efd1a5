import { gg } from '#src/framework/gg';
import type { EndlessRobot } from '#src/network/messages/requests/pve';
import { topic } from '../topic';
import type { FetchedOpponent, MatchedOpponent, OpponentInfo, PastOpponent } from './Opponent';

/** Before this round, counted from 0, opponents are always easy. */
const FIRST_HARD = 2;

const NOBODY: OpponentInfo = { headIcon: '', name: '', headBox: 101 };

const own = [
  'easyRound',
  'isFreeWatchRight',
  'isScouted',
  '_matchRightInfo',
  '_popLookNum',
  '_pveEndlessRobotList',
  '_pveEndLessRoundNum',
  '_rightPlayerData',
  '_rightPreGetInfo',
  'rightPreGetInfoArr',
] as const;

/** The opponents that the player meets, and those of earlier rounds. */
export const opponentState = topic(own, {
  getRightUserInfo(): OpponentInfo {
    return this._rightInfo ?? NOBODY;
  },

  /** The opponent that was fetched for the coming fight. */
  getRightPreGetInfo(): FetchedOpponent | null {
    return this._rightPreGetInfo;
  },
  setRightPreGetInfo(opponent: FetchedOpponent | null): void {
    this._rightPreGetInfo = opponent;
    if (!opponent) this.isScouted = false;
    gg.eventManager.emit('FREESTATECHANGE');
  },

  /** The opponent of the fight in progress. */
  getRightPlayerData(): PastOpponent | null {
    return this._rightPlayerData;
  },
  setRightPlayerData(opponent: PastOpponent | null): void {
    this._rightPlayerData = opponent;
  },

  /** The opponents of the rounds before. */
  getRightPlayerDataArr(): readonly PastOpponent[] {
    return this.rightPreGetInfoArr;
  },
  setRightPlayerDataArr(opponents: readonly PastOpponent[] | null): void {
    this.rightPreGetInfoArr = [...(opponents ?? [])];
  },
  pushRightPlayerDataArr(opponent: PastOpponent | null): void {
    if (opponent) this.rightPreGetInfoArr.push(opponent);
  },

  /** The real player whose lineup the server has handed out. */
  getMatchRighInfo(): MatchedOpponent | null {
    return this._matchRightInfo;
  },
  /** Notes the real player whose lineup the server has handed out. A round below 0 clears the note. */
  setMatchRightInfo(roundsIndex: number, userId = '', userSectionData: MatchedOpponent['userSectionData'] = []): void {
    this._matchRightInfo = roundsIndex < 0 ? null : { roundsIndex, userId, userSectionData };
  },

  /** Whether the player was helped, and therefore meets an easy opponent in this round. */
  getIsMatchEasy(): boolean {
    return this.easyRound === this.getRound();
  },
  setIsMatchEasy(isEasy: boolean): void {
    this.easyRound = isEasy ? Math.max(FIRST_HARD, this.getRound()) : -1;
  },

  /** True once the run's free scout was used. */
  getIsFreeWatch(): boolean {
    return this.isFreeWatchRight;
  },
  setIsFreeWatch(isUsed: boolean): void {
    this.isFreeWatchRight = isUsed;
    gg.eventManager.emit('FREESTATECHANGE');
  },

  canPopLookAt(): boolean {
    return !this.isScouted && this.getRound() - this._popLookNum > 1;
  },
  setLastPopRound(round: number): void {
    this._popLookNum = round;
  },

  getPveEndlessRobotList(): readonly EndlessRobot[] | null {
    return this._pveEndlessRobotList;
  },
  setPveEndlessRobotList(opponents: readonly EndlessRobot[] | null): void {
    this._pveEndlessRobotList = opponents;
  },
  getPveEndLessRoundNum(): number {
    return this._pveEndLessRoundNum;
  },
  setPveEndLessRoundNum(rounds: number): void {
    this._pveEndLessRoundNum = rounds;
  },

  /** The opponent of the next endless round. */
  getForeverRightInfo(): EndlessRobot | null {
    return this._pveEndlessRobotList?.find(({ roundsIndex }) => roundsIndex === this._pveEndLessRoundNum + 1) ?? null;
  },
});

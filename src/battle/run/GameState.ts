import type { Battle } from '#src/battle/core/Battle';
import { CHALLENGEMODE, GAMEMODE } from '#src/enums/run';
import { GuardedNumber } from '#src/framework/data/GuardedNumber';
import type { EndlessRobot } from '#src/network/messages/requests/pve';
import type { LaunchOptions } from '#src/platform/adapters/requests';
import type { Report } from '#src/player/runs/runReports';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { DeviceCheck } from './DeviceCheck';
import type { GameMgr } from './GameMgr';
import type { LevelPack } from './levelPack';
import type { Search } from './opponents/matching';
import type { FetchedOpponent, MatchedOpponent, OpponentInfo, PastOpponent } from './opponents/Opponent';
import { Progress } from './Progress';
import type { PveHome } from './pveHome';
import { RunRecord } from './RunRecord';
import type { Settling } from './settlement';
import type { GameFightCom, GamePlayCom } from './shownBattle';

/** What `GameMgr` keeps beside the run, by topic. Members with an underscore belong to one topic. */
export class GameState extends RunRecord {
  // access
  readonly _device = new DeviceCheck();

  // currentBattle
  _makeBattle: ((hub: GameMgr) => Battle) | null = null;
  _battle: Battle | null = null;
  _isInRun = false;
  /** How far the run in the hub has come. */
  progress = Progress.ready;

  // levelPack
  levelRewardHomeData: LevelPack | null = null;
  /** Levels that the player has gained and that haven't been celebrated yet. */
  _lvLevelNum = 0;

  // lives, sunshine, tower
  readonly _lifeNum = new GuardedNumber();
  readonly _jbNum = new GuardedNumber();
  _tower_costYgNum = 0;
  /** The player has just been revived. */
  isResurgence = false;

  // mode
  _gamemode = GAMEMODE.main;
  /** Stands for the way into a battle that is opening; else null. */
  _entry: object | null = null;
  _challengemode = CHALLENGEMODE.easy;
  _challengeBoss: { cfg: LevelRobotRow | null; tmpHP: number } = { cfg: null, tmpHP: 0 };
  /** How the platform started the game. */
  luncherParam: LaunchOptions | null = null;
  _teachLv = 0;
  _pveHomeData: PveHome | null = null;

  // opponents
  _rightInfo: OpponentInfo | null = null;
  /** The opponent that was fetched for the coming fight. */
  _rightPreGetInfo: FetchedOpponent | null = null;
  _rightPlayerData: PastOpponent | null = null;
  _matchRightInfo: MatchedOpponent | null = null;
  _search: Search | null = null;
  /** The round in which the scout was last offered. */
  _popLookNum = -1;
  _pveEndlessRobotList: readonly EndlessRobot[] | null = null;
  /** The last endless floor that the player has won or skipped. */
  _pveEndLessRoundNum = 0;

  // plants
  /** Plants whose trial has ended; the lobby reminds the player of them. */
  _expireTimeCard: number[] = [];

  // records
  _TDData: Report | null = null;
  _meleeRoundCheckout: Report | null = null;
  _TDBattleData: Report | null = null;
  _prevFormationInfo: readonly Report[] | null = null;

  // rounds
  /** In matches between players, the round whose row stands on the board, from 1. The server may be further. */
  rowRound = 0;

  // roundReports
  _reporting: Promise<boolean> | null = null;

  // settlement
  /** How far the settlement of this run has come; null before it begins. */
  _settling: Settling | null = null;

  // shownBattle
  _gamePlay: GamePlayCom | null = null;
  _gameFight: GameFightCom | null = null;
  _isNewGame = false;
  _localInitOver = false;
  _openAniOver = false;
  _isNeedNewPlantEff = false;

  // Set by the debug panel, each a list of ids joined by ","
  debugShopList: string | null = null;
  debugShopFoodList: string | null = null;
  debugBattleList: string | null = null;
  debugRightList: string | null = null;
}

import type { Component } from '#engine';
import type { RoundResult } from '#src/enums/RoundResult';
import { CHALLENGEMODE, GAMEMODE } from '#src/enums/run';
import type { LaunchOptions } from '#src/platform/adapters/requests';
import { DeviceCheck } from './DeviceCheck';
import type { GamePlayCom } from './shownBattle';

/** What `GameMgr` keeps, by topic. Members with an underscore belong to one topic. */
export class GameState {
  // access
  readonly _device = new DeviceCheck();

  // lives
  _lifeNum = 0;
  /** Revivals bought in this run. */
  resurgence = 0;
  /** The player has just been revived. */
  isResurgence = false;

  // mode
  _gamemode = GAMEMODE.main;
  _challengemode = CHALLENGEMODE.easy;
  /** How the platform started the game. */
  luncherParam: LaunchOptions | null = null;

  // plants
  /** Plants whose trial has ended; the lobby reminds the player of them. */
  _expireTimeCard: number[] = [];

  // rounds
  _roundData: RoundResult[] = [];

  // shownBattle
  _gamePlay: GamePlayCom | null = null;
  _gameFight: Component | null = null;
  _isNewGame = false;
  _localInitOver = false;
  _openAniOver = false;

  // sunshine
  _jbNum = 0;
}

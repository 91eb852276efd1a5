import { services, type WallTimer, wait } from '#engine';
import type { KeptByServer } from '#src/battle/prepare/GamePlay_Server';
import type { KeptRun } from '#src/battle/run/keeping';
import { rowNow } from '#src/battle/run/rowNow';
import type { GAMEMODE } from '#src/enums/run';
import { readJson } from '#src/framework/data/readJson';
import { gg } from '#src/framework/gg';
import { playerKey } from '#src/framework/storage/playerKey';
import { isRunning, type MatchFight, type MatchPlayer, PeakFinalsState } from '#src/network/messages/matches';
import type { ClientMessage } from '#src/network/proto/classes';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';

const AGAIN_MS = 300;
/** Changes of the row within this time are sent together. */
const GATHER_MS = 200;

/** The state of a player's preparation, as the server has told it. */
export interface Preparation extends KeptByServer {
  /** Id of the match. */
  id: number;
  lives: readonly [own: number, rival: number];
  isReady: boolean;
  isRivalReady: boolean;
  /** The player's row goes into the fight: nothing is left to prepare. */
  isHandedIn: boolean;
  /** When the preparation ends, in milliseconds of the server's clock. */
  until: number;
  rival: MatchPlayer | null;
}

export interface DuelFight {
  /** Id of the match; 0 for a fight that belongs to none. */
  id: number;
  /** The round that ended with this fight. */
  round: number;
  record: MatchFight;
  /** When both players should have seen the fight, in milliseconds of the server's clock; 0 for no hurry. */
  until: number;
}

/** The screen of a fight. */
export interface ShowsDuel {
  /** Hands over the fight that is shown next. */
  take(fight: DuelFight): void;
}

/** What the server is told of a preparation, so that the player, or a rival in their place, can go on with it. */
export interface RowReport {
  /** The round that the row belongs to. */
  round: number;
  /** JSON text. */
  battleLineup: string;
  sunshine: number;
  /** JSON text; empty without a talent. */
  talentData: string;
}

/** The latest report, as the device keeps it. */
interface KeptReport extends RowReport {
  /** Id of the match. */
  id: number;
  isHandedIn: boolean;
  /** When it was made, in milliseconds of the server's clock. */
  time: number;
  /** The run as it was then. Without a connection, it can't be stored elsewhere. */
  run: KeptRun;
}

/** The mode's messages to its server. */
export interface DuelMessages {
  ready(round: number): ClientMessage;
  save(report: RowReport): readonly ClientMessage[];
  handIn(report: RowReport): ClientMessage;
  /** The player has seen the fight. */
  seen(id: number, round: number): ClientMessage;
}

/**
 * The player's match of two. Its server leads, and the panels ask `look` how it goes on; the event `DuelMoved` tells them
 * that there is news. Messages may be lost with the connection, so the latest ones are repeated after each login, and
 * when a player comes back to the match.
 */
export abstract class Duel<P extends Preparation = Preparation, F extends DuelFight = DuelFight> {
  preparation: P | null = null;
  fight: F | null = null;
  private _saving: WallTimer | null = null;

  protected abstract readonly mode: GAMEMODE;
  protected abstract readonly messages: DuelMessages;
  /** Asks the server how the match stands. */
  protected abstract ask(): Promise<PeakFinalsState>;
  /** Brings `preparation` or `fight` up to date. False when the match has gone on meanwhile. */
  protected abstract fetch(state: PeakFinalsState): Promise<boolean>;
  /** The player's talent as JSON text; empty without one. */
  protected get talentData(): string {
    return '';
  }

  /** Asks how the match stands, and fetches what belongs to that. */
  async look(): Promise<PeakFinalsState> {
    for (;;) {
      const state = await this.ask();
      if (!isRunning(state)) return state;
      let isKnown = await this.fetch(state);
      const comesBack = state === PeakFinalsState.prepare && gg.gameMgr.getGameMode() !== this.mode;
      if (isKnown && comesBack && this._recall()) isKnown = await this.fetch(state);
      if (isKnown) return state;
      await wait(AGAIN_MS);
    }
  }
  /**
   * Called when the player comes back to the match. If the connection was lost when they left it, neither the server nor
   * the stored run knows what was bought since. False if this device has nothing to tell.
   */
  private _recall(): boolean {
    const latest = this._latest;
    if (!latest) return false;
    gg.userMgr.restoreGameData(latest.run, this.mode);
    this._send(latest);
    return true;
  }

  sayReady(): void {
    if (this.preparation) this.preparation.isReady = true;
    NetMgr.instance.send(this.messages.ready(gg.gameMgr.rowRound));
  }
  /** Called when the server tells that one of the two is ready. */
  hearReady({ prepare, userId }: { prepare: boolean; userId: string }): void {
    const { preparation } = this;
    if (!preparation || gg.gameMgr.getGameMode() !== this.mode) return;
    preparation[userId === gg.userMgr.userSocketId ? 'isReady' : 'isRivalReady'] = prepare;
    gg.eventManager.emit('DuelReady');
  }

  // The row

  /**
   * The row is only saved during the preparation, and not before the effects of its beginning are over: a reloaded page
   * runs them again, and the row would have them twice.
   */
  private get _isPreparing(): boolean {
    const { gameMgr } = gg;
    const isIn = !!this.preparation && !this.preparation.isHandedIn && gameMgr.getGameMode() === this.mode;
    return isIn && !gameMgr.isPreparationDue && gameMgr.battle.getIsOnBeiZhan();
  }

  /** Sends the row to the server, with all that goes with it. Changes that follow within `delay` are sent along. */
  saveRow(delay = GATHER_MS): void {
    if (this._isPreparing) this._saving ??= services.wall.setTimeout(() => this.saveRowNow(), delay);
  }
  /**
   * Called when the sunshine has changed: a reloaded page mustn't have both the sunshine and what it was spent on, or
   * what it came from. Saves at once, since that page also has the shop that was paid for.
   */
  saveSunshine(): void {
    this._stopSaving();
    this.saveRow(0);
  }
  saveRowNow(): void {
    this._stopSaving();
    if (this._isPreparing) this._report(gg.gameMgr.getJBNum(), false);
  }
  private _stopSaving(): void {
    services.wall.clear(this._saving);
    this._saving = null;
  }

  /** Hands the row in for the fight, along with the `sunshine` that was left. */
  endPreparation(sunshine: number): void {
    this._stopSaving();
    this._report(sunshine, true);
  }

  private _report(sunshine: number, isHandedIn: boolean): void {
    const { battleRoundList, roundId: round } = rowNow();
    const { preparation, talentData } = this;
    const battleLineup = JSON.stringify(battleRoundList);
    const run = gg.gameMgr.getGameSaveData();
    const time = vq_common.servertime.now;
    const report = { id: preparation?.id ?? 0, round, battleLineup, sunshine, talentData, isHandedIn, time, run };
    gg.userMgr.data.duelReportTime = time;
    gg.storage.setItem(this._key, JSON.stringify(report satisfies KeptReport));
    this._send(report);
  }
  private _send(report: KeptReport): void {
    const { messages } = this;
    const told = report.isHandedIn ? [messages.handIn(report)] : messages.save(report);
    for (const message of told) NetMgr.instance.send(message);
  }

  private get _key(): string {
    return playerKey(`duelRow${this.mode}_`);
  }
  /**
   * The latest report of this round, also from an earlier page; null if there is none, or if the player has gone on with
   * the preparation on another device.
   */
  private get _latest(): KeptReport | null {
    const latest = readJson<KeptReport>(gg.storage.getItem(this._key) ?? '');
    const { preparation } = this;
    if (!latest || latest.id !== preparation?.id || latest.round !== preparation.round) return null;
    return latest.time < gg.userMgr.data.duelReportTime ? null : latest;
  }
  /** Sends the latest report once more. */
  repeat(): void {
    const latest = this._latest;
    if (latest) this._send(latest);
  }

  /** Tells the server that the player has seen the fight. */
  leaveFight(): void {
    if (this.fight) NetMgr.instance.send(this.messages.seen(this.fight.id, this.fight.round));
  }

  /** Called when the player has left the match. */
  forget(): void {
    this._stopSaving();
    this.preparation = null;
    this.fight = null;
  }
}

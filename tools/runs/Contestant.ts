import { trialSettings } from '#content/modes/tournament';
import type { Account } from '#localserver/accounts/Account';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { requests } from '#localserver/requests/index';
import { allCards } from '#localserver/rivals/collection';
import { prepare } from '#localserver/rivals/prepare';
import { Trial } from '#localserver/rivals/Trial';
import type { PlayerKey } from '#localserver/store';
import { match } from '#localserver/tournament/rules';
import { PeakFinalsState } from '#src/network/messages/matches';
import { type ClientMessage, messageId } from '#src/network/proto/classes';
import { ExternalMessage, Player, ResPrepareData, SyncStatus } from '#src/network/proto/messages';
import { LoginC2S } from '#src/network/proto/ProtoAccount';
import { EndPrepareC2S, PrepareC2S, ReqBattleStopC2S, ReqPrepareDataC2S } from '#src/network/proto/ProtoChampionships';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { newPlant } from '#src/player/record/ServerRecord';
import type { SilentServer } from './SilentServer';

/** How much of each match the player plays: nothing, only the first round, or all. */
export type Habit = 'absent' | 'leaves' | 'plays';

/** A plain player of the tournament. */
export class Contestant {
  readonly key: PlayerKey;
  private _close: (() => void) | null = null;
  private _status: SyncStatus | null = null;
  private _row = '';
  private _done = '';

  constructor(
    private readonly _server: SilentServer,
    name: string,
    readonly habit: Habit,
    private readonly _cardLevel: number,
  ) {
    this.key = ['1', name, '201'];
  }

  get account(): Account {
    return JSON.parse(this._server.store.accounts.get(this.key)!);
  }

  async register(): Promise<void> {
    const account = newAccount(this._server.now);
    for (const [id, level] of allCards(this._cardLevel)) keepPlant(account, { ...newPlant(id), level });
    const { store } = this._server;
    await store.change(() => store.accounts.put(this.key, JSON.stringify(account)));
  }

  /** Plays trials until one is good enough, and enters with its row. */
  async enter(seed: number): Promise<void> {
    let trial = new Trial(allCards(this._cardLevel), seed).play();
    for (let run = 1; trial.total < trialSettings.aim; run++)
      trial = new Trial(allCards(this._cardLevel), seed + run).play();
    const body = { lineup: trial.row as never, damage: trial.total };
    await this._server.game.visit(this.key, this.key[1], (call) =>
      requests['peakBattlefield/syncPreliminaryLineupV1']!(call, body),
    );
  }

  /** Does what the game's screens would do at this moment of the tournament. */
  async act(): Promise<void> {
    const { _status: status, habit } = this;
    const isOn = status?.status === PeakFinalsState.prepare || status?.status === PeakFinalsState.battle;
    if (!this._close && !(habit === 'leaves' && isOn)) this._connect();
    const key = `${status?.id}/${status?.round}/${status?.status}`;
    if (!status || !isOn || habit === 'absent' || this._done === key) return;
    if (habit === 'leaves' && status.round > 1) {
      this._close?.();
      this._close = null;
      return;
    }
    this._done = key;
    if (status.status === PeakFinalsState.battle) {
      this._send(Object.assign(new ReqBattleStopC2S(), { id: status.id, round: status.round }));
      return;
    }
    this._row = '';
    this._send(new ReqPrepareDataC2S());
    await this._server.settle();
    const plan = {
      row: JSON.parse(this._row || '[]'),
      bonuses: {},
      cardLevel: this._cardLevel,
      sunshine: 0,
      rounds: 1,
    };
    const { row } = prepare({ ...plan, talent: null }, match.rounds, status.round, status.id);
    this._send(new PrepareC2S());
    this._send(Object.assign(new EndPrepareC2S(), { battleLineup: JSON.stringify(row) }));
  }

  private _send: (message: ClientMessage) => void = () => {};

  private _connect(): void {
    const listeners = new Map<string, (data: Uint8Array) => void>();
    const close = (): void => listeners.get('close')?.(new Uint8Array());
    this._close = close;
    this._server.socket.add({
      on: (event: string, listener: (data: Uint8Array) => void) => void listeners.set(event, listener),
      send: (data) => this._hear(ExternalMessage.decode(data)),
      bufferedAmount: 0,
      close,
      terminate: close,
    });
    this._send = (message) => {
      const { cmdCode, route } = message;
      const frame = { cmdCode, cmdMerge: messageId(cmdCode, route), data: message.encodeData() };
      listeners.get('message')!(ExternalMessage.encode(frame).finish());
    };
    const login = new LoginC2S();
    const [, openId] = this.key;
    login.player = new Player({ gameId: 1, openId, serverId: 201 });
    this._send(login);
  }

  private _hear({ cmdMerge, data }: ExternalMessage): void {
    if (cmdMerge === ProtoEventType.ProtoChampionshipsSyncStatusS2C) this._status = SyncStatus.decode(data);
    if (cmdMerge === ProtoEventType.ProtoChampionshipsResPrepareDataS2C)
      this._row = ResPrepareData.decode(data).battleLineup;
  }
}

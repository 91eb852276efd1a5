import { onTestFinished } from 'vitest';
import { newAccount } from '#localserver/accounts/newAccount';
import { weekAt } from '#localserver/calendar';
import { untouched } from '#localserver/fights/computeRound';
import type { JobName, Jobs } from '#localserver/fights/jobs';
import type { MatchOrder } from '#localserver/fights/playMatch';
import type { TrialOrder } from '#localserver/fights/playTrials';
import type { RoundOrder } from '#localserver/fights/RoundOrder';
import { luckIdOf } from '#localserver/services/player';
import { type PlayerKey, Store } from '#localserver/store';
import type { Entrant, KeptFight, Week } from '#localserver/tournament/Week';
import type { GivenRow } from '#src/network/messages/rooms';
import { folder as emptyFolder } from '../client';

const record = { action_list: [], battle_result: 1 };

/** Results without real fights: the stronger cards win, and a defeat costs four lives. */
const quick: { [J in 'match' | 'round' | 'trials']: (order: Parameters<Jobs[J]>[0]) => unknown } = {
  trials: ({ cardLevels }: TrialOrder) => cardLevels.map((level, i) => ({ row: [], damage: 100 * level + i })),
  round: ({ pairs, seats }: RoundOrder) => ({
    seats: seats.map(untouched),
    fights: pairs.map(({ left, right }) => ({
      record,
      survivors: [1],
      winner: seats[left]!.cardLevel >= seats[right]!.cardLevel ? left : right,
    })),
  }),
  match({ seats: [left, right] }: MatchOrder) {
    const winner = Number(right.cardLevel > left.cardLevel);
    const fights = [10, 6, 2].map((lives): KeptFight => {
      const before = winner === 0 ? ([10, lives] as const) : ([lives, 10] as const);
      return { record, rows: [left.row, right.row], lives: before, dice: [2, 1], winner, loss: 4, baseLoss: 1 };
    });
    return { fights, winner };
  },
};

/** A row that stops the thread. */
export const DEADLY: GivenRow = [null];

const isDeadly = (job: JobName, order: unknown): boolean => {
  const { pairs, seats = [] } = order as Partial<RoundOrder>;
  const fighting = pairs ? pairs.flatMap(({ left, right }) => [seats[left]!, seats[right]!]) : seats;
  return job !== 'trials' && fighting.some(({ row }) => row.length === DEADLY.length);
};

/** A server's store with a clock that only the test moves, and a thread that answers at once. */
export class World {
  now = new Date(2026, 4, 20, 12).getTime();
  /** What the thread was asked for. */
  readonly asked: JobName[] = [];
  private _store: Store;
  private _isOpen = true;

  constructor(readonly folder = emptyFolder()) {
    this._store = this._open();
    onTestFinished(() => this.close());
  }

  get store(): Store {
    return this._store;
  }
  get week(): Week {
    return this._store.tournaments.current()!;
  }

  private _open(): Store {
    const store = new Store(this.folder);
    store.fights.ask = (job, order) => {
      this.asked.push(job);
      if (isDeadly(job, order)) return Promise.resolve(null);
      return Promise.resolve(structuredClone(quick[job as 'round'](order as RoundOrder)) as never);
    };
    store.tournament.wake();
    return store;
  }

  /** Closes the store, so that another server may go on from it. */
  async close(): Promise<void> {
    if (this._isOpen) await this._store.close();
    this._isOpen = false;
  }

  /** The server is killed, and starts again. */
  async restart(): Promise<void> {
    await this._store.close();
    this._store = this._open();
  }

  /** Does what the server does each second, until nothing is due. */
  async settle(): Promise<void> {
    const { _store: store } = this;
    for (let idle = 0; idle < 3; ) {
      if (store.isDue(this.now)) {
        await store.change(() => store.carryOut(this.now));
        idle = 0;
      } else idle++;
      await new Promise((resolve) => setImmediate(resolve));
    }
  }

  /** Sets the clock to this time, as if the server had slept until then. */
  async jump(day: number, hour: number, minute = 0): Promise<void> {
    this.now = new Date(2026, 4, day, hour).getTime() + minute * 60_000;
    await this.settle();
  }

  /** Lets the server run until this time. */
  async live(day: number, hour: number, minute = 0): Promise<void> {
    const end = new Date(2026, 4, day, hour).getTime() + minute * 60_000;
    while (this.now < end) {
      this.now = Math.min(end, this.now + 5000);
      await this.settle();
    }
  }

  async enter(name: string, cardLevel: number, row: GivenRow = []): Promise<PlayerKey> {
    const player: PlayerKey = ['1', name, '201'];
    const guest: Entrant['guest'] = {
      id: luckIdOf(player),
      name,
      avatar: '',
      headBox: 101,
      score: 0,
      pass: 0,
      talent: 0,
      cardLevel,
      player,
    };
    const { accounts, tournaments } = this._store;
    await this._store.change(() => {
      accounts.put(player, JSON.stringify(newAccount(this.now)));
      tournaments.enter(weekAt(this.now).number, player, { guest, row, damage: 5000 });
    });
    return player;
  }
}

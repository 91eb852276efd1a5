import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { requests } from '#localserver/requests/index';
import { GameServer } from '#localserver/services/gameServer';
import { SocketServer } from '#localserver/socket/SocketServer';
import { Store } from '#localserver/store';
import { Hall } from '#localserver/tournament/Hall';
import { SECOND } from '#src/framework/data/TimeUtils';

/** The local server without a network, on a clock that only runs when it is told to. */
export class SilentServer {
  readonly game: GameServer;
  readonly socket: SocketServer;
  readonly store: Store;
  private readonly _folder = mkdtempSync(join(tmpdir(), 'sorvane-weeks-'));

  constructor(public now: number) {
    const clock = (): number => this.now;
    this.store = new Store(this._folder);
    this.game = new GameServer(requests, this.store, clock);
    this.socket = new SocketServer({
      accounts: this.store.accounts,
      userIdOf: (player) => this.store.userIdOf(player),
      now: clock,
      game: this.game,
      hall: new Hall(this.store, clock),
      heard: (player) => this.store.rooms.heard(player, this.now),
    });
  }

  /** Carries out everything that is due by now, and what follows from it. */
  async settle(): Promise<void> {
    const { fights } = this.store;
    do {
      while (fights.waiting > 0) await wait(1);
      // Changes are made one after the other: when this empty one is done, so is all that players have sent. The
      // replies follow.
      await this.store.change(() => {});
      await wait(0);
      await this.game.carryOut();
      this.socket.tellHall();
    } while (fights.waiting > 0 || this.store.isDue(this.now));
  }

  /** Lets the server run until this time, and does the `work` every few seconds of its clock. */
  async live(until: number, work: () => Promise<void>): Promise<void> {
    while (this.now < until) {
      this.now = Math.min(until, this.now + 5 * SECOND);
      await this.settle();
      await work();
    }
  }

  /** Sets the clock to this time, as if the server had slept until then, and lets it catch up. */
  async sleep(until: number): Promise<void> {
    this.now = Math.max(this.now, until);
    await this.settle();
  }

  async end(): Promise<void> {
    await this.store.close();
    rmSync(this._folder, { recursive: true });
  }
}

import type { Account } from '#localserver/accounts/Account';
import type { Fields, RequestPath, RequestReply } from '#src/network/messages/requests/index';
import type { Client } from '../Client';
import { Ledger } from './Ledger';

/**
 * A player who keeps a ledger of all replies, and repeats a request until it is answered: under one id, so that it
 * takes effect once.
 */
export class Resident {
  ledger!: Ledger;
  /** Number of payments, then the points that each finished ranked room has brought, by its id. */
  paid = 0;
  readonly matches = new Map<string, number>();
  private _asked = 0;

  constructor(
    readonly client: Client,
    readonly random: () => number,
    /** Resolves when there is a server to be asked. */
    private readonly _comesBack: () => Promise<unknown>,
  ) {}

  get name(): string {
    return this.client.openId;
  }

  async login(): Promise<void> {
    const { data } = await this._insist(() => this.client.login());
    this.ledger ??= new Ledger(data as unknown as Account);
  }

  ask<P extends RequestPath>(path: P, fields: Fields<P>): Promise<RequestReply<P>> {
    const requestId = `${this.name}/${++this._asked}`;
    return this._insist(() => this.client.ask(path, { ...fields, requestId }));
  }

  private async _insist<T>(ask: () => Promise<T>): Promise<T> {
    for (;;) {
      try {
        return await ask();
      } catch {
        await this._comesBack();
      }
    }
  }

  chance(share: number): boolean {
    return this.random() < share;
  }

  pick<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(this.random() * list.length)];
  }
}

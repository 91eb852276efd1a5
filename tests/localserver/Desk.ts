import { onTestFinished } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { Call } from '#localserver/requests/Call';
import { requests } from '#localserver/requests/index';
import { Refusal } from '#localserver/requests/Refusal';
import { type PlayerKey, Store } from '#localserver/store';
import type { Fields, RequestPath, Told } from '#src/network/messages/requests/index';
import { folder } from './client';

/** Answers requests from a store without a network, fast enough for years. */
export class Desk {
  now = new Date(2026, 4, 20, 12).getTime();
  private readonly _folder = folder();
  private _store = new Store(this._folder);

  constructor() {
    onTestFinished(() => this._store.close());
  }

  get store(): Store {
    return this._store;
  }

  /** Runs the work as one change of the store. */
  change<T>(work: () => T): Promise<T> {
    return this._store.change(work);
  }

  async restart(): Promise<void> {
    await this._store.close();
    this._store = new Store(this._folder);
  }

  /** Answers a request, within a change. Null when a rule of the game refuses it. */
  ask<P extends RequestPath>(who: string, path: P, body: Fields<P>): Told<P> | null {
    const call = this._call(who);
    const request = requests[path] as (call: Call, body: Fields<P>) => Told<P>;
    try {
      const reply = request(call, body);
      call.save();
      return JSON.parse(JSON.stringify(reply));
    } catch (error) {
      if (error instanceof Refusal) return null;
      throw error;
    }
  }

  /** Within a change: the player's account as it stands now, after `edit` if there is one. */
  account(who: string, edit?: (account: Account) => void): Account {
    return this.visit(who, ({ account }) => {
      edit?.(account);
      return account;
    });
  }

  /** Within a change: does something for the player without a request. */
  visit<T>(who: string, work: (call: Call) => T): T {
    const call = this._call(who);
    const result = work(call);
    call.save();
    return result;
  }

  private _call(who: string): Call {
    const key: PlayerKey = ['1', who, '201'];
    const call = new Call(this._store, this.now, key);
    call.register();
    return call;
  }
}

import type { Account } from '#localserver/accounts/Account';
import { counters } from '#localserver/accounts/holdings';
import type { Call } from '#localserver/requests/Call';
import { requests } from '#localserver/requests/index';
import { Refusal } from '#localserver/requests/Refusal';
import type { Told } from '#src/network/messages/requests/index';
import { Earnings } from './Earnings';

export const STAMINA = 'stamina';
const names = [...counters.values()] as NonNullable<ReturnType<typeof counters.get>>[];

/** What a player holds of everything that can be counted, by its field in the record. */
export type Holdings = Record<string, number>;

const holdingsOf = (account: Account): Holdings => ({
  ...Object.fromEntries(names.map((name) => [name, account[name]])),
  [STAMINA]: account.physicalStrengthData.userPhysicalStrength,
});

/** What came in and went out in a day. */
export interface Flow {
  in: Holdings;
  out: Holdings;
}

type AnyRequest = (call: Call, body: object) => object;

/** Requests that hand out what passes and roads of scores have brought. */
const claims: readonly string[] = [
  ...['meleeBook/getRewardsV1', 'demonTower/getPassRewardV1', 'pvpGamePass/getRewardsV1'],
  ...['soloArenaGamePass/getRewardsV1', 'pvpScore/getRewardV1', 'soloArenaScore/getRewardV1'],
  'bossChallengePass/getRewardsV1',
];
const isLeftover = ({ account }: Call, body: { mailId?: number }): boolean =>
  !!account.secrets.mails.find(({ mailId }) => mailId === body.mailId)?.mailTitle.endsWith('奖励补发');

/** Listens to the game's own server, and notes what each reply gives and takes, and what the server refuses. */
export class Ledger {
  /** By the field and the request that has changed it: "diamonds task/getTaskRewardV1". */
  readonly sources = new Map<string, number>();
  /** What the game has asked for and not got, and how often. */
  readonly refused = new Map<string, number>();
  readonly earnings = new Earnings();
  account: Account | null = null;
  private _flow: Flow = { in: {}, out: {} };
  private _held: Holdings | null = null;

  private readonly _answers = { ...requests } as Record<string, AnyRequest>;

  constructor() {
    for (const [path, answer] of Object.entries(this._answers)) {
      // Wrapped, every request counts as a change, and these come one after the other. One that only reads might be
      // answered with the record from before the last change.
      const heard: AnyRequest = (call, body) => this._hear(path, answer, call, body);
      Object.assign(requests, { [path]: heard });
    }
  }

  end(): void {
    Object.assign(requests, this._answers);
  }

  private _hear(path: string, answer: AnyRequest, call: Call, body: object): object {
    const isEarned = claims.includes(path) || (path === 'mail/receiveMailV1' && isLeftover(call, body));
    try {
      const reply = answer(call, body);
      if (isEarned) this.earnings.take((reply as Told<'mail/receiveMailV1'>).rewards);
      if (call.player && path !== 'userInfo/getSessionKey') this._book(path, call.account);
      return reply;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const what = `${path} ${error.code} ${error.message}`;
      this.refused.set(what, (this.refused.get(what) ?? 0) + 1);
      throw error;
    }
  }

  private _book(path: string, account: Account): void {
    const now = holdingsOf(account);
    for (const [name, amount] of Object.entries(now)) {
      const change = amount - (this._held?.[name] ?? 0);
      if (change === 0) continue;
      const side = change > 0 ? this._flow.in : this._flow.out;
      side[name] = (side[name] ?? 0) + Math.abs(change);
      const source = `${name} ${path}`;
      this.sources.set(source, (this.sources.get(source) ?? 0) + change);
    }
    this._held = now;
    this.earnings.see(account);
    // Each request reads its own copy.
    this.account = account;
  }

  get held(): Holdings {
    return { ...this._held };
  }

  /** Ends the day, and returns what came and went. */
  close(): Flow {
    const flow = this._flow;
    this._flow = { in: {}, out: {} };
    return flow;
  }
}

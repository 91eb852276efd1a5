import type { Account } from '#localserver/accounts/Account';
import type { Scorer } from '#localserver/ladders/Ladder';
import { Call } from '#localserver/requests/Call';
import { requests } from '#localserver/requests/index';
import { NO_SUCH_REQUEST, Refusal } from '#localserver/requests/Refusal';
import { luckIdOf } from '#localserver/services/player';
import type { PlayerKey, Store } from '#localserver/store';
import { catalogue, type Exchange, type RequestPath } from '#src/network/messages/requests/index';
import { playerKey } from '#tools/playerKey';

const PLAYER = playerKey('player-1');

/**
 * The game's own server for one player, who has just logged in: `data` is what that brought. It answers at once and keeps
 * nothing on the disk.
 */
export function gameServer(now: () => number) {
  let record: string | undefined;
  const accounts = { get: () => record, put: (_player: PlayerKey, text: string) => void (record = text) };
  const scorers = new Map<string, Scorer>();
  const scores = {
    get: (key: unknown[]) => scorers.get(key.join()),
    put: (key: unknown[], value: Scorer) => void scorers.set(key.join(), value),
    of: () => ({ scorers: new Map(), version: 0 }),
  };
  const lendings = { get: () => undefined, put() {}, remove() {}, all: [] };
  const rooms = { heard() {}, roomOf: () => null, searches: { ranked: { cancel() {} } } };
  const store = {
    accounts,
    lendings,
    rooms,
    scores,
    countPlayers: () => 0,
    userIdOf: luckIdOf,
    giveUserId() {},
    births: new Map(),
    bossFalls: new Map(),
    tellAll() {},
  } as unknown as Store;
  const answer = (path: string, body: object): object => {
    const request = (requests as Record<string, (call: Call, body: object) => object>)[path];
    const call = new Call(store, now(), PLAYER);
    try {
      if (!request) throw new Refusal(NO_SUCH_REQUEST, `no ${path}`);
      const reply = request(call, body);
      call.save();
      const { once }: Exchange = catalogue[path as RequestPath];
      return { error: 0, ...reply, ...(once && { bookedAt: now() }) };
    } catch (error) {
      if (error instanceof Refusal) return { error: error.code, msg: error.message };
      throw error;
    }
  };
  const login = () => (answer('userInfo/login', { nickName: '小苗', avatar: '' }) as { data: object }).data;
  const data = login();
  /** Changes what the player owns, and returns what a new login brings. */
  const own = (change: (account: Account) => void): object => {
    const account: Account = JSON.parse(record!);
    change(account);
    record = JSON.stringify(account);
    return login();
  };
  return { answer, data, own };
}

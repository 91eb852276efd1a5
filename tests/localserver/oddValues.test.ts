import Fastify from 'fastify';
import { expect, onTestFinished, test, vi } from 'vitest';
import { runeConfig } from '#content/battle/runes';
import type { Account } from '#localserver/accounts/Account';
import { newRun } from '#localserver/accounts/AdventureRun';
import { counters } from '#localserver/accounts/holdings';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { addRune } from '#localserver/accounts/runes';
import { requests } from '#localserver/requests/index';
import { allCards } from '#localserver/rivals/collection';
import { guestOf } from '#localserver/rooms/guests';
import { MOST_SENT } from '#localserver/services/bounds';
import { speakJson } from '#localserver/services/json';
import type { PlayerKey } from '#localserver/store';
import { ActionPlant } from '#src/enums/ActionPlant';
import { FoodSkillTime } from '#src/enums/skill';
import type { Field, Shape } from '#src/network/messages/fields';
import type { ServerReply } from '#src/network/messages/http';
import { catalogue, type Exchange, type RequestPath, successOf } from '#src/network/messages/requests/index';
import { newPlant, type PlantRecord } from '#src/player/record/ServerRecord';
import { SilentServer } from '#tools/runs/SilentServer';

const NOW = new Date(2026, 4, 20, 12).getTime();
/** Players who share a room. */
const SEATS = 6;
/** No step, box or stage can be taken more often. */
const MOST_CLAIMS = 30;
/** More than any request adds to a record. */
const MOST_TEXT = 10_000;

const numbers = [-1, 0.5, 2 ** 31, 2 ** 53, 1e308, -1e308, null];
/** The greatest length that the server lets through, and a greater one. */
const lengths = [MOST_SENT, 2 * MOST_SENT];
const long = lengths.map((length) => '豆'.repeat(length));
const texts = ['', '-1', '1e999', '__proto__', 'constructor', ...long, '{"id":1e999}', '{"id":-1}', '[[[['];
const prototype = JSON.parse('{"__proto__":{"error":0}}');
const textless = { toString: 1 };
/**
 * `deep` holds a value of far too many levels for the server, and one of as many as it lets through.
 */
const nested = (levels: number): object => ({ carried: levels > 0 ? nested(levels - 1) : 1 });
const deep = [nested(500), nested(8)];
/** Units as rows hold them, and as rooms do. */
const unitsWith = (more: object): object[] => [
  { name: 'nut', cultivateLV: 1, ...more },
  { id: ActionPlant.nut, star: 1, more: { name: 'nut', ...more } },
];
const WRONG_MOMENT = { foodSkillTime: FoodSkillTime.PlantAtt, foodState: 'suckBlood' };
const units = [{ foodBuff: [WRONG_MOMENT] }, ...deep.map((other) => ({ other }))].flatMap(unitsWith);
const odd: Record<Field<unknown>['kind'], readonly unknown[]> = {
  number: [...numbers, '1', [1], {}],
  string: [...texts, 5, null, {}],
  boolean: ['true', 1, null],
  list: [
    ...[...numbers, ...texts, [], {}, prototype, textless, ...deep, ...units, ...units.map((unit) => [unit])].map(
      (value) => [value],
    ),
    ...lengths.flatMap((length) => [Array(length).fill(1), Array(length).fill('x'.repeat(20))]),
    ...[{}, 'x'],
  ],
  object: [
    ...[...numbers, ...texts].map((value) => ({ [String(value)]: value, id: value })),
    prototype,
    ...deep,
    [],
    7,
  ],
};

const plant = [...allCards(1).keys()][0]!;
/**
 * Values for fields of these names, so that requests get beyond their first checks. All other fields hold the value of
 * `first` for their kind.
 */
const known: Readonly<Record<string, unknown>> = {
  cardId: plant,
  leaserCardId: plant,
  plantId: plant,
  selectCardId: plant,
  cardIds: [plant],
  index: 101,
  plantIds: [JSON.stringify({ id: plant, plantSkin: 0, level: 1 })],
  talentIds: [1],
};
const first = { number: 1, string: '1', boolean: true, list: [], object: {} };

/** Somebody who has much to lose, and is in the middle of everything. */
function wealthy(): Account {
  const account = newAccount(NOW);
  for (const [id, level] of allCards(3)) keepPlant(account, { ...newPlant(id), level, excessCardsNum: 500 });
  Object.assign(account, Object.fromEntries([...counters.values()].map((name) => [name, 100_000])));
  for (const { id } of runeConfig.slice(0, 3)) for (let i = 0; i < 3; i++) addRune(account, id);
  account.secrets.run = { ...newRun(), results: Array(10).fill(1) };
  return account;
}

/** How much the player has of everything. */
function holdings(account: Account): Record<string, number> {
  const { boxes, runes } = account.secrets;
  const plants = Object.values(account.userCardMap).map((text): PlantRecord => JSON.parse(text));
  return {
    ...Object.fromEntries([...counters.values()].map((name) => [name, account[name]])),
    ...Object.fromEntries(Object.entries(boxes).map(([id, count]) => [`box ${id}`, count])),
    ...Object.fromEntries(plants.map(({ excessCardsNum, id }) => [`copies of ${id}`, excessCardsNum])),
    runes: runes.length,
    stars: plants.reduce((sum, { level }) => sum + level, 0),
    frames: account.headBoxes.length,
    skins: account.skinIds.length,
    talents: account.pvpTalentIds.length,
    stamina: account.physicalStrengthData.userPhysicalStrength,
  };
}

/** Lists what the player has gained if nothing was paid for it. */
function gifts(before: Account, after: Account): string[] {
  const [had, has] = [holdings(before), holdings(after)];
  const changes = Object.keys({ ...had, ...has }).map((name) => [name, (has[name] ?? 0) - (had[name] ?? 0)] as const);
  return changes.some(([, by]) => by < 0) ? [] : changes.filter(([, by]) => by > 0).map(([name]) => name);
}

/** Lists numbers in a record that are no sensible amounts, and values that are null. */
function spoilt(value: unknown, name: string): string[] {
  // A row has empty places.
  if (Array.isArray(value)) return value.flatMap((one, i) => (one === null ? [] : spoilt(one, `${name}/${i}`)));
  if (value && typeof value === 'object')
    return Object.entries(value).flatMap(([key, one]) => spoilt(one, `${name}/${key}`));
  const isCount = typeof value !== 'number' || (value >= -1 && value <= Number.MAX_SAFE_INTEGER);
  return value === null || !isCount ? [name] : [];
}

type Reply = ServerReply & Record<string, unknown>;

test('no value that a request may hold breaks the server, spoils a record or brings a gift', async () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const server = new SilentServer(NOW);
  const app = Fastify();
  onTestFinished(async () => {
    await app.close();
    await server.end();
  });
  speakJson(app);
  server.game.addTo(app);
  const { accounts, rooms } = server.store;

  const paths = (Object.keys(catalogue) as RequestPath[]).filter((path) => path in requests);
  const keyOf = (path: string): PlayerKey => ['1', path, '201'];
  const record = JSON.stringify(wealthy());
  await Promise.all(paths.map((path) => accounts.put(keyOf(path), record)));
  const bodyOf = (path: RequestPath): Shape => (catalogue[path] as Exchange).body ?? {};

  const inRooms = paths.filter((path) => 'roomId' in bodyOf(path));
  const roomOf = new Map<string, string>();
  for (let i = 0; i < inRooms.length; i += SEATS) {
    const players = Array.from({ length: SEATS }, (_, seat) => inRooms[(i + seat) % inRooms.length]!);
    const guests = await Promise.all(
      players.map((path) => server.game.visit(keyOf(path), path, (call) => guestOf(call, 'rooms', 1))),
    );
    const { id } = await server.store.change(() => rooms.open('ranked', guests, NOW));
    for (const path of players) roomOf.set(path, id);
  }

  const ask = async (path: string, body: object, player = path): Promise<Reply> => {
    const url = `/data/${path}?gameId=1&openId=${encodeURIComponent(player)}&serverId=201`;
    return (await app.inject({ method: 'POST', url, payload: JSON.stringify(body) })).json();
  };

  // What belongs to another player: an order that was paid for, a plant on the market, a room.
  const other = 'somebody else';
  await accounts.put(keyOf(other), record);
  const { indent } = await ask('shop/generateOrderV1', { index: 101, configId: 0 }, other);
  const { data } = await ask('bossChallengeLease/listing', { cardId: plant, automaticRenewal: true }, other);
  const { id: listing } = (data as { rentalCardInfo: { id: string } }).rentalCardInfo;
  const guest = await server.game.visit(keyOf(other), other, (call) => guestOf(call, 'rooms', 1));
  const room = await server.store.change(() => rooms.open('ranked', Array(SEATS).fill(guest), NOW));
  const theirs = [indent, listing, room.id, other];

  const faults: string[] = [];
  const sweep = async (path: RequestPath): Promise<void> => {
    const fields = Object.entries(bodyOf(path));
    const roomId = roomOf.get(path);
    const usual = fields.map(([name, { kind }]) => [name, known[name] ?? first[kind]]);
    const ordinary = { ...Object.fromEntries(usual), ...(roomId && { roomId }) };
    // First the request takes what the player is entitled to.
    await ask('userInfo/login', { nickName: '', avatar: '' }, path);
    let before = accounts.get(keyOf(path))!;
    const takes = async (body: object): Promise<boolean> => {
      const { error } = await ask(path, body);
      const had = before;
      before = accounts.get(keyOf(path))!;
      return error === successOf(path) && before !== had;
    };
    for (const body of [ordinary, ...fields.map(([name]) => ({ ...ordinary, [name]: 0 }))])
      for (let i = 0; i < MOST_CLAIMS && (await takes(body)); i++);

    for (const [name, { kind }] of fields)
      for (const value of kind === 'string' ? [...odd.string, ...theirs] : odd[kind]) {
        const { error, msg } = await ask(path, { ...ordinary, [name]: value });
        const after = accounts.get(keyOf(path))!;
        const found = typeof error === 'number' && msg !== '服务器错误' ? [] : ['is an accident'];
        if (after !== before) {
          const [was, is]: Account[] = [JSON.parse(before), JSON.parse(after)];
          found.push(...gifts(was!, is!).map((gift) => `brings ${gift}`));
          const known = spoilt(was, '');
          found.push(...spoilt(is, '').flatMap((place) => (known.includes(place) ? [] : `spoils ${place}`)));
          if (after.length > before.length + MOST_TEXT) found.push('fills the record');
          before = after;
        }
        faults.push(...found.map((fault) => `${path} with ${name} ${JSON.stringify(value).slice(0, 40)} ${fault}`));
      }
    const { error } = await ask('userInfo/login', { nickName: '', avatar: '' }, path);
    if (error) faults.push(`${path} leaves a record with which nobody can log in`);
  };
  await Promise.all(paths.map(sweep));
  const { lineups, roomStore } = server.store;
  const rows = [
    ...[...accounts.getRange({})].map(({ key, value }) => [key[1], value]),
    ...roomStore.ids().map((id) => [`room ${id}`, JSON.stringify(roomStore.read(id))]),
    ...paths.map((path) => [`lineup of ${path}`, JSON.stringify(lineups.get(0, keyOf(path))) ?? '']),
  ];
  faults.push(...rows.flatMap(([where, row]) => (row!.includes(WRONG_MOMENT.foodState) ? [`${where} can't die`] : [])));
  expect(faults).toEqual([]);
  expect(complaints.mock.calls).toEqual([]);
});

test.each([
  ['the sender isn’t named', {}],
  ['the sender has never logged in', { gameId: 1, openId: 'new', serverId: 201 }],
])('no request breaks the server when %s', async (_what, player) => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  const server = new SilentServer(NOW);
  const app = Fastify();
  onTestFinished(async () => {
    await app.close();
    await server.end();
  });
  speakJson(app);
  server.game.addTo(app);
  for (const path of Object.keys(requests) as RequestPath[]) {
    const fields = Object.entries((catalogue[path] as Exchange).body ?? {});
    const payload = Object.fromEntries(fields.map(([name, { kind }]) => [name, known[name] ?? first[kind]]));
    await app.inject({ method: 'POST', url: `/data/${path}`, payload: JSON.stringify({ ...payload, ...player }) });
  }
  expect(complaints.mock.calls).toEqual([]);
});

import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { seededRandom } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { Store } from '#localserver/store';
import { HOUR, SECOND } from '#src/framework/data/TimeUtils';
import { playerKey } from '#tools/playerKey';
import { Client } from '../Client';
import { MortalServer } from '../MortalServer';
import { deeds } from './deeds';
import { playRoom } from './playRoom';
import { Resident } from './Resident';

export interface DayPlan {
  players: number;
  hours: number;
  kills: number;
  seed: number;
  /** How many of a hundred replies are lost. */
  lost: number;
}

export interface DayReport {
  requests: number;
  starts: number;
  payments: number;
  matches: number;
  /** What a record says that doesn't follow from what its player was told. */
  faults: string[];
}

const STEP = 10 * SECOND;
/** Mean time between two things that a player does, and the share of them that are matches. */
const REST = 0.1 * HOUR;
const MATCHES = 0.1;
/** A Sunday: the day leads into another week. */
const START = new Date(2026, 4, 24, 9).getTime();

/** Players live some hours on a server that loses replies and is killed again and again. */
export async function liveDay({ hours, kills, lost, players, seed }: DayPlan): Promise<DayReport> {
  const folder = mkdtempSync(join(tmpdir(), 'sorvane-day-'));
  const random = seededRandom(seed);
  const server = new MortalServer(folder, folder, START);
  let isUp = server.start();
  await isUp;
  const restart = async (): Promise<void> => {
    await server.kill();
    await server.start();
  };

  let requests = 0;
  const line = async (url: string, body: string): Promise<string> => {
    requests++;
    const reply = await fetch(new URL(new URL(url).pathname + new URL(url).search, server.address), {
      method: 'POST',
      body,
    });
    const text = await reply.text();
    if (100 * random() < lost) throw new TypeError('lost');
    return text;
  };
  const residents = Array.from(
    { length: players },
    (_, i) => new Resident(new Client('http://town/', `resident-${i}`, line), random, () => isUp),
  );

  try {
    await Promise.all(residents.map((one) => one.login()));
    const rooms = new Map<Resident, AsyncGenerator<void>>();
    const act = async (me: Resident, isLate: boolean): Promise<void> => {
      const room = rooms.get(me) ?? (!isLate && me.chance((STEP / REST) * MATCHES) ? playRoom(me) : null);
      if (room) {
        rooms.set(me, room);
        if ((await room.next()).done) rooms.delete(me);
      } else if (!isLate && me.chance(STEP / REST)) await me.pick(deeds)!(me);
    };
    const steps = (hours * HOUR) / STEP;
    const deaths = new Set(Array.from({ length: kills }, (_, i) => Math.floor(((i + random()) * steps) / kills)));
    for (let step = 0; step < steps || rooms.size > 0; step++) {
      server.pass(STEP);
      const acting = Promise.all(residents.map((me) => act(me, step >= steps)));
      // Kills the server in the middle of whatever is under way.
      if (deaths.has(step)) setTimeout(() => (isUp = restart()), 20 * random());
      await acting;
      await isUp;
    }
    await server.kill();
    const faults = await compare(folder, residents);
    return {
      requests,
      faults,
      starts: server.starts,
      payments: residents.reduce((sum, { paid }) => sum + paid, 0),
      matches: residents.reduce((sum, { matches }) => sum + matches.size, 0),
    };
  } finally {
    await server.kill();
    rmSync(folder, { recursive: true });
  }
}

async function compare(folder: string, residents: readonly Resident[]): Promise<string[]> {
  const store = new Store(folder);
  const faults = residents.flatMap(({ ledger, matches, name, paid }) => {
    const account: Account = JSON.parse(store.accounts.get(playerKey(name))!);
    const { bought, standings } = account.secrets;
    const purchases = Object.values(bought).reduce((sum, count) => sum + count, 0);
    const score = [...matches.values()].reduce((sum, points) => sum + points, 0);
    return [
      ...ledger.faults(account),
      ...(purchases === paid ? [] : [`${paid} payments, ${purchases} purchases`]),
      ...(standings.rooms!.played === matches.size
        ? []
        : [`${matches.size} matches, ${standings.rooms!.played} counted`]),
      ...(standings.rooms!.score === score ? [] : [`${score} points won, ${standings.rooms!.score} counted`]),
    ].map((fault) => `${name}: ${fault}`);
  });
  await store.close();
  return faults;
}

import type { RunningServer } from '#localserver/main';
import { localServer, type Player } from '../client';
import { World } from './World';

/** A server on Saturday evening, with the players among the last 64. */
export async function evening(...finalists: string[]) {
  const world = new World();
  for (const name of finalists) await world.enter(name, 99);
  await world.jump(22, 21);
  await world.close();
  const clock = { now: new Date(2026, 4, 23, 19, 55).getTime() };
  const start = () => localServer({ dataDir: world.folder, now: () => clock.now });
  let server: RunningServer & { player(openId?: string): Player } = await start();
  return {
    clock,
    player: (openId: string) => server.player(openId),
    async restart(): Promise<void> {
      await server.close();
      server = await start();
    },
    /** Lets so much time pass while the server is awake. */
    async pass(seconds: number): Promise<void> {
      for (const end = clock.now + 1000 * seconds; clock.now < end; ) {
        clock.now = Math.min(end, clock.now + 5000);
        await server.player('clock').plain('championships/getRankV1');
      }
    },
  };
}

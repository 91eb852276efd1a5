import { localServer } from '../client';
import { World } from './World';

/** Saturday evening, with the player among the last 64. */
export async function evening() {
  const world = new World();
  await world.enter('me', 99);
  await world.jump(22, 21);
  await world.close();
  const clock = { now: new Date(2026, 4, 23, 19, 55).getTime() };
  const server = await localServer({ dataDir: world.folder, now: () => clock.now });
  return { ...server, clock };
}

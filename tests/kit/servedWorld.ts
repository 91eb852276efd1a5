import { services } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { gameServer } from './gameServer';
import { panelWorld } from './panelWorld';

interface ServedWorld extends Omit<NonNullable<Parameters<typeof panelWorld>[0]>, 'server'> {
  /** Changes what the player owns before they come in. */
  own?: (account: Account) => void;
}

/** A player whose requests the game's own server answers. */
export async function servedWorld({ own, ...rest }: ServedWorld = {}) {
  let game!: ReturnType<typeof gameServer>;
  const world = await panelWorld({
    ...rest,
    server() {
      game = gameServer(() => services.wall.now());
      return own ? game.own(own) : game.data;
    },
  });
  world.server.game = game.answer;
  return { ...world, game };
}

import { basename } from 'node:path';
import { vi } from 'vitest';
import { robots } from '#content/modes/robots';
import { packTables } from '#content/pack';
import { serverTables } from '#content/serverTables';
import { assets, director, type Node, services } from '#engine';
import { makeBattle } from '#src/battle/run/makeBattle';
import { settled } from '#src/engine/headless/Headless';
import { bringSpirits } from '#src/features/collection/looks/spirits';
import { plugManagers } from '#src/features/managers';
import { gg } from '#src/framework/gg';
import { openMainScene } from '#src/game';
import { network } from '#src/network/http/send';
import { NetMgr } from '#src/network/socket/NetMgr';
import { gameBundles } from '#src/start/packages/gameBundles';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { platformWorld } from '#tests/platform/fixture';
import { regular } from '#tools/regular';

let isOffline = false;
const fetched = (load: () => Promise<unknown>) => async () => {
  if (isOffline) throw new Error('offline');
  return load();
};
// Prefabs load at once, so that the test's clock doesn't run ahead of them.
const prefabs = Object.fromEntries(Object.entries(loadedPrefabs).map(([file, load]) => [file, fetched(load)]));
const archives = packTables();

/** The whole game without a screen, from the main scene on, with both servers behind it. */
export function bootWorld(world: Parameters<typeof platformWorld>[0] = {}) {
  const { server, console, clock, game } = platformWorld(world);
  Object.assign(server, { save: regular, saveVersion: 1 });
  server.answer('config/getAllConfigV1', serverTables);
  server.answer('config/getRobotConfigV1', { robotConfig: robots });
  server.answer('rune/getConfigV1', { error: 0, runeConfig: [], runeSkillValueConfig: [] });
  server.answer('rune/getV1', { error: 0, userRunes: {} });
  vi.spyOn(NetMgr.prototype, 'connect').mockReturnValue(true);

  isOffline = false;
  /** From now on nothing answers any more. */
  const cutOff = (): void => {
    isOffline = true;
    network.fetch = async () => {
      throw new Error('offline');
    };
  };

  /** Bundles, the table archive and the managers that fail once. */
  const broken = new Set<string>();
  const fails = (name: string): boolean => broken.delete(name);
  const open = gameBundles(prefabs, { base: '', bundles: {} });
  assets.setSource(async (name) => {
    if (fails(name)) throw new Error('offline');
    return open(name, name);
  });
  services.fetchData = async (url) => {
    const name = basename(url, '.bin');
    if (fails('tables')) throw new Error('offline');
    return archives[name]!.slice().buffer;
  };

  /** `bring` puts the features' managers in. */
  function start(bring: () => void | Promise<void> = plugManagers): void {
    const load = async (): Promise<void> => {
      if (fails('managers')) throw new Error('offline');
      await bring();
    };
    openMainScene(undefined, {
      load,
      bringSpirits,
      loadBattles: async () => gg.gameMgr.useBattles(makeBattle),
    });
  }

  async function pass(seconds: number): Promise<void> {
    for (let left = seconds; left > 0; left -= 0.1) {
      await settled();
      clock.advance(100);
      director.step(0.1);
    }
    await settled();
  }
  /** Lets time pass until the panel is open, a minute at the most. */
  async function reach(panel: string): Promise<void> {
    for (let i = 0; i < 600 && !shown().includes(panel); i++) await pass(0.1);
    if (!shown().includes(panel)) throw new Error(`only open: ${shown()}\n${console.slice(-8).join('\n')}`);
  }
  const shown = (): string[] => gg.panelRouter.getShowPanel().map((path) => path.split('/').at(-1)!);
  const node = (name: string): Node => director.scene!.descendant(name)!;
  const tapNode = (target: Node): void => game.tap(target);
  const tap = (name: string): void => tapNode(node(name));
  return { server, console, broken, cutOff, pass, reach, shown, node, tap, tapNode, start };
}

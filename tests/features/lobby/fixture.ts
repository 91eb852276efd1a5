import { MainUI } from '#src/features/lobby/MainUI';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Host } from '#src/platform/host';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

export interface Visit {
  /** Where the game runs; by default a browser. */
  host?: Partial<Host>;
  runs?: number;
  cups?: number;
  /** The game server's record. */
  server?: object;
  /** What the device remembers. */
  stored?: Readonly<Record<string, string>>;
}

const nameOf = (panel: PanelRecord): string =>
  Object.entries(PanelConfigs).find(([, { prefabPath }]) => prefabPath === panel.prefabPath)![0];

/** Opens the lobby. Panels that would open from it are only noted. */
export async function inLobby(visit: Visit = {}, prepare: () => void = () => {}) {
  const { host, runs = 3, cups = 0, server = {}, stored = {} } = visit;
  const world = await panelWorld({
    host,
    save: { ...regular, roundAllNum: runs },
    server: { seasonId: 1, ...server, userCupNum: cups, userMaxCupNum: cups },
  });
  world.server.answer('userInfo/getRedPointDataV1', { error: 0, data: {} });
  world.server.answer('shop/getUnissuedOrderV1', { error: 0 });
  for (const [key, value] of Object.entries(stored)) gg.storage.setItem(key, value);
  prepare();
  const node = await world.open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true });
  const lobby = node.needComponent(MainUI);
  // Until then it ignores touches.
  await world.run(0.6);
  const asked = world.catchOpenings();
  /** Names of the panels that were asked for. */
  const opened = (): string[] => asked.map(({ panel }) => nameOf(panel));
  return { ...world, lobby, node, asked, opened };
}

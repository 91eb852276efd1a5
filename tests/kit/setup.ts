import { beforeEach, onTestFinished, vi } from 'vitest';
import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { forgetSingles } from '#src/framework/single';
import { GameSettingModule } from '#src/framework/storage/GameSetting';
import { network } from '#src/network/http/send';
import { sockets } from '#src/network/socket/transports/sockets';
import { loadAdapter } from '#src/platform/adapters/runtimes';
import { host, setHost } from '#src/platform/host';
import { platform, setPlatform } from '#src/platform/records/current';
import { mpsdk, setMpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { makeJsonCfgMap } from '#src/tables/jsonCfgMap';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';

const tables = Object.values(makeJsonCfgMap()) as { InitDataWith(rows: readonly object[]): void }[];

for (const name of ['tt', 'qq', 'huawei', 'wx', 'android', 'ios'] as const) await loadAdapter(name);

/** Tests share a process. After each one, its fakes go, and the objects listed here are restored for the next. */
beforeEach(() => {
  const sheets = Object.values(makeJsonCfgMap());
  const shared = [
    GameSettingModule,
    console,
    gg,
    network,
    platform,
    serverTables,
    services,
    sockets,
    upper,
    vq_common,
    ...sheets,
  ];
  const members = shared.map((object) => Object.getOwnPropertyDescriptors(object));
  const current = { host, mpsdk, platform };
  onTestFinished(async () => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.unstubAllEnvs();
    // Panels that are still on their way arrive in the game that asked for them.
    await vi.dynamicImportSettled();
    vi.restoreAllMocks();
    shared.forEach((object, i) => {
      for (const name of Reflect.ownKeys(object)) Reflect.deleteProperty(object, name);
      Object.defineProperties(object, members[i]!);
    });
    setHost(current.host);
    setMpsdk(current.mpsdk);
    setPlatform(current.platform);
    forgetSingles();
    for (const table of tables) table.InitDataWith([]);
  });
});

import { gg } from '#src/framework/gg';
import { TzHttp } from '#src/network/queue/TzzHttp';
import { TableMgr, type TableReader } from './TableMgr';

/** Gives the root object its table loader and request queue, once. */
export function buildTables(player: () => TableReader): void {
  Object.assign(gg, { tzHttp: new TzHttp(), tbMgr: new TableMgr(player) });
}

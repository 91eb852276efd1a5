export type * from './rows';
export type { DwActivityConfig } from './ServerTableStore';
export { serverTables } from './ServerTableStore';
export type { ServerTables } from './ServerTables';
export type * from './tower';

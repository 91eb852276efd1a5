/** The tables that the client reads too. */
export interface ServerTables {
  readonly cardConfig: readonly { id: number; quality: number }[];
  readonly expConfig: readonly { id: number; needExp: number }[];
}
export const serverTables: ServerTables = { cardConfig: [], expConfig: [] };

import type { ShopReward } from './accounts/rewards';

/** The tables that the client reads too. */
export interface ServerTables {
  readonly cardConfig: readonly { id: number; quality: number }[];
  readonly expConfig: readonly { id: number; needExp: number }[];
  readonly shopConfig: readonly { goodsId: number; shopType: number; payNum: number; reward: readonly ShopReward[] }[];
}
export const serverTables: ServerTables = { cardConfig: [], expConfig: [], shopConfig: [] };

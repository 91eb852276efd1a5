/** Sort orders of the market. The server counts them from 1. */
export enum MarketSortType {
  StarLow = 0,
  StarLHigh = 1,
  New = 2,
  HotLeast = 3,
}

export const sortNames: Readonly<Record<MarketSortType, string>> = {
  [MarketSortType.StarLow]: '星级最低',
  [MarketSortType.StarLHigh]: '星级最高',
  [MarketSortType.New]: '最新上架',
  [MarketSortType.HotLeast]: '热度最高',
};

export const sortTypes = Object.keys(sortNames).map(Number) as MarketSortType[];

export enum MarketTab {
  /** What is for rent. */
  Borrow = 0,
  /** What can be reserved. */
  Subscribe = 1,
  /** What the player lends. */
  hire = 2,
  /** What the player rents. */
  myHire = 3,
}

const NAME_LENGTH = 8;

export const formartPlayerName = (name: string): string => [...(name || '匿名玩家')].slice(0, NAME_LENGTH).join('');

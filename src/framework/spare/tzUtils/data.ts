import { type RandomSource, services } from '#engine';
import type { AwardItem } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { isSame } from '#src/framework/data/collections';
import { pickIndex } from '#src/framework/data/random';
import { changeRewardType, type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';

const emptyTexts = ['undefined', 'NaN', 'null', 'NULL', '', '%!s(<nil>)'];

/** Whether a value is missing or one of the texts that stand for nothing; 0 isn't empty. */
export function isEmpty(value: unknown): boolean {
  return value === null || value === undefined || emptyTexts.includes(String(value).trim());
}

/** Cuts a list into rows. */
export function toTwoDemList<T>(list: readonly T[], rowLength: number): T[][] {
  const rows: T[][] = [];
  for (let i = 0; i < list.length; i += rowLength) rows.push(list.slice(i, i + rowLength));
  return rows;
}

const SEPARATOR = '-|-';

/** Turns a map into texts that can be saved. */
export function mapToList(map: ReadonlyMap<string | number, unknown>): string[] {
  return Array.from(map, ([key, value]) => `${key}${SEPARATOR}${JSON.stringify(value)}`);
}

export function listToMap<V>(list: readonly string[], numericKeys: true): Map<number, V>;
export function listToMap<V>(list: readonly string[], numericKeys?: false): Map<string, V>;
export function listToMap<V>(list: readonly string[], numericKeys = false): Map<number | string, V> {
  return new Map(
    list.map((entry) => {
      const at = entry.indexOf(SEPARATOR);
      const key = entry.slice(0, at);
      return [numericKeys ? Number(key) : key, JSON.parse(entry.slice(at + SEPARATOR.length))];
    }),
  );
}

export function getArrDataByKey<T extends object>(list: readonly T[], field: keyof T, value: unknown): T | null {
  return list.find((row) => isSame(row[field], value)) ?? null;
}

export function getArrDatasByKey<T extends object>(list: readonly T[], field: keyof T, value: unknown): T[] {
  return list.filter((row) => isSame(row[field], value));
}

export function getArrAllValueByKey<T extends object, K extends keyof T>(list: readonly T[], field: K): T[K][] {
  return list.map((row) => row[field]);
}

export function removeFromArr<T>(list: T[], value: T): void {
  const index = list.indexOf(value);
  if (index >= 0) list.splice(index, 1);
}

/** Returns the index of the smallest number, or of the first of several; 0 for an empty list. */
export function findMinIndex(list: readonly number[]): number {
  return list.reduce((min, value, i) => (value < list[min]! ? i : min), 0);
}

type NumericEnum = Readonly<Record<string, number | string>>;

function enumValues(table: NumericEnum): number[] {
  return Object.values(table).filter((value) => typeof value === 'number');
}

export function getEmueMax(table: NumericEnum): number | null {
  const values = enumValues(table);
  return values.length ? Math.max(...values) : null;
}

export function getEmueMin(table: NumericEnum): number | null {
  const values = enumValues(table);
  return values.length ? Math.min(...values) : null;
}

function groupBy<T, K>(list: readonly T[], keyOf: (row: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const row of list) {
    const group = groups.get(keyOf(row));
    if (group) group.push(row);
    else groups.set(keyOf(row), [row]);
  }
  return groups;
}

export function sortTheSameKey2Arr<T extends { function: unknown }>(list: readonly T[]) {
  const groups = groupBy(list, (row): T['function'] => row.function);
  return Array.from(groups, ([functionId, deviceArr]) => ({ functionId, deviceArr }));
}

export function sortTheSameKey2Arr2<T extends { chapter: unknown }>(list: readonly T[]) {
  const groups = groupBy(list, (row): T['chapter'] => row.chapter);
  return Array.from(groups, ([chapterId, deviceArr]) => ({ chapterId, deviceArr }));
}

export function generaUserId(random: RandomSource = services.random): string {
  return `${Array.from({ length: 20 }, () => pickIndex(10, random)).join('')}-${services.wall.now()}`;
}

/** Converts a reward for the lists of mail and tower; null for emojis and talents, which they don't show. */
export function rewardTypeTurn(reward: ServerReward): AwardItem | null {
  if (reward.rewardType === ERewardTypes.emote || reward.rewardType === ERewardTypes.talent) return null;
  const [item] = changeRewardType([reward]);
  return item ? { type: item.type, cardid: item.cardid, num: item.num } : null;
}

/** The daily rewards of a shop's goods. */
export function createData(goodsId: number): ServerReward[] | undefined {
  return gg.gameMgr.allConfigData?.shopConfig
    .find((goods) => goods.goodsId === goodsId)
    ?.dailyReward.map(toServerReward);
}

import { distance, type RandomSource, services, type Vec2 } from '#engine';
import { getRandomIndexByWeight, shuffle } from './random';

const TEN_THOUSAND = 10000;
/** Units of numbers, by how often the number was divided by ten thousand. */
const company = ['', '万', '亿', '万亿', '亿亿'];

function randomBetween(min: number, max?: number, random: RandomSource = services.random): number {
  return max === undefined ? random() * min : min + random() * (max - min);
}

/** Picks by the weights and answers the picked record's value; null when there is nothing to pick from. */
function getRDFromProbList<T extends object, V extends keyof T>(
  list: readonly T[] | null | undefined,
  valueKey = 'value' as V,
  weightKey = 'prob' as keyof T,
  random: RandomSource = services.random,
): T[V] | null {
  if (!list?.length) {
    console.warn('MathUtils::getRDFromProbList->数组随机错误,数组没有数据');
    return null;
  }
  const weights = list.map((row) => Number(row[weightKey]) || 0);
  const drawn = random() * weights.reduce((sum, weight) => sum + weight, 0);
  let end = 0;
  const picked = list.length === 1 ? list[0] : list.find((_, i) => drawn < (end += weights[i]!));
  return picked ? picked[valueKey] : list[0]![valueKey] || null;
}

export const MathUtils = {
  /** Returns a random number from `min` up to, but not including, `max`; with one argument, from 0 up to that. */
  randomBetween,

  /** Returns a random whole number, never `max`. */
  randomBetween_Int(min: number, max?: number, random?: RandomSource): number {
    return Math.floor(randomBetween(min, max, random));
  },

  randomSort: shuffle,

  GetRandomIndexByWeight: getRandomIndexByWeight,

  /** Returns `count` different elements in random order; the list itself stays as it is. */
  getRDListFromList<T>(list: readonly T[] | null | undefined, count: number, random?: RandomSource): T[] | null {
    return list ? shuffle([...list], random).slice(0, count) : null;
  },

  /** Removes the last element identical to the item. */
  spliceOneItemFromList<T>(list: T[] | null | undefined, item: T): boolean {
    const index = list?.lastIndexOf(item) ?? -1;
    if (index >= 0) list!.splice(index, 1);
    return index >= 0;
  },

  getRDFromProbList,

  /** Picks one of the values in a text like "a:1,b:5", by their weights. */
  getRDFromStr_1(text: string, random?: RandomSource): string | null {
    const list = text.split(',').map((pair) => {
      const [value = '', prob = ''] = pair.split(':');
      return { value, prob: Number(prob) || 0 };
    });
    return getRDFromProbList(list, 'value', 'prob', random);
  },

  getDisFromPointToPoint: distance,

  /** The foot of the perpendicular from `p` onto the line through `a` and `b`. */
  getIntersection(a: Vec2, b: Vec2, p: Vec2): Vec2 {
    if (a.x === b.x) return { x: a.x, y: p.y };
    const slope = (b.y - a.y) / (b.x - a.x);
    const x = (p.x + slope * (p.y - a.y + slope * a.x)) / (1 + slope * slope);
    return { x, y: a.y + slope * (x - a.x) };
  },

  /** Zero on the line through `a` and `b`; the sign tells the side. */
  isOnline(a: Vec2, b: Vec2, p: Vec2): number {
    return (a.y - b.y) * p.x + (b.x - a.x) * p.y + a.x * b.y - b.x * a.y;
  },

  /** How often `getSize` has divided its last number by ten thousand. */
  comp: 0,

  /** Divides a number by ten thousand until it is below that; `comp` then says how often. */
  getSize(value: number): number {
    let size = value;
    MathUtils.comp = 0;
    while (size >= TEN_THOUSAND && MathUtils.comp < company.length - 1) {
      size /= TEN_THOUSAND;
      MathUtils.comp++;
    }
    return size;
  },

  /** Returns a short text such as "1.23亿"; numbers up to ten thousand are written whole. */
  changeCompanyNumber(value: number | null | undefined): string {
    if (!value) return '0';
    if (value <= TEN_THOUSAND) return String(Math.floor(value));
    const size = MathUtils.getSize(value).toFixed(2);
    return size + company[MathUtils.comp];
  },

  /** Returns a random UUID, version 4. The browser's own function for that needs a secure page. */
  generateUUID(): string {
    const bytes = crypto.getRandomValues(new Uint8Array(16));
    bytes[6] = (bytes[6]! & 0x0f) | 0x40;
    bytes[8] = (bytes[8]! & 0x3f) | 0x80;
    const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
    return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
  },
};

import type { playerMgr } from '#src/battle/core/side/playerMgr';
import { ActionPlant } from '#src/enums/ActionPlant';

const { apple, bale, ganzhe, taozi } = ActionPlant;

/** What a lesson is about. Its level counts from 0. */
interface Lesson {
  /** Places of the row whose units stay where they are. */
  fixed: readonly number[];
  /** The plant that has to be bought. */
  wanted: ActionPlant;
  /** The plant that the goal is about. */
  hero: ActionPlant;
}

const lessons: readonly Lesson[] = [
  { fixed: [0, 3, 4], wanted: ganzhe, hero: ganzhe },
  { fixed: [0], wanted: apple, hero: taozi },
  { fixed: [0, 1, 2, 3], wanted: apple, hero: bale },
];

const nothing: Lesson = { fixed: [], wanted: apple, hero: taozi };
export const lessonOf = (level: number): Lesson => lessons[level] ?? nothing;

/** What helps the player on. Places count from 0. */
export interface Advice {
  /** Why a card is worth buying, by its place in the shop. */
  cards: ReadonlyMap<number, string>;
  /** Places of the row whose units can be merged. */
  merge: readonly number[];
  /** An arrow points at this place of the row; -1 for none. */
  arrow: number;
  /** Whether to refresh the shop, as it has nothing that helps. */
  refresh: boolean;
}

export function adviceFor(level: number, { buyedPlants: row, shopPlants }: playerMgr): Advice {
  const { wanted } = lessonOf(level);
  const offers = [...shopPlants.keys()].filter((place) => shopPlants[place]!.plantData?.action === wanted);
  const marked = (text: string): Advice['cards'] => new Map(offers.map((place) => [place, text]));
  const own = [...row.keys()].filter((place) => row[place]?.plantType === wanted);
  const none: Advice = { cards: new Map(), merge: [], arrow: -1, refresh: false };
  if (level === 0) {
    const free = row.flatMap((unit, place) => (unit ? [] : place));
    if (own.length === 0) return { ...none, cards: marked('任务精灵') };
    if (own.length === 1 && free.length === 1)
      return { ...none, cards: marked('买到空位'), arrow: offers.length > 0 ? free[0]! : -1 };
    const canMerge = own.length === 2 && own.every((place) => !row[place]!.isSuperPlant());
    return canMerge ? { ...none, merge: own } : none;
  }
  if (own.length === 0 && offers.length === 0) return { ...none, refresh: true };
  return level === 1 ? { ...none, cards: marked('桃太郎爱它') } : none;
}

/** Returns true if there is no sunshine left, and no unit that could still do something. */
export function isStuck(level: number, { buyedPlants: row }: playerMgr, sunshine: number): boolean {
  const alive = row.filter((unit) => unit && !unit.isDie);
  const hasApple = alive.some((unit) => unit!.plantType === apple);
  return sunshine <= 0 && (!hasApple || alive.length <= lessonOf(level).fixed.length);
}

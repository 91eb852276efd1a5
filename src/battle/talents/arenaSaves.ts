import type { FoodRecord } from '#src/battle/foods/Food';
import { battleTalentID } from '#src/enums/talents';
import type { ArenaTalent } from './arena/ArenaTalent';
import type { TalentRecord } from './matchTalents';

/** What an arena talent has counted: a number, or for whom it works and how far it is. */
type Param = number | { plant: number; costSunshine: number; addShield: number } | null;

/** An arena talent as it travels between client and server. Rounds count from 0. */
export interface ArenaTalentSave {
  id: number;
  /** The round in which it was picked. */
  round: number;
  lv: number;
  param: Param;
  /** True once it has worked. */
  luncher: boolean;
  // What the server adds: the last fight, and what the rival has stolen for a round
  lastBattleResult?: number;
  killNum?: number;
  stealSum?: number | null;
  rivalRound?: number;
}

const { ddys, gjcs, gjxz, qgqs, sfby, ygss, yghj } = battleTalentID;
const COUNTING: readonly number[] = [ddys, gjcs, gjxz];
const PAYING_LATER: readonly number[] = [ddys, sfby, ygss, qgqs];

const factsOf = ({ id, killNum, lastBattleResult, param }: ArenaTalentSave): number[] => {
  if (id === sfby) return lastBattleResult === undefined ? [] : [lastBattleResult];
  if (id === ygss) return [killNum ?? 0];
  return param && typeof param === 'object' ? [param.plant, param.costSunshine, param.addShield] : [];
};

/** Returns the stored talent; null for none, and for an id that no talent has. */
export function arenaTalent(save: ArenaTalentSave | null): TalentRecord | null {
  const name = save && save.id > 0 ? (battleTalentID[save.id] as TalentRecord['name'] | undefined) : undefined;
  if (!save || !name) return null;
  const count = typeof save.param === 'number' ? save.param : 0;
  return { name, level: save.lv, round: save.round, uses: Number(save.luncher), count, facts: factsOf(save) };
}

export function arenaSaveOf({ id, state: { count, facts, level, round, uses } }: ArenaTalent): ArenaTalentSave {
  const [plant = 0, costSunshine = 0, addShield = 0] = facts;
  const param = id === yghj ? { plant, costSunshine, addShield } : COUNTING.includes(id) ? count : null;
  return { id, round, lv: level, param, luncher: uses > 0 };
}

/** Returns true if the talent has worked or missed its moment: then another one may be picked in this round. */
export const isTalentOver = ({ id, luncher, round }: ArenaTalentSave, now: number): boolean =>
  luncher || now > round + (PAYING_LATER.includes(id) ? 1 : 0);

/** Returns what the rival's talent takes at the beginning of this round. */
export const stolenSunshine = ({ rivalRound, stealSum }: ArenaTalentSave, now: number): number =>
  rivalRound === now ? (stealSum ?? 0) : 0;

const CANS = /^guantou_(lvToSuperFood|jcyj|pirate|rose|lianzi|dragon|spider|yhms|yghj|lhlj)$/;

/** Returns the cans, without those of the talent once its round is over. */
export const withoutOldCans = <Can extends FoodRecord>(
  cans: readonly (Can | null)[],
  { round }: ArenaTalentSave,
  now: number,
): (Can | null)[] => cans.filter((can) => !can || now <= round || !CANS.test(can.name));

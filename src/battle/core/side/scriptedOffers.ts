import { ActionPlant } from '#src/enums/ActionPlant';
import { type GAMEMODE, isAdventure } from '#src/enums/run';
import type { Customer } from '../ShopWorld';

const { apple, bale, blueberry, ganzhe, hg, mht, pear, pitaya, pugongying, rsg, taozi, xiaonangua, xrq } = ActionPlant;

/** The round, from 0, in which the shop offers a plant on trial for sure. */
export const timeCardRefreshRound: { readonly [unitId: number]: number } = { [pitaya]: 4, [bale]: 3, [pear]: 4 };

/** Below this number of trophies, the shop offers players some of their plants for sure. */
const ADVANCED_CUP = 900;

export interface ScriptFacts {
  mode: GAMEMODE;
  round: number;
  /** True if the player has asked for this refresh. */
  isManual: boolean;
  customer: Customer;
  isOwned(unitId: number): boolean;
  isTimeCard(unitId: number): boolean;
}

export interface Script {
  /** The plants, in the order of the places that get a new one. */
  offers: ActionPlant[];
  /** True in the first tutorial: the shop has nothing else then. */
  isLesson: boolean;
  hasTrial: boolean;
}

/** What the shop offers whatever the pool says: in the first tutorial, to newcomers, and on trial. */
export function scriptedOffers(facts: ScriptFacts): Script {
  const { customer, isManual, mode, round } = facts;
  const step = customer.getGuideStep();
  if (step !== null) return { offers: lesson(step, isManual), isLesson: true, hasTrial: false };
  const runs = customer.getAllRoundNum();
  const offers = isAdventure(mode) && !isManual ? newcomerOffers(facts, runs) : [];
  const hasTrial = [bale, pitaya].some(
    (unitId) => offers.includes(unitId) && round === timeCardRefreshRound[unitId] && facts.isTimeCard(unitId),
  );
  if (runs === 2 && round >= 2) offers.push(ganzhe);
  return { offers, isLesson: false, hasTrial };
}

function lesson(step: number, isManual: boolean): ActionPlant[] {
  if (step <= 10) return [apple, blueberry, blueberry];
  if (step >= 14 && step <= 23) return isManual ? [blueberry, pugongying, apple] : [rsg, blueberry, pugongying];
  if (step === 24 || step === 25) return [ganzhe, xiaonangua, ganzhe];
  return [xrq, xiaonangua, hg];
}

function newcomerOffers({ customer, isOwned, isTimeCard, round }: ScriptFacts, runs: number): ActionPlant[] {
  if (runs === 0) return round === 2 ? [ganzhe, blueberry, apple] : [];
  const offers: ActionPlant[] = [];
  if (runs === 1 && round === 0)
    offers.push(...(isOwned(apple) || isTimeCard(apple) ? [apple, blueberry, xiaonangua] : [apple, apple, xrq]));
  if (runs === 1 && round === 1) offers.push(apple, xiaonangua, blueberry);

  const isNeeded = (unitId: number): boolean => isOwned(unitId) && customer.getCup() < ADVANCED_CUP;
  const isOnTrial = (unitId: number): boolean => isTimeCard(unitId) && round === timeCardRefreshRound[unitId];
  const boost = customer.getBuyGuoRefreshOffRound(taozi);
  if (round === 2 && (isTimeCard(taozi) || isNeeded(taozi) || (boost >= 0 && boost <= 2))) offers.push(taozi);
  if (isOnTrial(pear) || (round === 6 && isNeeded(pear))) offers.push(pear);
  if ((runs === 2 || runs === 3) && round === 4 && isOwned(mht)) offers.push(mht);
  if (isOnTrial(bale)) offers.push(bale);
  if (isOnTrial(pitaya) || (round === 8 && isNeeded(pitaya))) offers.push(pitaya);
  return offers;
}

import { ENewPlayerExperienceCardId, ENewPlayerExperienceCardType } from '#src/enums/rewards';
import type { ServerReward } from './rewards';

const { card1, card2, card3 } = ENewPlayerExperienceCardType;

/** A plant that newcomers may use for some runs. */
export interface Guest {
  plant: number;
  runs: number;
}

const guests: Readonly<Record<number, Guest>> = {
  [card1]: { plant: ENewPlayerExperienceCardId.card1, runs: 2 },
  [card2]: { plant: ENewPlayerExperienceCardId.card2, runs: 1 },
  [card3]: { plant: ENewPlayerExperienceCardId.card3, runs: 1 },
};

/** Returns the plant that a reward lends; undefined for a reward that the player keeps. */
export const guestOf = ({ detailRewardType }: ServerReward): Guest | undefined => guests[detailRewardType];

import { tournamentMail, tournamentRewards } from '#content/modes/tournament';
import { rewardOfPlace } from '#content/rewards/ranks';
import type { ServerReward } from '#src/framework/data/rewards';
import { sendLetter } from '../accounts/mailbox';
import type { Call } from '../requests/Call';
import type { Prize } from './Week';

/** The rewards for a final place, which counts from 1; 0 stands for taking part. */
export const rewardOf = (place: number): readonly ServerReward[] => rewardOfPlace(tournamentRewards, place);

export const sendPrize = (call: Call, { place }: Prize, end: number): void =>
  sendLetter(call, tournamentMail(end, place, rewardOf(place)));

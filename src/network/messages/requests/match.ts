import type { Lineup } from '#src/battle/units/records';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { list, number, object, optional, string } from '../fields';
import type { Area } from './Area';

/** Opponents for runs. */
export const match = {
  /** Without a lineup, or refused with the `groupId` of a school, the client picks a robot. */
  'match/getMatchingUserV2': {
    body: { rounds: number, numberOfGames: number },
    reply: {
      /** The number of his game, in five digits, and his id. */
      userId: optional(string),
      avatar: optional(string),
      nick: optional(string),
      cupNum: optional(number),
      roundsIndex: optional(number),
      /** As he left it at the end of this round. */
      userSectionData: optional(list<Lineup[number]>()),
      otherData: optional(object<RoundBonuses>()),
    },
  },
  'match/removeUserScore': {},
} satisfies Area<'match'>;

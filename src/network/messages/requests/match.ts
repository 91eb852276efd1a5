import type { Lineup } from '#src/battle/units/records';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { list, number, object, optional, string } from '../fields';
import type { Area } from './Area';

/** Opponents for runs. */
export const match = {
  /**
   * When the reply has no lineup or refuses, the client picks a robot: of the school that a refusal names in `groupId`.
   */
  'match/getMatchingUserV2': {
    body: { rounds: number, numberOfGames: number },
    reply: {
      /** The opponent: five digits for the number of the game, then the id. */
      userId: optional(string),
      avatar: optional(string),
      nick: optional(string),
      cupNum: optional(number),
      roundsIndex: optional(number),
      /** The opponent's row as it stood at the end of this round. */
      userSectionData: optional(list<Lineup[number]>()),
      otherData: optional(object<RoundBonuses>()),
    },
  },
  'match/removeUserScore': {},
} satisfies Area<'match'>;

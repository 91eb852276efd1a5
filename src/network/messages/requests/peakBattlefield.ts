import { boolean, list, number, optional, orEmpty } from '../fields';
import type { MatchFight } from '../matches';
import type { GivenRow, SentRow } from '../rooms';
import type { Area } from './Area';

export interface TrialEntry {
  name: string;
  /** URL of the player's picture. */
  avatar: string;
  lineup: GivenRow;
  self: boolean;
}

const ownRow = optional(list<GivenRow[number]>());

/** The tournament's trial and its preliminary. `TrialCode` has their refusals. */
export const peakBattlefield = {
  /** The row of a trial that has reached its aim, and the damage dealt in it. It may be sent again: the last one counts. */
  'peakBattlefield/syncPreliminaryLineupV1': { body: { lineup: list<SentRow[number]>(), damage: number } },
  /** The player's row for the preliminary; nothing without one. */
  'peakBattlefield/getPreliminaryLineupV1': { reply: { lineup: ownRow } },
  /** The player's fights in this week's preliminary; `state` says whether there are any. */
  'peakBattlefield/getPreliminaryResultV1': { reply: { state: orEmpty(boolean), data: orEmpty(list<MatchFight>()) } },
  'peakBattlefield/getAllPreliminaryLineupV1': { reply: { userDataList: orEmpty(list<TrialEntry>()) } },
} satisfies Area<'peakBattlefield'>;

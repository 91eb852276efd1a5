/** All that a kind of talent needs, in one place. */
export type { BattleEvent } from '#src/battle/core/events';
export type { Draw } from '#src/battle/core/side/refreshing';
export * from '#src/battle/units/kit';
export type { RoundRow } from '#src/tables/rows/index';
export type { TalentPlan } from './MatchTalent';

import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { recordFight } from '#src/battle/core/record/computeFight';
import { outcomeOf } from '#src/battle/core/record/FightRecord';
import type { OwnCards } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { giveBonuses } from '#src/battle/run/bonuses';
import type { Lineup } from '#src/battle/units/records';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import type { EndlessRobot, SkippedFight } from '#src/network/messages/requests/pve';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { OwnedRune } from '#src/tables/rows/runes';
import { tables } from './tables';

export interface SkipOrder {
  row: Lineup;
  /** The levels of all the player's plants, by plant id: plants that aren't in the row may join during a fight. */
  levels: ReadonlyMap<number, number>;
  runes: readonly OwnedRune[];
  bonuses: RoundBonuses;
  /** The opponents of the floors to come, at least one. */
  opponents: readonly EndlessRobot[];
  openId: string;
}

/** Fights floor after floor with the same row until one isn't won or none is left. Returns only the last fight. */
export function fightOut({ row, levels, runes, bonuses, opponents, openId }: SkipOrder): SkippedFight {
  const cards: Partial<OwnCards> = {
    level: (id) => levels.get(id) ?? 0,
    runes: (id) => runes.filter(({ wornPlantId }) => wornPlantId === id),
    rune: (number) => runes.find(({ incrementId }) => incrementId === number) ?? null,
  };
  const world = plainWorld({ tables, kinds }, { cards });
  for (const [i, opponent] of opponents.entries()) {
    const battle = new Battle(world, { mode: GAMEMODE.forever });
    battle.setRow(row, true);
    battle.setRow(opponent.userSectionData, false);
    // Ghosts that join during the fight get these, too.
    giveBonuses(battle.left, bonuses);
    giveBonuses(battle.right, opponent.otherData ?? {});
    const record = recordFight(new Fight(battle));
    const { avatar, nick, roundsIndex } = opponent;
    if (outcomeOf(record).type !== RoundResult.won || i === opponents.length - 1)
      return { ...record, leftPlayer: openId, roundsIndex, avatar, nick };
  }
  throw new Error('there is no floor to fight for');
}

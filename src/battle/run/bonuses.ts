import type { playerMgr } from '#src/battle/core/side/playerMgr';
import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { ghostGivers } from '#src/enums/ghostGivers';
import type { RoundBonuses } from '#src/player/record/RunSave';

export const bonusesOf = ({ shopGhostAddDataMap: given }: playerMgr): RoundBonuses =>
  Object.fromEntries(ghostGivers.map(({ gives, id, name }) => [name, given[id]?.[gives] ?? 0]));

/** Gives the side what it lacks of these bonuses: units in its row may have brought a part of them. */
export function giveBonuses(side: playerMgr, bonuses: RoundBonuses): void {
  const held = bonusesOf(side);
  for (const { gives, id, name } of ghostGivers) {
    const more = (bonuses[name] ?? 0) - held[name]!;
    if (more > 0) side.addShopGhostAddData(gives === 'hp' ? more : 0, gives === 'att' ? more : 0, id);
  }
}

/** The known bonuses, or what the units of the row say of them if that is more. */
export function bonusesIn(row: readonly (GivenServerUnit | null)[], known: RoundBonuses): RoundBonuses {
  const given = (id: ActionPlant): number => row.find((unit) => unit?.id === id)?.countOneGame ?? 0;
  return Object.fromEntries(ghostGivers.map(({ id, name }) => [name, Math.max(known[name] ?? 0, given(id))]));
}

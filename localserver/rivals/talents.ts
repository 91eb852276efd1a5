import type { TalentName } from '#src/battle/talents/matchTalents';
import type { Plant } from '#src/battle/units/Plant';
import type { Shopper } from './Shopper';

const strength = (unit: Plant): number => unit.getHp() + unit.getAtt();

/** Used before the shop is. Copies of the opponent's plants would only disturb a plain player's plan. */
const first: readonly TalentName[] = ['guanTouDaShi'];
/** Once the row stands: for the strongest unit that isn't super yet. */
const last: readonly TalentName[] = ['jinSeChuanShuo'];
/** The row is worth it from this round on. */
const LATE = 5;

/** A plain player uses his talent whenever he can. */
export function useBefore({ battle }: Shopper): void {
  const { left } = battle;
  if (left.talent && first.includes(left.talent.state.name)) left.useTalent();
}

export function useAfter(shopper: Shopper): void {
  const { battle, round } = shopper;
  const { talent } = battle.left;
  if (!talent || !last.includes(talent.state.name) || round < LATE) return;
  const [unit] = battle
    .getAlivePlants()
    .filter((each) => !each.isSuperPlant())
    .sort((a, b) => strength(b) - strength(a));
  if (unit) battle.left.useTalent(unit);
  shopper.settle();
}

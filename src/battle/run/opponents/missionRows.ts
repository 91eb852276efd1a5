import type { Lineup } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import { bossLineup } from './bossLineup';

/*
 * The rows of a mission's fight. The server decides it with the same ones that the player sees.
 */

export const missionTeam = (plants: readonly number[], levelOf: (id: number) => number): Lineup =>
  plants.flatMap((id) => {
    const name = plantNameOf(id);
    return name ? { name, eatNum: 0, eatLSJNum: 0, cultivateLV: levelOf(id), isHaveGuoKe: false } : [];
  });

/** `hp` holds the guard's attack and health, joined by "|". */
export function missionGuard({ bossshow, hp: strength }: { bossshow: number; hp: string }): Lineup {
  const name = plantNameOf(bossshow);
  const [att = 0, hp = 0] = strength.split('|').map(Number);
  return name ? bossLineup(name, { eatNum: 1, cultivateLV: 1, baseData: { att, hp } }) : [];
}

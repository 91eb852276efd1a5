/**
 * How many of 100 fights somebody with a talent wins against somebody without one, at each of its levels, or early, in the
 * middle and late in a ranked room: `npx tsx tools/balance/talents.ts 100 jdfy lhjs`, without names for all. Every pair
 * fights twice, each with the talent once, so 50 is what a talent is worth that does nothing.
 */
import { arenaTalents, roomTalents, type TalentName } from '#src/battle/talents/matchTalents';
import { arena, rooms, share } from './trials';

const [pairs = '100', ...asked] = process.argv.slice(2);
const all = Object.keys({ ...roomTalents, ...arenaTalents }) as TalentName[];
for (const name of asked.length > 0 ? (asked as TalentName[]) : all) {
  const shares =
    name in roomTalents
      ? rooms.map((trial) => share(trial, name, 1, Number(pairs)))
      : [1, 2, 3].map((level) => share(arena, name, level, Number(pairs)));
  console.log(name.padEnd(20), shares.join('  '));
}

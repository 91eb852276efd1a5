/**
 * How many of 100 fights a player with a talent wins against one without: in the arena at each level of the talent, in
 * ranked rooms early, in the middle and late. `npx tsx tools/balance/talents.ts 100 jdfy lhjs` has 100 pairs of players
 * try these two talents; without names it tries all. Both players of a pair have the talent once, so a talent that does
 * nothing gets 50.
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

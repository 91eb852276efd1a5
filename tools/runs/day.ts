/**
 * Lives a day of a server with 50 players, loses replies, and kills it 50 times: `npx tsx tools/runs/day.ts 50 50 1`, the
 * last being the seed. Says where a record doesn't follow from what its player was given and has spent.
 */
import { liveDay } from './day/liveDay';

const [players = 50, kills = 50, seed = 1] = process.argv.slice(2).map(Number);
const { faults, ...counts } = await liveDay({ players, kills, seed, hours: 24, lost: 3 });
console.log(counts);
console.log(faults.length > 0 ? faults.join('\n') : 'Every record follows from what its player was told.');
process.exit(faults.length > 0 ? 1 : 0);

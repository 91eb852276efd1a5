/**
 * What the skills of plants are worth: runs that begin with a super unit of the kind, with its skill and without it.
 * `npx tsx tools/runs/worth.ts 100 3 nut,lotus` plays 100 of each with cards of level 3.
 */
import { skills } from '#content/battle/skills/index';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { RobotAdventure } from '#localserver/rivals/RobotAdventure';
import { kinds } from '#src/battle/plants/kinds';
import type { Kinds } from '#src/battle/units/kinds';
import { PlainPlant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';

const [runs = '40', level = '3', names = Object.keys(skills).join()] = process.argv.slice(2);
const ROUNDS = 8;

/** The share of rounds won, in percent. */
function share(name: PlantName, plants: Kinds): number {
  const player = { cards: allCards(Number(level)), finished: 9 };
  let won = 0;
  for (let seed = 1; seed <= Number(runs); seed++) {
    const run = new RobotAdventure(player, seed, plants);
    run.battle.left.buyedPlants[0] = run.battle.createUnit({ name, eatNum: 3 }, true);
    for (let round = 0; round < ROUNDS; round++) {
      playRound(run);
      if (run.fight() === RoundResult.won) won++;
    }
    run.battle.destroy();
  }
  return Math.round((100 * won) / Number(runs) / ROUNDS);
}

console.log('without  with  added');
for (const name of names.split(',') as PlantName[]) {
  const id = ActionPlant[name];
  const plain = share(name, { get: (other) => (other === id ? PlainPlant : kinds.get(other)) });
  const own = share(name, kinds);
  console.log(`${String(plain).padStart(7)} ${String(own).padStart(5)} ${String(own - plain).padStart(6)}  ${name}`);
}

import { type RandomSource, seededRandom } from '#engine';
import { Field, type Upgrade } from '#src/features/minigames/shooter/Field';

/** How often a mini-game is won: `npx tsx tools/balance/minigames.ts [games]`. */
const GAMES = Number(process.argv[2] ?? 1000);

type Player = (random: RandomSource) => boolean;

const pick = <T>(list: readonly T[], random: RandomSource): T => list[Math.floor(random() * list.length)]!;

const shooter =
  (choose: (field: Field, random: RandomSource) => Upgrade): Player =>
  (random) => {
    const field = new Field(random);
    while (field.state === 'running' || field.state === 'choosing') {
      field.advance(1 / 60);
      if (field.state === 'choosing') field.choose(choose(field, random));
    }
    return field.state === 'won';
  };

const upgrades: readonly Upgrade[] = ['attack', 'whirlwind', 'penetrate'];

const players: Record<string, Player> = {
  'shooter, at random': shooter((_, random) => pick(upgrades, random)),
  // Four hits kill with 3, three with 4, two with 5.
  'shooter, thinks a little': shooter(({ player }) => (player.attack < 5 ? 'attack' : 'whirlwind')),
  'shooter, always piercing': shooter(() => 'penetrate'),
};

for (const [name, play] of Object.entries(players)) {
  const random = seededRandom(1);
  let won = 0;
  for (let game = 0; game < GAMES; game++) if (play(random)) won++;
  console.log(`${name.padEnd(28)}${((100 * won) / GAMES).toFixed(0)} %`);
}

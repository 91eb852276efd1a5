import { sheets } from '#content/sheets';
import { type RandomSource, seededRandom } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { CardRun } from '#src/features/minigames/cardRun/CardRun';
import { type Card, cardOf } from '#src/features/minigames/cards/Card';
import { Duel, isAlive } from '#src/features/minigames/duel/Duel';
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

const rows = sheets.Card_card;

const duel =
  (choose: (duel: Duel, living: readonly number[], random: RandomSource) => number): Player =>
  (random) => {
    const game = new Duel(rows, random);
    while (game.state === 'playing') {
      const living = game.own.flatMap((card, place) => (isAlive(card) ? [place] : []));
      game.play(choose(game, living, random));
    }
    return game.state === 'won';
  };

/** By how many blows `card` outlives `other`; below 0 when it falls first. */
const margin = (card: Card, other: Card): number => Math.ceil(card.hp / other.att) - Math.ceil(other.hp / card.att);

/** Picks the card that beats the opponent's by most, or the strongest one when the player has to begin. */
const answer = ({ laid, others, own }: Duel, living: readonly number[]): number => {
  const worth = (place: number): number =>
    laid === null ? own[place]!.hp * own[place]!.att : margin(own[place]!, others[laid]!);
  return [...living].sort((a, b) => worth(b) - worth(a))[0]!;
};

const cardRun =
  (
    attack: (run: CardRun, random: RandomSource) => number,
    eat: (run: CardRun, random: RandomSource) => number,
  ): Player =>
  (random) => {
    const run = new CardRun(cardOf(rows.find(({ cardID }) => cardID === ActionPlant.taozi)!), rows, random);
    while (run.state === 'attacking' || run.state === 'eating') {
      if (run.state === 'eating') run.eat(eat(run, random));
      else run.attack(attack(run, random));
    }
    return run.state === 'won';
  };

const either = (_: unknown, random: RandomSource): number => Math.floor(random() * 2);

/** The health that is left of the player's card after a fight against the one on this side. */
const left = ({ pair, self }: CardRun, side: number): number =>
  self.hp - Math.ceil(pair[side]!.hp / self.att) * pair[side]!.att;

const upgrades: readonly Upgrade[] = ['attack', 'whirlwind', 'penetrate'];

const players: Record<string, Player> = {
  'duel, at random': duel((_, living, random) => pick(living, random)),
  'duel, thinks a little': duel(answer),
  'card run, at random': cardRun(either, either),
  'card run, thinks a little': cardRun(
    (run) => (left(run, 0) >= left(run, 1) ? 0 : 1),
    ({ foods }) => (foods[0]!.hp + 3 * foods[0]!.att >= foods[1]!.hp + 3 * foods[1]!.att ? 0 : 1),
  ),
  'shooter, at random': shooter((_, random) => pick(upgrades, random)),
  // An attack of 3 kills with four hits, 4 with three, 5 with two.
  'shooter, thinks a little': shooter(({ player }) => (player.attack < 5 ? 'attack' : 'whirlwind')),
  'shooter, always piercing': shooter(() => 'penetrate'),
};

for (const [name, play] of Object.entries(players)) {
  const random = seededRandom(1);
  let won = 0;
  for (let game = 0; game < GAMES; game++) if (play(random)) won++;
  console.log(`${name.padEnd(28)}${((100 * won) / GAMES).toFixed(0)} %`);
}

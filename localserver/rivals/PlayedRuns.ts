import type { Fights } from '../fights/Fights';
import type { Contender } from './contenders';
import type { Stand } from './RobotAdventure';

/** The most runs that are kept. There are 60 for each card level, and most players have cards of the first levels. */
const MOST_RUNS = 500;

const nameOf = ({ level, rival }: Contender): string => `${rival}/${level}`;

/**
 * Adventures of rivals, whose rows players meet. Each is played when somebody is about to need it, and kept until there are too
 * many or the server stops; it is the same one the next time.
 */
export class PlayedRuns {
  private readonly _runs = new Map<string, readonly Stand[] | null>();

  constructor(private readonly _fights: Fights) {}

  /** Null as long as the rival's run hasn't been played. */
  find(contender: Contender): Stand | null {
    return this._runs.get(nameOf(contender))?.[contender.round - 1] ?? null;
  }

  async prepare(contender: Contender): Promise<void> {
    const { level, rival } = contender;
    const name = nameOf(contender);
    if (this._runs.has(name)) return;
    this._runs.set(name, null);
    const run = await this._fights.ask('adventure', { level, rival });
    this._runs.delete(name);
    if (!run) return;
    this._runs.set(name, run);
    if (this._runs.size > MOST_RUNS) this._runs.delete(this._runs.keys().next().value!);
  }
}

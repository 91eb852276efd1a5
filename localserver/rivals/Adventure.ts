import { OWN_ROBOTS } from '#src/battle/run/opponents/fitting';
import { RoundResult } from '#src/enums/RoundResult';
import { type Contender, contenderFor } from './contenders';
import { playRun } from './playRun';
import { type Player, RobotAdventure, type Stand } from './RobotAdventure';

/** Trophies that an ordinary player wins in a run. */
const PER_RUN = 12.5;
/** With cards that are better by a level, people have so many more. */
const PER_LEVEL = 1150;
/** Of those who have none yet. */
const FIRST_LEVEL = 1.4;

/** As many as players with these cards have, or with so many runs. */
function trophiesFor({ cards, finished }: Player): number {
  const average = [...cards.values()].reduce((sum, level) => sum + level, 0) / cards.size;
  return Math.max(finished * PER_RUN, (average - FIRST_LEVEL) * PER_LEVEL);
}

const runs = new Map<string, Stand[]>();

function standOf({ level, rival, round }: Contender): Stand {
  const name = `${rival}/${level}`;
  const run = runs.get(name) ?? playRun({ rival, level });
  runs.set(name, run);
  return run[round - 1]!;
}

function levelOf({ row }: Stand): number {
  const units = row.filter((unit) => unit !== null);
  return units.reduce((sum, { cultivateLV = 1 }) => sum + cultivateLV, 0) / Math.max(1, units.length);
}

/** The same against those whom the game server finds. */
export class Adventure extends RobotAdventure {
  /** Whom he has met, round by round; null for a robot. */
  readonly met: (Contender | null)[] = [];
  /** Average of the row before, as the server has been told. */
  private _level = 1;

  protected override opponent(): Stand {
    const { finished, mode, trophies = trophiesFor(this.player) } = this.player;
    const isAmongRobots = finished < OWN_ROBOTS || mode !== undefined;
    const contender = isAmongRobots ? null : contenderFor({ ...this._form, trophies }, this.random);
    this.met.push(contender);
    this._level = levelOf(this.stand);
    return contender ? standOf(contender) : super.opponent();
  }

  private get _form() {
    const count = (result: RoundResult): number => this.results.filter((one) => one === result).length;
    return { wins: this.wins, losses: count(RoundResult.lost), draws: count(RoundResult.drawn), level: this._level };
  }
}

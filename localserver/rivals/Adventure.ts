import { RoundResult } from '#src/enums/RoundResult';
import { OWN_ROBOTS } from '#src/enums/run';
import { type Contender, contenderFor } from './contenders';
import { playRun } from './playRun';
import { RobotAdventure, type Stand } from './RobotAdventure';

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

/** An adventure run against the opponents that the game server finds. */
export class Adventure extends RobotAdventure {
  /** The rivals that were met, round by round; null for a robot. */
  readonly met: (Contender | null)[] = [];
  /** Average card level of the row in the last fight, which the server knows from the client's report. */
  private _level = 1;

  protected override opponent(): Stand {
    const { finished, mode, rung = 0 } = this.player;
    const isAmongRobots = finished < OWN_ROBOTS || mode !== undefined;
    const contender = isAmongRobots ? null : contenderFor({ ...this._form, rung }, this.random);
    this.met.push(contender);
    this._level = levelOf(this.stand);
    return contender ? standOf(contender) : super.opponent();
  }

  private get _form() {
    const { lost, drawn } = RoundResult;
    return { wins: this.wins, losses: this.count(lost), draws: this.count(drawn), level: this._level };
  }
}

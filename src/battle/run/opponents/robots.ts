import { type RandomSource, services } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import type { UnitRecord } from '#src/battle/units/records';
import { TEAMTYPE } from '#src/enums/team';
import { pickIndex, randomList, randomNum } from '#src/framework/data/random';
import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import { robot_Config } from '#src/player/robots/robot_Config';
import { Training_Config } from '#src/tables/configs';
import type { AverageLevel, RobotRow } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { topic } from '../topic';
import { type Difficulty, suitable } from './fitting';
import type { OpponentLineup } from './Opponent';
import { robotLineup, robotUnits } from './robotLineup';

/** A round without table rows, and without any before it, uses those of the next multiple of this number. */
const SHARED_ROUNDS = 5;
const HEADS = 33;

/** The opponent when no robot is found: better than an empty row. */
const fallback = (): OpponentLineup => {
  const unit = (name: UnitRecord['name']): UnitRecord => ({ name, eatNum: 5, cultivateLV: 3 });
  return { data: [...Array.from({ length: 5 }, () => unit('shirenhua')), unit('baihe')], info: null };
};

/** Lineups that stand in for real players. */
export const robots = topic({
  /**
   * Chooses an opponent that fits how the player has done lately. `match` is the number of the player's run, 0 for all
   * later ones; `school` asks for a themed lineup.
   */
  getRobotFormRobot(
    wins: number,
    losses: number,
    difficulty: Difficulty = 'nomal',
    match = 0,
    school: TEAMTYPE = TEAMTYPE.NONE,
  ): OpponentLineup {
    const round = this.getRound();
    const rows = rowsOf(round + 1, match);
    const candidates =
      rows.length > 0
        ? suitable(rows, { round, wins, losses, difficulty, school, runs: gg.userMgr.getAllRoundNum() })
        : substitutes(round + 1, match);
    const luck = this._matchLuck();
    const row = randomList(candidates, luck);
    return row ? this._fixRobotData(row, luck) : fallback();
  },

  /** Makes an opponent from a robot's table row. Its units grow with the player's. */
  _fixRobotData(row: RobotRow, luck: RandomSource): OpponentLineup {
    const data = robotLineup(row, averageLevel(this.battle.getAllPlants()));
    const { headBox, name, video } = row;
    return { data, info: { headIcon: robotHead(row.icon, luck), headBox, name, cupNum: trophiesOf(row, luck), video } };
  },

  /** The opponent of the training ground. */
  getTestMatchPlayData(): OpponentLineup {
    const row = Training_Config.getDataByKey(upper.testGame.getTestSetMode().diff + 1);
    if (!row) {
      console.log('没有此难度的机器人');
      return fallback();
    }
    const data = robotUnits(row.team, row.power);
    return { data, info: { headIcon: robotHead(row.icon), name: row.name, cupNum: 0 } };
  },
});

/** The address of a head's picture; a random head if `icon` is 0 or "". */
export const robotHead = (icon: number | string, random: RandomSource = services.random): string =>
  `${platform.cdnHeadIconUrl}${icon || randomNum(0, HEADS, random)}.png`;

/** The average star of the row's units, from 0; null for an empty row. */
function averageLevel(row: readonly (Plant | null)[]): AverageLevel | null {
  const stars = row.flatMap((unit) => unit?.star ?? []);
  if (stars.length === 0) return null;
  return (Math.floor(stars.reduce((sum, star) => sum + star, 0) / stars.length) - 1) as AverageLevel;
}

const rowsOf = (round: number, match: number): RobotRow[] => robot_Config.getDatasByKeyForRound(round, 'match', match);

/** The robots of a round that has no table rows of its own. */
function substitutes(round: number, match: number): readonly RobotRow[] {
  for (let earlier = round - 1; earlier >= 0; earlier--) {
    const last = rowsOf(earlier, match).at(-1);
    if (last) return [last];
  }
  if (match !== 0) return rowsOf(round, 0);
  return robot_Config.getDatasByKey(Math.ceil(round / SHARED_ROUNDS) * SHARED_ROUNDS, 'itemType');
}

const BANDS = [0, 100, 200, 500, 1000, 2000, 4000, 6000];
const LEAST = 50;
const MOST = 8999;
/** Up to this many finished adventures, opponents' trophies follow the player's own: see `similarTrophies`. */
const NEWCOMER_RUNS = 3;

/** A robot's trophies: those of its table row, or about as many as the player has; undefined for newcomers. */
function trophiesOf({ trophy }: RobotRow, random: RandomSource): number | undefined {
  if (trophy) return trophy;
  if (gg.userMgr.getAllRoundNum() <= NEWCOMER_RUNS) return undefined;
  const own = Math.max(0, gg.userMgr.getCup());
  const band = BANDS.findLastIndex((from) => from <= own);
  const low = Math.max(LEAST, BANDS[band]!);
  const high = (BANDS[band + 1] ?? MOST + 1) - 1;
  return low + pickIndex(high - low, random);
}

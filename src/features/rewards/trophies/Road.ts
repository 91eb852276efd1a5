import { RoadWay } from '#src/enums/rewards';
import type { Told } from '#src/network/messages/requests/index';
import { type PveScoreRow, serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import type { RoadReward } from './steps';

export type RoadHome = Told<'cup/homePageV1'>;

export enum RewardState {
  /** The step is still ahead. */
  ahead = 0,
  /** The reward needs the advanced guide, which the player doesn't have. */
  locked = 1,
  ready = 2,
  taken = 3,
}

/** Phase of the rankings with which the seasons begin; those before it belong to the newcomers' contest. */
const FIRST_SEASON = 4;
const STEP_WIDTH = 350;
const TIER_WIDTH = 1000;
const STEP_GAP = 35;

const isTier = ({ whether }: PveScoreRow): boolean => whether === 1;

/** How much room a step takes. A tier without rewards is no wider than the others. */
export function widthOf(step: PveScoreRow): number {
  const isWide = !!step.mapId || (isTier(step) && !!(step.showReward || step.watchReward));
  return isWide ? TIER_WIDTH : STEP_WIDTH;
}

/** The trophy road, and how far the player has come on it. */
export class Road {
  readonly steps: readonly PveScoreRow[];

  constructor(public home: RoadHome) {
    this.steps = serverTables.allConfigData.pveScoreConfig.toSorted((a, b) => a.level - b.level);
  }

  get isSeason(): boolean {
    return upper.meleeRank.loopPhase >= FIRST_SEASON;
  }

  get hasGuide(): boolean {
    return this.home.pveScorePayState === 1;
  }

  /** Whether the player has reached a step. What was reached once stays reached. */
  isReached({ levelAward }: PveScoreRow): boolean {
    return Math.max(this.home.score, this.home.maxScore) >= levelAward;
  }

  private _taken({ level }: PveScoreRow): readonly RoadWay[] {
    return JSON.parse(this.home.pveScoreRewardStateMap[level] ?? '[]') as RoadWay[];
  }

  stateOf(step: PveScoreRow, { way }: Pick<RoadReward, 'way'>): RewardState {
    if (this._taken(step).includes(way)) return RewardState.taken;
    if (way === RoadWay.guide && !this.hasGuide) return RewardState.locked;
    return this.isReached(step) ? RewardState.ready : RewardState.ahead;
  }

  /** Whether any reward of a step was taken: a tier's ground comes with the first of them. */
  hasTaken(step: PveScoreRow): boolean {
    return this._taken(step).length > 0;
  }

  /** The step that the player walks to; the last one once all are reached. */
  get next(): number {
    const next = this.steps.findIndex(({ levelAward }) => levelAward > this.home.score);
    return next < 0 ? this.steps.length - 1 : next;
  }

  /** Distance from the first step to another one. */
  wayTo(index: number): number {
    return this.steps.slice(0, Math.max(0, index)).reduce((way, step) => way + widthOf(step) + STEP_GAP, 0);
  }

  /** Distance from the first step to the player. */
  get walked(): number {
    const { next } = this;
    const [from, to] = [this.steps[next - 1], this.steps[next]];
    if (!from || !to) return 0;
    const part = (Math.min(this.home.score, to.levelAward) - from.levelAward) / (to.levelAward - from.levelAward);
    return this.wayTo(next - 1) + part * (widthOf(from) + STEP_GAP);
  }
}

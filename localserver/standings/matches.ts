import { settingOf } from '#content/globalConfig';
import { EAwardType } from '#src/enums/EAwardType';
import type { GlobalSetting } from '#src/enums/GlobalSetting';
import type { ServerReward } from '#src/framework/data/rewards';
import type { RankPlant } from '#src/network/messages/ranks';
import { PVP_Division, SERIES_DECIDED, SERIES_POINTS, SeriesState, UNPROTECTED } from '#src/network/messages/rooms';
import { drawPlant } from '../accounts/draws';
import { copies, grantRewards, item } from '../accounts/rewards';
import { report } from '../ladders/index';
import { weighted } from '../luck';
import type { Call } from '../requests/Call';
import { notNow } from '../requests/Refusal';
import { bandOf, type Divided, type DividedMode, divided, divisionAt } from './modes';
import { earnLevels } from './passes';
import type { Outcome, Standing } from './Standing';
import { standingOf } from './Standing';

const { none, promotion, relegation } = SeriesState;

export interface Finished {
  id: string;
  /** From 1. */
  rank: number;
  row: readonly RankPlant[];
  /** The match then brings no coins and no pass levels. */
  hasGivenUp?: boolean;
}

/** Updates score and series after a match. A match within a series counts only for the series. */
function score(mode: DividedMode, standing: Standing, points: number, isWon: boolean): void {
  const { highest, lowest, sectionId } = divisionAt(mode, standing.score);
  if (standing.series === none) {
    // Players in the first division lose no points.
    const next = standing.score + (sectionId === 1 ? Math.max(0, points) : points);
    standing.score = Math.min(highest, Math.max(lowest, next));
    if (next > highest && sectionId < PVP_Division.Mater) standing.series = promotion;
    if (next < lowest) standing.series = relegation;
    return;
  }
  standing.results.push(Number(isWon));
  const count = standing.results.filter((result) => result === Number(isWon)).length;
  if (count < SERIES_DECIDED) return;
  standing.score += isWon ? SERIES_POINTS : -SERIES_POINTS;
  standing.series = none;
  standing.results = [];
}

export const coinsLeft = (mode: DividedMode, { score, today }: Standing): number =>
  Math.max(0, bandOf(mode, score).maxReward - today.coins);

function earnCoins(mode: DividedMode, standing: Standing, coins: number): ServerReward[] {
  const earned = Math.min(coins, coinsLeft(mode, standing));
  standing.today.coins += earned;
  return earned > 0 ? [item(EAwardType.pvpGold, earned)] : [];
}

/** Books a match. Call it within the change in which it ends for the player, so that nothing is booked twice. */
export function bookMatch(call: Call, mode: DividedMode, { hasGivenUp = false, id, rank, row }: Finished): Outcome {
  const { account } = call;
  const { lastWon, pass, passPoints, results }: Divided = divided[mode];
  const standing = standingOf(call, mode);
  const isWon = rank <= lastWon;
  const { coins, points } = results[rank - 1]!;
  const before = { score: standing.score, series: standing.series, results: [...standing.results] };
  const rewards = earnCoins(mode, standing, hasGivenUp ? 0 : coins);
  score(mode, standing, points, isWon);
  standing.best = Math.max(standing.best, standing.score);
  standing.played++;
  const isEarly = isWon && standing.today.victories++ < passPoints.victories;
  if (!hasGivenUp) earnLevels(call, pass, isEarly ? passPoints.victory : passPoints.room);
  grantRewards(account, rewards);
  report(call, mode, standing.score, row);
  standing.last = {
    id,
    at: call.now,
    rank,
    isWon,
    points: standing.score - before.score,
    rewards,
    before,
    hadVideo: false,
  };
  return standing.last;
}

const videoLimit = (limit: GlobalSetting | null): number => (limit ? settingOf(limit).globalNum! : 0);

/**
 * Today's videos after defeats. If the last defeat can't be undone any more, this is the limit, so that the client
 * offers none.
 */
export function lostVideos(call: Call, mode: DividedMode): number {
  const { last, today } = standingOf(call, mode);
  const { videoLimits }: Divided = divided[mode];
  return last && !last.isWon && last.hadVideo ? videoLimit(videoLimits.lost) : today.lostVideos;
}

/** Called for the video after a match: it brings more rewards after a victory, and undoes a defeat. */
export function useVideo(call: Call, mode: DividedMode, id: string): readonly ServerReward[] {
  const standing = standingOf(call, mode);
  const { last, today } = standing;
  if (last?.id !== id || last.hadVideo) return notNow();
  const { bonus, firstPlant, plant, videoLimits }: Divided = divided[mode];
  last.hadVideo = true;
  if (!last.isWon) {
    const isOver = today.lostVideos >= videoLimit(videoLimits.lost);
    if (isOver || bandOf(mode, last.before.score).sectionId >= UNPROTECTED) notNow();
    today.lostVideos++;
    Object.assign(standing, last.before);
    report(call, mode, standing.score);
    return [];
  }
  if (today.wonVideos >= videoLimit(videoLimits.won) || coinsLeft(mode, standing) === 0) notNow();
  const chances = today.wonVideos === 0 ? firstPlant : plant;
  const rarity = weighted([...chances.keys()], (quality) => chances[quality]!);
  today.wonVideos++;
  const rewards = earnCoins(mode, standing, bonus.itemNum);
  if (rarity > 0) rewards.push(copies(drawPlant(call.account, { rarity })));
  grantRewards(call.account, rewards);
  return rewards;
}

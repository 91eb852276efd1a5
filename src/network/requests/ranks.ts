import { readJson } from '#src/framework/data/readJson';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import { RankType } from '#src/network/messages/RankType';
import type { DivisionBand, LastRankRecord, RankPlant, RankRecord } from '#src/network/messages/ranks';
import type { Fields, RequestPath, RequestReply } from '#src/network/messages/requests/index';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { CommonRequest } from './CommonRequest';
import { noReply } from './replies';

export interface Rank {
  /** From 0; null for a player without a place. */
  ranking: number | null;
  score: number;
  /** Empty for somebody who hides it. */
  name: string;
  /** URL of the player's picture; empty for the default one. */
  avatar: string;
  headBox: number;
  /** Places won since midnight; negative for places lost. */
  change: number;
  /** The row of plants with which the player won the place. */
  row: readonly (RankPlant | null)[];
  /** The plant that the podium shows. */
  plant: RankPlant | null;
  /** The helper plant with which the player climbed the tower. */
  helper: { id: number; star: number } | null;
  /** Level that the player has reached in the boss challenge. */
  levelId: number;
  /** What the place has brought, once its season is over. */
  rewards?: readonly ServerReward[];
}

export interface Ranks {
  /** Best first. */
  rows: readonly Rank[];
  own: Rank | null;
  /** Score bands of the mode's divisions; empty for modes without divisions. */
  bands: readonly DivisionBand[];
}

/** Reads a plant of a row. Old rows hold only ids, and servers call the level `star`, `level` or `cultivateLV`. */
function readPlant(plant: unknown): RankPlant | null {
  if (typeof plant === 'number') return { id: plant, plantSkin: 0, level: 1 };
  const { cultivateLV, id, level, plantSkin, star } = Object(plant) as Record<string, number | string | undefined>;
  if (!id) return null;
  return { id: Number(id), plantSkin: Number(plantSkin ?? 0), level: Number(star || (level ?? cultivateLV ?? 1)) };
}

function readHelper(text: string | undefined): Rank['helper'] {
  const { helpPlantId, helpPlantStar } = Object(readJson(text)) as Record<string, number | undefined>;
  return helpPlantId ? { id: helpPlantId, star: helpPlantStar ?? 0 } : null;
}

function placeOf(ranking: RankRecord['ranking']): number | null {
  const place = Number(ranking ?? Number.NaN);
  return Number.isNaN(place) ? null : place;
}

const headOf = (avatar: string | number = ''): string =>
  avatar !== '' && !Number.isNaN(Number(avatar)) ? `${platform.cdnHeadIconUrl}${avatar}.png` : String(avatar);

function readRank(record: LastRankRecord): Rank {
  const row = readJson(record.plantIds);
  const plants = Array.isArray(row) ? row.map(readPlant) : [];
  return {
    ranking: placeOf(record.ranking),
    score: record.levelNum ?? record.score ?? 0,
    name: record.name ?? '',
    avatar: headOf(record.avatar),
    headBox: Number(record.headBox ?? 0),
    change: record.change ?? 0,
    row: plants,
    plant: readPlant(readJson(record.plant)) ?? plants.find((plant) => plant !== null) ?? null,
    helper: readHelper(record.helpPlant),
    levelId: record.id ?? 0,
    rewards: record.rewardInfoBeans,
  };
}

/**
 * Returns the player's own place, with the name and the picture that this device knows. The server may know nothing of
 * players without a place; `score` is then theirs.
 */
export function ownRank(rank: Rank | null, score = 0): Rank {
  const { avatarUrl: avatar = '', nickName: name = '' } = vq_common.mpsdk.userinfo ?? {};
  return { ...(rank ?? readRank({ score })), avatar, name };
}

export function readRanks(
  rows: readonly RankRecord[] = [],
  own?: RankRecord,
  bands: readonly DivisionBand[] = [],
): Ranks {
  const ranks = rows.map(readRank).map((rank, i) => ({ ...rank, ranking: rank.ranking ?? i }));
  return { rows: ranks.sort((a, b) => a.ranking - b.ranking), own: own ? readRank(own) : null, bands };
}

/**
 * Asks the server; null when the request fails, which the player is told: by the refusal's number behind `complaint`, if
 * there is one.
 */
const ask = <P extends RequestPath, T>(
  path: P,
  fields: Fields<P>,
  read: (reply: RequestReply<P>) => T,
  complaint?: string,
): Promise<T | null> =>
  new Promise((resolve) => {
    const failed = (refusal: ServerReply): void => {
      if (complaint && refusal !== noReply) gg.tzUtils.showToast(`${complaint}:${refusal.error}`);
      resolve(null);
    };
    CommonRequest.getInstance().toRequest(path, fields, (reply) => resolve(read(reply)), failed, !complaint);
  });

const askCups = () =>
  ask('cup/getCupNumRankV1', {}, ({ cupRankInfo, userRankInfo }) => readRanks(cupRankInfo, userRankInfo));

const askLevels = (bossDifficulty: number) =>
  ask('levelRank/getLevelRankV1', { bossDifficulty }, ({ levelRankInfo, userRankInfo }) =>
    readRanks(levelRankInfo, userRankInfo),
  );

const boards: Record<RankType, (towerType?: number) => Promise<Ranks | null>> = {
  [RankType.LD_Self]: askCups,
  [RankType.LD_WINNUM]: askCups,
  [RankType.BOSS_EASY]: () => askLevels(1),
  [RankType.BOSS_NOMAL]: () => askLevels(2),
  [RankType.BOSS_DIFF]: () => askLevels(3),
  [RankType.BOSS_STAR]: () =>
    ask('levelRank/getBossRankV1', {}, ({ levelRankInfo, userRankInfo }) => readRanks(levelRankInfo, userRankInfo)),
  [RankType.TIANTI]: () =>
    ask('pvp/getPvpRankV1', {}, ({ seasonData, segmentData }) =>
      readRanks(seasonData?.pvpSeasonRank, seasonData?.userRankInfo, segmentData),
    ),
  [RankType.TOWER]: (type) =>
    ask('demonTower/getRankingV1', { type }, ({ layersRankList, userRankInfo }) =>
      readRanks(layersRankList, userRankInfo),
    ),
  [RankType.SOLO]: async () => {
    const [ranks, bands] = await Promise.all([
      ask(
        'soloArena/getRankV1',
        {},
        ({ rankList, userRankInfo }) => readRanks(rankList, userRankInfo),
        '获取排行榜数据失败',
      ),
      ask('soloArena/getConfigV1', {}, ({ segmentConfig }) => Object.values(segmentConfig)),
    ]);
    return ranks && bands && { ...ranks, bands };
  },
};

export interface LastRank extends Rank {
  rewards: readonly ServerReward[];
}

/** The ladder of a mode with seasons, and how the last season ended. */
export interface SeasonRanks {
  now: Ranks;
  /** Empty in the first season. */
  last: readonly LastRank[];
  ownLast: LastRank | null;
}

const readLast = (record: LastRankRecord): LastRank => ({
  ...readRank({ ...record, ranking: record.rankId ?? record.ranking }),
  rewards: record.rewardInfoBeans ?? [],
});

const inOrder = (records: readonly LastRankRecord[] = []): LastRank[] =>
  records.map(readLast).sort((a, b) => (a.ranking ?? 0) - (b.ranking ?? 0));

/** Asks the server; null when the request fails, which the player is told. */
export const askRoomRanks = (): Promise<SeasonRanks | null> =>
  new Promise((resolve) =>
    CommonRequest.getInstance().toRequest(
      'pvp/getPvpRankV1',
      {},
      ({ lastSeasonRankData: last, seasonData: now, segmentData }) =>
        resolve({
          now: readRanks(now?.pvpSeasonRank, now?.userRankInfo, segmentData),
          last: inOrder(last?.pvpLastRank),
          ownLast: last?.userRankInfo ? readLast(last.userRankInfo) : null,
        }),
      () => resolve(null),
    ),
  );

/** Returns the arena's ladder and its last season; null when a request fails, which the player is told. */
export async function askSoloRanks(): Promise<SeasonRanks | null> {
  const [now, last] = await Promise.all([
    askRanks(RankType.SOLO),
    ask(
      'soloArena/getLastSeasonRankV1',
      {},
      ({ rankList, userRankInfo }) => ({
        last: inOrder(rankList),
        ownLast: userRankInfo ? readLast(userRankInfo) : null,
      }),
      '获取赛季排行榜数据失败',
    ),
  ]);
  return now && last && { now, ...last };
}

/** A leaderboard; null when the request fails, which the player is told. `towerType` names one of several towers. */
export const askRanks = (kind: RankType, towerType?: number): Promise<Ranks | null> => boards[kind](towerType);

/** The first three of the arena's last season. */
export const askLastWinners = (): Promise<Ranks | null> =>
  ask('soloArena/getBeforeRankV1', {}, ({ rankList }) => readRanks(rankList), '获取前三数据失败');

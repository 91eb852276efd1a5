import { instantiate, type Node, VirtualList } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { slideUp } from '#src/framework/effects/listEntrance';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { fillList } from '#src/ui/kit/fill';
import { list } from '#src/ui/kit/lists';
import { ownRankRow, podium, rankRow } from '#src/ui/kit/ranking';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { boardOfCups, climbers } from '../climbers';
import { opened } from '../opened';
import { buildWorld } from '../world';
import { garden } from './kit';

const shown =
  (plants: boolean) =>
  (stage: Node): void => {
    garden(stage);
    buildWorld(stage);
    // In the tower each row has a helper.
    const helper = plants ? { id: ActionPlant.tower_helpPear, star: 4 } : null;
    const ranks = climbers(1300).map((rank) => ({ ...rank, helper }));
    const [size, x] = plants ? [746, 240] : [620, 280];
    const add = (spec: Parameters<typeof instantiate>[0]): Node => stage.addChild(instantiate(spec));
    add(podium('podium', { at: [-410, -290] }))
      .needComponent(RankPodium)
      .init(ranks);
    const places = list('list', { row: rankRow({ plants }), size: [size, 480], gap: 6, at: [x, 70] });
    const rows = add(places).needComponent(VirtualList);
    fillList(rows, ranks, (cell, rank) => (cell as LeaderboardItem).init(rank));
    slideUp(rows);
    const own = add(ownRankRow('own', { plants, at: [x, -240] })).needComponent(LeaderboardItem);
    own.init({ ...ranks[41]!, name: '我的名字有一点长' }, {}, { isOwn: true });
  };

/** A leaderboard: the first three, the other places, and the player's own. */
export const ranking = shown(false);
export const rankingWithPlants = shown(true);

export const leaderboards = opened(PanelConfigs.leaderboards, undefined, {
  'cup/getCupNumRankV1': boardOfCups(1300),
});

const ranked = boardOfCups(1300).cupRankInfo.map((record, rankId) => ({
  ...record,
  rankId,
  change: 0,
  rewardInfoBeans: [1, 2, 12].map((detailRewardType) => ({ rewardType: 1, detailRewardType, rewardNum: 50 })),
}));
/** The ranking of a season. Its last tab shows the rewards for the places of the season before. */
export const seasonRanks = opened(PanelConfigs.soloRank, undefined, {
  'pvp/getPvpRankV1': {
    segmentData: [],
    seasonData: { pvpSeasonRank: ranked, userRankInfo: ranked[41]! },
    lastSeasonRankData: { pvpLastRank: ranked, userRankInfo: ranked[41]! },
  },
});

const road = (score: number, more: object = {}) =>
  opened(PanelConfigs.trophyReward, undefined, {
    'cup/homePageV1': {
      score,
      maxScore: score,
      pveScorePayState: 0,
      pveScoreRewardStateMap: { 2: '[1]', 3: '[1]', 12: '[1]' },
      resetTime: Date.now() + 1e9,
      ...more,
    },
  });

/** The trophy road near its beginning, before a tier, and with the advanced guide. */
export const trophyRoad = road(40);
export const trophyRoadTier = road(240);
export const trophyRoadGuide = road(490, { pveScorePayState: 1 });

const signIn = (userLoginDay: number, ...signed: number[]) =>
  opened(
    PanelConfigs.welfareCenter,
    { type: EWelfareCenterActivity.sign },
    {
      'signIn/homePageV1': { userLoginDay, signInStateMap: Object.fromEntries(signed.map((day) => [day, '1'])) },
    },
  );

/** The sign-in page: with a missed day before today, and on the last day of a later week. */
export const welfare = signIn(3, 1);
export const welfareLast = signIn(14, 1, 2, 3, 4, 5, 6);

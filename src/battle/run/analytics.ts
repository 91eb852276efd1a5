import { GAMEMODE } from '#src/enums/run';
import type { DrawReward } from '#src/framework/data/rewards';
import { drawRewardToItem } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import type { Report } from '#src/player/runs/runReports';
import { describeReward, reportChanges } from '#src/player/wallet/resourceReports';
import { Card_Level_Config } from '#src/tables/configs';
import type { CardLevelRow } from '#src/tables/rows/index';
import { topic } from './topic';

const REPORTED_TEAMS = [1, 2, 3, 4];

/** Registered once as long as the program runs, also when the game inside it starts anew. */
let isRegistered = false;

/** Reports for the analytics, each with a description of the player. */
export const analytics = topic({
  registTDReport(): void {
    if (isRegistered || platform.isWeb) return;
    isRegistered = true;
    mpsdk.TDReport.setDynamicSuperProperties(describePlayer);
    gg.userMgr.reportAllPlant();
  },

  cardReportTD(draws: readonly DrawReward[], reason: string): void {
    reportChanges(
      draws.map((draw) => {
        const item = drawRewardToItem({ ...draw, rewardNum: 1 });
        const spare = gg.userMgr.getOwnPlant(draw.rewardDetailType)?.excessCardsNum;
        return describeReward(item, spare || 1, reason);
      }),
    );
  },
});

function describePlayer(): Report {
  const { userMgr } = gg;
  const record = userMgr.getServerData();
  return {
    nickname: vq_common.mpsdk.userinfo?.nickName || '匿名玩家',
    trophies: userMgr.getCup(),
    level: userMgr.getPlayerData().userRating,
    total_matches: userMgr.getAllRoundNum(),
    ...userMgr.getAllDrawCardInfo(),
    coins: userMgr.JB,
    diamonds: record.diamonds,
    skin_coins: userMgr.getSkinCoinNum(),
    stamina: userMgr.TL,
    seeds: record.userGoldSeed,
    arena_coins: userMgr.getArenaCoin(),
    deck_info: REPORTED_TEAMS.map(describeTeam),
    anchor_id: userMgr.anchorId,
  };
}

function describeTeam(team: number): Report {
  const { userMgr } = gg;
  const ids = userMgr.getTeamData(team);
  const rows = ids.map((id) => Card_Level_Config.getDataByCardId(id));
  const each = (value: (row: CardLevelRow) => unknown): unknown[] => rows.map((row) => row && value(row));
  const strength = (place: 0 | 1) => each((row) => Number(row.attackhp1.split('|')[place]));
  const isUsedIn = (mode: GAMEMODE): boolean => userMgr.getCurrTeamIndex(mode) === team;
  return {
    hero_id: ids,
    hero_name: each((row) => row.cardName),
    hero_star: ids.map((id) => userMgr.getOwnPlant(id)?.level ?? 0),
    hero_rank: each((row) => row.rank),
    hero_rarity: each((row) => row.quality),
    hero_base_attack: strength(0),
    hero_base_health: strength(1),
    hero_breed: each((row) => row.cardType),
    hero_skin: ids.map((id) => userMgr.getCurrPlantSkin(id)),
    ispve: isUsedIn(GAMEMODE.nomal),
    ispvp: isUsedIn(GAMEMODE.pvp),
    isworldboss: isUsedIn(GAMEMODE.worldBoss),
  };
}

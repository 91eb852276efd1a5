import type { Node } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { opened } from '../opened';

const news =
  '亲爱的园丁：\\n精灵森林迎来了新的乱斗赛季！\\n挑战赛、冲榜活动和奖杯指南都已开放。\\n每天来签到，还有好礼等着你。';

export const notice = (stage: Node): void => {
  opened(PanelConfigs.gongGao, { isGongGao: true })(stage);
  vq_common.config.___UMSConfig = { gonggao: news };
};

export const vipService = opened(PanelConfigs.vipCustomerService);
export const contact = opened(PanelConfigs.contactButtonWindow);
export const sidebar = opened(PanelConfigs.ttRewardWindow);
export const playerGroups = opened(PanelConfigs.gameGroupWindow);
export const clubActivity = opened(PanelConfigs.groupOpenActive);
export const clubPosts = opened(PanelConfigs.groupTeach);
export const gameClub = opened(PanelConfigs.GameClub);
export const tournamentLetter = opened(PanelConfigs.peakInvite);

const userFriends = Array.from({ length: 6 }, (_, i) => ({
  openId: `${i}`,
  avatarUrl: `pictures/resIconPic/heads/${i}.png`,
}));
export const invite = opened(PanelConfigs.invite, undefined, {
  'friends/homePageV1': { userFriends, friendsRewardMap: { 1: 1 } },
});

const endTime = Date.now() + 3_600_000;
const rank = Array.from({ length: 8 }, (_, i) => ({
  nickName: `园丁${i + 1}`,
  avatar: `pictures/resIconPic/heads/${i}.png`,
  score: 90 - 7 * i,
  mvpRatio: `${60 - 3 * i}%`,
  mvpPlantId: i + 1,
}));
export const competition = opened(PanelConfigs.multiPlayerCompetition);
export const competitors = opened(PanelConfigs.multiPlayerCompetitionContent, undefined, {
  'multiplayerCompetition/initDataV1': { data: { rank, endTime } },
});

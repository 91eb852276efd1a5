import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { ClubTaskRow } from '#src/tables/server/index';
import { items } from './rewards';

const { GOLD, GOLDSEE, JEWEL } = EAwardType;

/** What the game club of WeChat asks for. */
export const gameCircleConfig: readonly ClubTaskRow[] = [
  { id: 1, taskContent: '分享游戏圈帖子', reward: items([JEWEL, 20]).map(toServerReward) },
  { id: 2, taskContent: '分享游戏视频', reward: items([GOLDSEE, 5]).map(toServerReward) },
  { id: 3, taskContent: '给帖子点赞', reward: items([GOLD, 500]).map(toServerReward) },
];

/** The reward for the first likes: items and their counts. */
export const clubWelcome = `${JEWEL};50|${GOLD};1000`;
/** The rewards for days in the game club: days, item and count. */
export const clubDays = `1;${GOLD};500|3;${JEWEL};30|7;${GOLDSEE};10`;

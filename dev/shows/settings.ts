import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

export const gameSettingPanel = opened(PanelConfigs.gameSettingPanel);
export const giftCode = opened(PanelConfigs.GiftCode, undefined, {
  'giftCode/getGiftCodeRewardV1': { rewardType: 0, rewards: [{ rewardType: 1, detailRewardType: 1, rewardNum: 50 }] },
});
export const accountTools = opened(PanelConfigs.lotteryDebug);
export const runTools = opened(PanelConfigs.debugPanel);

import type { Node } from '#engine';
import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { EShowType } from '#src/enums/EShowType';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { DrawRewardType } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { mpsdk } from '#src/platform/sdk/current';
import { EPermitType } from '#src/ui/popups/commonGotTips/request';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { opened } from '../opened';

export const tip = opened(PanelConfigs.nomalTipWIndow);
export const tipShare = opened(PanelConfigs.nomalTipWIndow, {
  isShowShare: true,
  text: {
    content: '录屏已完成，是否分享该录屏?\n<size=30>（分享最长60秒）</size>',
    leftStr: '分享录屏',
    rightStr: '放弃',
  },
});
export const tipNotice = opened(PanelConfigs.nomalTipWIndow, {
  leftShow: false,
  text: { content: '网络差或资源加载失败,是否清理缓存并重新进入游戏?', rightStr: '清理' },
});
export const dialog = opened(PanelConfigs.commonDialog, { title: '购买确认', content: '是否花费100钻石购买？' });
export const rules = opened(PanelConfigs.commonRuleTips, { tipId: ETipID.pve });
export const item = opened(PanelConfigs.commonItemInfo, {
  showData: { type: EShowType.prop, id: EAwardType.PACKET },
});
export const itemWays = opened(PanelConfigs.commonItemInfo, {
  showData: { type: EShowType.prop, id: EAwardType.GOLD },
});
export const talent = opened(PanelConfigs.commonItemInfo, { showData: { type: EShowType.talent, id: 3 } });
export const food = opened(PanelConfigs.commonItemInfo, { showData: { type: EShowType.fightProp, id: 1 } });

const { GOLD, JEWEL, GOLDSEE, PLANT, FIGHTPROP, HEADBOX, VIT } = EAwardType;
const rewards: readonly AwardItem[] = [
  { type: GOLD, cardid: null, num: 500, isExtra: true },
  { type: JEWEL, cardid: null, num: 30 },
  { type: GOLDSEE, cardid: null, num: 12 },
  { type: PLANT, cardid: 43, num: 3 },
  { type: FIGHTPROP, cardid: 2, num: 1 },
  { type: HEADBOX, cardid: 102, num: 1 },
];
const many = [...rewards, ...rewards, ...rewards, { type: VIT, cardid: null, num: 1234567 }];

export const gotOne = opened(PanelConfigs.commonGotTips, { source: '签到', data: rewards.slice(0, 1) });
export const gotFour = opened(PanelConfigs.commonGotTips, { source: '邮件', data: rewards.slice(0, 4) });
export const gotSix = opened(PanelConfigs.commonGotTips, { source: '邮件', data: rewards });
export const gotMany = opened(PanelConfigs.commonGotTips, { source: '邮件', data: many });
const { chooseCard, emoji, plant: spirit, prop, talent: skill } = IRewadItemType;
const ofPass = [JEWEL, GOLD, VIT, GOLDSEE, EAwardType.SKINCHIP, EAwardType.PACKET, EAwardType.SUNCARD].map(
  (rewardID) => ({
    type: prop,
    rewardID,
    num: 100,
  }),
);
export const gotPermitMany = opened(PanelConfigs.commonGotTips, {
  permitType: EPermitType.pvp,
  items: rewards,
  permitData: [...ofPass, ...[1, 3, 36].map((rewardID) => ({ type: spirit, rewardID, num: 3 }))],
});
export const gotPermit = opened(PanelConfigs.commonGotTips, {
  permitType: EPermitType.luanDou,
  items: rewards.slice(0, 3),
  permitData: [
    { type: prop, rewardID: JEWEL, num: 100 },
    { type: spirit, rewardID: 36, num: 3 },
    ...[emoji, skill, chooseCard].map((type) => ({ type, rewardID: 3, num: 1 })),
    { type: prop, rewardID: GOLD, num: 5000 },
  ],
});

const choose = (itemType: ERewardTypes, itemId: number) =>
  opened(PanelConfigs.CommonChosePlantPopup, { callback() {}, itemData: { itemType, itemId, itemNum: 5 } });
export const choosePlant = choose(ERewardTypes.optionalCard, 1);
export const chooseOwned = choose(ERewardTypes.optionalHaveCard, 1);
export const plant = opened(PanelConfigs.commonPlantInfo, { cardId: 1 });
export const plantOfRival = opened(PanelConfigs.commonPlantInfo, { cardId: 1, level: 11 });
export const plantRare = opened(PanelConfigs.commonPlantInfo, { cardId: 43 });

const drawn = [1, 36, 43].map((rewardDetailType) => ({
  rewardType: DrawRewardType.plant,
  rewardDetailType,
  rewardNum: 1,
}));
export const cards = opened(PanelConfigs.CommonCardDetails, { cardData: drawn });
export const cardBoxes = opened(PanelConfigs.CommonCardDetails, {
  cardData: drawn,
  needBoxAni: true,
  boxLvs: [EAwardType.BOX3, EAwardType.BOX1, EAwardType.BOX2],
});

export const tryGame = (stage: Node): void => {
  Object.assign(mpsdk.Ad, { getExcitationList: async () => [{ title: '果园连连看', appid: 'other' }] });
  opened(PanelConfigs.videoExport, { shareinfo: {} })(stage);
};

export const optionalPlant = opened(PanelConfigs.optionalPlant, {
  plantListIds: [2, 5, 8, 10, 12, 36, 43, 54],
  plantNum: 5,
  title: '自选稀有精灵',
  isSetMaskForNotMyPlant: true,
});

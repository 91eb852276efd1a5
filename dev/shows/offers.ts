import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BoxColor } from '#src/enums/BoxColor';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { opened } from '../opened';
import { buildWorld } from '../world';
import { mallReplies } from './shop';

const packs = [
  { cardId: ActionPlant.strawberry, triggerPackId: 3010, expireTime: Date.now() + DAY },
  { cardId: ActionPlant.juzi, triggerPackId: 3021, expireTime: Date.now() + DAY / 2 },
  { cardId: ActionPlant.violet, triggerPackId: 3030, expireTime: Date.now() + DAY / 3 },
].map((pack) => JSON.stringify(pack));
const replies = { 'shop/triggerPackHomePageV1': { userTriggerPackList: packs } };

export const recommendedPlants = opened(PanelConfigs.RecommonPlantActivity, undefined, replies);
export const recommendedPresent = opened(PanelConfigs.RecommonPlantActivity, { showAction: true }, replies);

/** Shows something to a player with so many trophies. */
const withTrophies =
  (count: number, show: (stage: Node) => void) =>
  (stage: Node): void => {
    buildWorld(stage);
    Object.assign(gg.userMgr.getServerData(), { userMaxCupNum: count, userCupNum: count });
    show(stage);
  };

export const chapterGifts = withTrophies(3000, opened(PanelConfigs.chapterGifts, { sortType: 0 }));
const mall = { entranceType: ShopType.ShopNormal, mallType: EShopMenuIndex.discount };
export const mallChapters = withTrophies(600, opened(PanelConfigs.ShopEntrance, mall, mallReplies()));

const { GOLD, JEWEL } = EAwardType;
const rewards = [
  { rewardType: ERewardTypes.props, detailRewardType: GOLD, rewardNum: 500 },
  { rewardType: ERewardTypes.props, detailRewardType: JEWEL, rewardNum: 50 },
];
export const blindBox = opened(PanelConfigs.BlindBox, { rewards, boxColor: BoxColor.Purple });

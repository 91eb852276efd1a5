import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ESource } from '#src/ui/popups/CommonCardDetails/ESource';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { opened } from '../opened';
import { buildWorld } from '../world';

const { apple, beet, juzi, strawberry, superSunFlower } = ActionPlant;

const drawn = (...plants: number[]) =>
  plants.map((rewardDetailType) => ({ rewardType: DrawRewardType.plant, rewardDetailType, rewardNum: 1 }));

const ten = drawn(apple, strawberry, juzi, apple, superSunFlower, beet, strawberry, apple, beet, strawberry);

const drawing =
  (drawCardResult: ReturnType<typeof drawn>) =>
  (stage: Node): void => {
    buildWorld(stage);
    Object.assign(gg.userMgr.getServerData(), {
      diamonds: 3000,
      userGoldSeed: 126,
      drawCardDiscount: [0.9, 1],
      chooseGiftProgressMap: { 1: 46 },
      drawCardFloorsDataMap: { 1: { rareFloorsRemainderNum: 7, superFloorsRemainderNum: 43 } },
    });
    opened(PanelConfigs.drawCard, undefined, { 'card/drawCardV1': { drawCardResult } })(stage);
  };

/** The summoning tree. A draw there brings what the name of the show says. */
export const drawTen = drawing(ten);
export const drawBlue = drawing(drawn(apple));
export const drawPurple = drawing(drawn(beet));
export const drawGold = drawing(drawn(superSunFlower));

const revealed = (cardData: ReturnType<typeof drawn>) =>
  opened(PanelConfigs.CommonCardDetails, { cardData, source: ESource.drawCard });

export const revealBlue = revealed(drawn(apple));
export const revealPurple = revealed(drawn(beet));
export const revealGold = revealed(drawn(superSunFlower));

export const drawnTen = opened(PanelConfigs.drawCardResult, { data: ten, source: ESource.drawCard });

export const drawnInArena = opened(PanelConfigs.pvpMallDrawCardResult, { data: ten, source: ESource.pvpMallDrawCard });

export const summonBox = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.getServerData().chooseGiftProgressMap = { 1: 46 };
  opened(PanelConfigs.drawCardBoxPopup, { boxType: 1 })(stage);
};

export const featured = opened(PanelConfigs.drawCardChoosePopup, { cardPoolId: 1, quality: 3 });

export const drawPool = opened(PanelConfigs.drawCardPoolPreview, { cards: [80, 74, 77, 3, 1, 2, 5, 8, 9, 10, 11, 12] });

export const seasonPlants = opened(PanelConfigs.pvpMallCardPoolPreview, { cards: [80, 74, 77, 3, 1, 2] });

export const drawRules = opened(PanelConfigs.commonRuleTips, { tipId: ETipID.drawCard });

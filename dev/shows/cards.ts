import { instantiate, type Node } from '#engine';
import { CurrencyBadge, Ecurrency } from '#src/enums/Ecurrency';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { bindPlantSkills } from '#src/framework/text/plantSkills';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { StarComm } from '#src/ui/badges/StarComm';
import { CommonLevelBar } from '#src/ui/cards/CommonLevelBar';
import { ShowPlantInfo } from '#src/ui/cards/ShowPlantInfo';
import { type MallAwardData, MallAwardItem } from '#src/ui/cells/MallAwardItem';
import type { RewardItemData } from '#src/ui/cells/RewardItemNew';
import { awardItem } from '#src/ui/kit/awards';
import { currencyBadge, headIcon, levelBar, runeStrip, starLevel } from '#src/ui/kit/badges';
import { box, group, icon } from '#src/ui/kit/basic';
import { attackPill, card, healthPill, priceTag, schoolBadge, tierBadge } from '#src/ui/kit/cards';
import { boxes } from '#src/ui/kit/look';
import { plantBlock } from '#src/ui/kit/plantBlock';
import { priceButton } from '#src/ui/kit/prices';
import { garden } from '#src/ui/kit/scenery';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { buildWorld } from '../world';

/** The shop of a run. */
export function shopCards(stage: Node): void {
  const plants: [id: number, title: string, rarity: number, attack: number, health: number][] = [
    [2, '梨将军', 1, 2, 3],
    [10, '樱桃', 1, 4, 1],
    [36, '茄子', 2, 3, 3],
    [43, '菠萝', 3, 2, 5],
    [54, '超长名字的辣椒', 3, 1234, 99],
  ];
  const foods: [id: number, title: string][] = [
    [9, '金牌肥料'],
    [11, '番茄罐头'],
  ];
  stage.addChild(
    instantiate({
      name: 'shop',
      size: [stage.width, stage.height],
      children: [
        ...garden({ soil: 152 }),
        ...plants.flatMap(([id, title, rarity, attack, health], i) => {
          const x = 216 - 640 + i * 146;
          return [
            card(`${id}`, { picture: `resPreLoad/icon_tj_new/tj_${id}`, title, rarity, attack, health, at: [x, -120] }),
            priceTag(`price${id}`, 3, { at: [x - 7, -237] }),
            icon(`unit${id}`, `resPreLoad/icon_tj_new/tj_${id}`, { size: [120, 120], at: [x, 124] }),
            attackPill(`attack${id}`, attack, { at: [x - 40, 32] }),
            healthPill(`health${id}`, health, { at: [x + 40, 32] }),
          ];
        }),
        ...foods.flatMap(([id, title], i) => {
          const x = 950 - 640 + i * 126;
          return [
            card(`food${id}`, { picture: `resPreLoad/icon_tj_new/tj2_${id}`, title, at: [x, -134] }),
            priceTag(`cost${id}`, 3, { at: [x - 7, -237] }),
          ];
        }),
        ...[0, 1, 2, 3, 4, 5, 99].map((school, i) => schoolBadge(`s${school}`, school, { at: [330 + i * 42, 250] })),
        ...[1, 2, 3, 4, 5, 6].map((tier, i) => tierBadge(`t${tier}`, tier, { at: [330 + i * 42, 200] })),
      ],
    }),
  );
}

/** Every kind of reward. */
export async function rewardCells(stage: Node): Promise<void> {
  buildWorld(stage);
  const { props, card: plant, optionalCard, battleProps, runeChoose, headBox } = ERewardTypes;
  const rewards: RewardItemData[] = [
    { type: props, rewardID: 2, num: 500 },
    { type: props, rewardID: 7, num: 12 },
    { type: props, rewardID: 1, num: 1234567 },
    { type: props, rewardID: 22, num: 1 },
    { type: props, rewardID: 23, num: 2 },
    { type: plant, rewardID: 1, num: 3, isPlantShowNum: true },
    { type: plant, rewardID: 3, num: 1 },
    { type: plant, rewardID: 36, num: 3, isPlantShowNum: true },
    { type: plant, rewardID: 43, num: 3, isPlantShowNum: true },
    { type: battleProps, rewardID: 11, num: 1 },
    { type: optionalCard, rewardID: 1, num: 1 },
    { type: optionalCard, rewardID: 2, num: 1 },
    { type: optionalCard, rewardID: 3, num: 5 },
    { type: ERewardTypes.randomCardNumOrdinary, rewardID: 1, num: 5 },
    { type: ERewardTypes.randomCardNumSuperRare, rewardID: 2, num: 4 },
    { type: runeChoose, rewardID: 1, num: 1 },
    { type: runeChoose, rewardID: 3, num: 1 },
    { type: headBox, rewardID: 0, num: 1 },
    { type: props, rewardID: 3, num: 8, frameIndex: 2 },
    { type: props, rewardID: 3, num: 8, scale: 0.6 },
  ];
  stage.addChild(
    instantiate(
      group('ground', { size: [stage.width, stage.height] }, [
        ...garden(),
        box('window', boxes.window, { size: [1120, 660] }),
      ]),
    ),
  );
  const parent = stage.addChild(instantiate({ name: 'cells' }));
  for (const [i, data] of rewards.entries()) {
    const node = await gg.gameMgr.initRewadItem({ ...data, parent });
    node?.setPosition(-438 + (i % 7) * 146, 250 - Math.floor(i / 7) * 146);
  }
}

/** The badges that show what the player owns, the cells of the mall, and the facts of a plant. */
export function badges(stage: Node): void {
  buildWorld(stage);
  bindPlantSkills({
    MaxStar: 16,
    getCfg: (cardID) => ({ cardID, cardName: '', skillID: 1 }),
    getSkillInfoCfg: () => ({
      CardInformation: '#回合开始时#，为右侧的精灵增加#n点#攻击和#n点#生命，并使自己在本回合内#无法被选中#。',
      Information: '',
    }),
    getSkillNomalData: () => '2,3',
    getPlantOrSkinName: () => '',
    getOwnLevel: () => undefined,
    getServerSkill: () => null,
  });
  RuneMgr.INST.getRuneConfigs = (done) => done([]);
  const { Gold, Diamond, TL, UserRuneExp, SkinCoin } = CurrencyBadge;
  stage.addChild(
    instantiate(
      group('ground', { size: [stage.width, stage.height] }, [
        ...garden(),
        ...[Gold, Diamond, TL, SkinCoin, UserRuneExp].map((kind, i) =>
          currencyBadge(`currency${kind}`, kind, { at: [-158 + i * 172, 320], plus: kind !== UserRuneExp }),
        ),
        headIcon('head', { at: [-560, 300] }),
        ...[0, 1, 2].map((style) => starLevel(`star${style}`, style, { at: [-460 + style * 80, 300] })),
        levelBar('bar', { at: [-320, 240] }),
        runeStrip('runes', { at: [-540, 200] }),
        box('window', boxes.window, { size: [1240, 540], at: [0, -70] }, [
          plantBlock('plant', { at: [-300, 90], scale: 0.9 }),
          plantBlock('mallPlant', { at: [305, 90], scale: 0.9, mall: true }),
          ...Array.from({ length: 8 }, (_, i) => awardItem(`award${i}`, { at: [-510 + i * 144, -170] })),
        ]),
      ]),
    ),
  );
  const find = (name: string): Node => stage.descendant(name)!;
  find('head').needComponent(HeadIcon).setData('', 0);
  for (const style of [0, 1, 2]) {
    const star = find(`star${style}`).needComponent(StarComm);
    star.cardId = 36;
    star.level = 3 + style * 4;
  }
  find('bar').needComponent(CommonLevelBar).initData(1);
  find('plant').needComponent(ShowPlantInfo).updatePlantInfo(8);
  find('mallPlant').needComponent(ShowPlantInfo).updatePlantInfo(36, 10);
  const { prop, plant, chooseCard, talent, fightProp, runeChoose } = IRewadItemType;
  const awards: MallAwardData[] = [
    { type: prop, rewardID: 2, num: 500 },
    { type: plant, rewardID: 36, num: 3 },
    { type: plant, rewardID: 1, num: 30 },
    { type: chooseCard, rewardID: 3, num: 1 },
    { type: talent, rewardID: 3, num: 1 },
    { type: fightProp, rewardID: 11, num: 1 },
    { type: runeChoose, rewardID: 2, num: 1, quality: 2 },
    { type: prop, rewardID: 64, num: 1 },
  ];
  awards.forEach((data, i) => void find(`award${i}`).needComponent(MallAwardItem).init(data));
}

/** What goods cost, and what the button says when they can't be bought. */
export function prices(stage: Node): void {
  const offers: [offer: Offer, caption?: string][] = [
    [{ yuan: 6 }],
    [{ yuan: 328 }, '￥328元'],
    [{ currency: Ecurrency.Jewel, num: 90 }],
    [{ currency: Ecurrency.JB, num: 1_250_000 }],
    [{ currency: Ecurrency.DiamondTenDrawTicket, num: 1 }],
    [{ video: eVideoPoint.mallRefresh }],
    ['free'],
    ['claim'],
    ['claim', '每日领取'],
    ['taken'],
    ['soldOut'],
    [{ locked: '300奖杯解锁' }],
  ];
  stage.addChild(instantiate({ name: 'ground', size: [stage.width, stage.height], children: garden({ soil: 110 }) }));
  offers.forEach(([offer, caption], i) => {
    const node = instantiate(priceButton(`_bt${i}`, { at: [((i % 4) - 1.5) * 230, 120 - Math.floor(i / 4) * 100] }));
    stage.addChild(node);
    node.needComponent(PriceButton).show(offer, caption);
  });
}

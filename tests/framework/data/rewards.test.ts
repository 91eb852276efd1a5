import { expect, test } from 'vitest';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { cellToRewardType, changeRewardType, rewardTypeToCell } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { createData, rewardTypeTurn } from '#src/framework/spare/tzUtils/data';

const reward = (rewardType: ERewardTypes, detailRewardType: number) => ({ rewardType, detailRewardType, rewardNum: 1 });

test.each([
  [ERewardTypes.props, 10, EAwardType.SUNCARD],
  [ERewardTypes.card, 12, EAwardType.PLANT],
  [ERewardTypes.headBox, 3, EAwardType.HEADBOX],
  [ERewardTypes.emote, 3, EAwardType.EMOJI],
  [ERewardTypes.optionalCard, 2, undefined],
])('reward type %i with %i becomes %s', (type, id, expected) => {
  expect(changeRewardType([reward(type, id)])[0]?.type).toBe(expected);
});

test('the daily rewards of a shop item come from the server’s shop', () => {
  const dailyReward = [{ itemType: ERewardTypes.props, itemId: 1, itemNum: 20 }];
  gg.gameMgr = { allConfigData: { shopConfig: [{ goodsId: 21, dailyReward }] } } as unknown as typeof gg.gameMgr;
  expect(createData(21)).toEqual([{ rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 20 }]);
  expect(createData(2)).toBeUndefined();
});

test('mail and tower leave out emojis', () => {
  expect(rewardTypeTurn(reward(ERewardTypes.emote, 3))).toBeNull();
  expect(rewardTypeTurn(reward(ERewardTypes.card, 12))).toEqual({ type: EAwardType.PLANT, cardid: 12, num: 1 });
});

test('the types of cells and of rewards are translated into each other', () => {
  expect(rewardTypeToCell(ERewardTypes.battleProps)).toBe(IRewadItemType.fightProp);
  expect(rewardTypeToCell(ERewardTypes.randomDrawCard)).toBe(IRewadItemType.null);
  expect(cellToRewardType(IRewadItemType.talent)).toBe(ERewardTypes.talent);
});

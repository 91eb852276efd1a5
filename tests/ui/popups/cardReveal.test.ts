import { expect, test } from 'vitest';
import { Label } from '#engine';
import { DrawRewardType } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CommonCardDetails } from '#src/ui/popups/CommonCardDetails/CommonCardDetails';
import { ESource } from '#src/ui/popups/CommonCardDetails/ESource';
import type { CardDetailsData } from '#src/ui/popups/CommonCardDetails/reveals';
import { panelWorld } from '#tests/kit/panelWorld';

const reveal = PanelConfigs.CommonCardDetails;

const cards = (...plants: number[]) =>
  plants.map((rewardDetailType) => ({ rewardType: DrawRewardType.plant, rewardDetailType, rewardNum: 1 }));

async function show(data: CardDetailsData, spare = 0) {
  const plant = JSON.stringify({ id: 1, level: 1, excessCardsNum: spare });
  const world = await panelWorld({ server: { userCardMap: { 1: plant } } });
  const node = await world.open(reveal, data);
  return { ...world, popup: node.needComponent(CommonCardDetails) };
}

test('cards follow each other at the player’s pace, and the popup closes after the last one', async () => {
  const { popup, run, isOpen, events } = await show({ cardData: cards(1, 2) });
  expect(popup.btContinue.interactable).toBe(false);
  await run(1.5);
  expect([popup.btContinue.interactable, popup.labName.text]).toEqual([true, '草\n莓']);
  popup.onBtContinue();
  expect([popup.currIndex, popup.btContinue.interactable]).toEqual([1, false]);
  popup.onBtContinue();
  popup.onBtContinue();
  await run(2);
  expect([isOpen(reveal), events.filter((name) => name === 'UpdateDrawCardBoxShow').length]).toEqual([false, 1]);
});

test.each([
  ['a first copy from a box', { cardData: cards(1) }, 0, '获得新的普通精灵'],
  ['one more from a box', { cardData: cards(1) }, 1, '再次获得普通精灵'],
  [
    'three copies that began with this draw',
    { cardData: cards(1, 1, 1), source: ESource.drawCard },
    2,
    '获得新的普通精灵',
  ],
  ['a new plant out of two boxes', { cardData: cards(1, 1), source: ESource.commonGotBox }, 1, '获得新的普通精灵'],
  ['copies of a plant that was there', { cardData: cards(1, 1), source: ESource.drawCard }, 2, '再次获得普通精灵'],
  ['a skin', { skinData: { id: 3, cardId: 1, name: '夏日' } }, 0, '获得新皮肤'],
])('%s: %o', async (_name, data, spare, title) => {
  const { popup } = await show(data, spare);
  expect(popup.labTitle.text).toBe(title);
  expect([popup.tiaoguo.active, popup.btnDetails.active]).toEqual(Array(2).fill(!('skinData' in data)));
});

test('a plant that is raised before its reveal has ended shows the copies that are left', async () => {
  const { popup, run, catchOpenings, user } = await show({ cardData: cards(1), source: ESource.drawCard }, 7);
  const asked = catchOpenings();
  popup.onBtnUpStar();
  asked[0]!.shown?.();
  user.updateMyPlantData(1, { id: 1, level: 2, excessCardsNum: 3 });
  asked[0]!.closed?.();
  await run(2);
  expect(popup.commonLevelBar.$('_labText', Label)!.text).toMatch(/^3\//);
});

test('skipping a full draw leads to the page with all its cards, also while a box opens', async () => {
  const data = { cardData: cards(...Array<number>(10).fill(1)), source: ESource.pvpMallDrawCard, needBoxAni: true };
  const { popup, run, isOpen, catchOpenings } = await show(data);
  const asked = catchOpenings();
  popup.onBtJump();
  popup.onBtJump();
  await run(2);
  expect(popup.labTitle.text).toBe('再次获得超稀有精灵');
  expect(asked).toMatchObject([{ panel: PanelConfigs.pvpMallDrawCardResult, data: { data: data.cardData } }]);
  asked[0]!.shown?.();
  expect(isOpen(reveal)).toBe(false);
});

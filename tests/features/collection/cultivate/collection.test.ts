import { expect, test, vi } from 'vitest';
import { cardConfig } from '#content/battle/plantSheets';
import { Label, ToggleGroup } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { EFightItemUnlockTypes } from '#src/enums/rewards';
import { ProStuck } from '#src/enums/run';
import { CardGrid } from '#src/features/collection/cultivate/CardGrid';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { PlantCard } from '#src/features/collection/cultivate/PlantCard';
import { DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import type { FightItemConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { CommonCardDetails as CardDetails } from '#src/ui/popups/CommonCardDetails/CommonCardDetails';
import { ESource } from '#src/ui/popups/CommonCardDetails/ESource';
import { BookType, EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { panelWorld } from '#tests/kit/panelWorld';

const {
  cultivateInfo,
  cultivateNew,
  cultivateProficiency,
  cultivatePromotion,
  cultivateUnlockProps,
  cultivateUpgradeTip,
} = PanelConfigs;
const { luoshi, strawberry, pear } = ActionPlant;
const rowOf = (plantId: number) => cardConfig.find(({ id }) => id === plantId)!;

async function gardener({ gold = 5000, level = 4, copies = 50, plants = [strawberry] as number[] } = {}) {
  const record = (id: number) => JSON.stringify({ id, level, excessCardsNum: copies });
  const world = await panelWorld({
    server: { goldCoin: gold, userCardMap: Object.fromEntries(plants.map((id) => [id, record(id)])) },
  });
  const press = async (panel: (typeof PanelConfigs)['task'], name: string) => {
    world.tap(world.panelOf(panel).descendant(name)!);
    await world.run(0.3);
  };
  /** Raises the plant whose page is open, and closes the window that shows its new star. */
  const raise = async () => {
    await press(cultivateInfo, 'btnUpgrade');
    await world.run(6);
    world.tap(world.panelOf(cultivateUpgradeTip));
    await world.run(1);
  };
  return { ...world, press, raise };
}

test('owned plants stand above missing ones, a tier shows only its own, and an upgrade shows at once', async () => {
  const { open, press, raise, run, server, tap } = await gardener({ level: 2 });
  for (const panel of [cultivateInfo, cultivateUpgradeTip]) await gg.panelRouter.loadAsync(panel);
  const page = await open(cultivateNew);
  const grid = page.descendant('_plants')!.needComponent(CardGrid);
  const shown = () => grid.cards.map((card) => card.needComponent(PlantCard).plant!);
  expect(shown()[0]?.id).toBe(strawberry);
  tap(page.descendant('t6')!);
  await run(0.3);
  expect(new Set(shown().map(({ rank }) => rank))).toEqual(new Set([6]));
  tap(page.descendant('all')!);
  await run(0.3);

  server.answer('card/cardUpgradeV1', { error: 0, cardInfo: { id: strawberry, level: 3, excessCardsNum: 2 } });
  const card = grid.cards[0]!.needComponent(PlantCard);
  tap(card.node);
  await run(1);
  await raise();
  await press(cultivateInfo, '_btClose');
  await run(0.5);
  expect(card.$('_starLevel')?.components.map((label) => (label as { text?: string }).text)).toEqual(['2']);
});

test('after the lesson about a plant’s page, the collection shows all tiers again', async () => {
  const { open, press, run, tap } = await gardener();
  const page = await open(cultivateNew);
  tap(page.descendant('t3')!);
  await run(1);
  vi.spyOn(upper.guide, 'getGuideType').mockReturnValue(GUIDETYPE.CARDBOOK);
  vi.spyOn(upper.guide, 'getGuideStep').mockReturnValue(1);
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  await run(2);
  await press(cultivateInfo, '_btClose');
  await run(1);
  expect(page.descendant('_ranks')!.needComponent(ToggleGroup).chosen!.node.name).toBe('all');
});

test('a school without plants of the chosen tier says so, until there is something to show', async () => {
  const { open, run, tap } = await gardener();
  const page = await open(cultivateNew);
  const note = page.descendant('_note')!;
  const noted: boolean[] = [];
  for (const name of ['ghost', 't2', 't3', 't2', 'props']) {
    tap(page.descendant(name)!);
    await run(0.3);
    noted.push(note.active);
  }
  expect(noted).toEqual([false, true, false, true, false]);
});

test('the runes’ tab tells that it is closed, and the current one stays', async () => {
  const { open, run, tap } = await gardener();
  const page = await open(cultivateNew);
  const toasts = vi.spyOn(gg.tzUtils, 'showToast');
  for (const name of ['props', 'runes']) {
    tap(page.descendant('_tabs')!.need(name));
    await run(0.3);
  }
  const chosen = page.descendant('_tabs')!.needComponent(ToggleGroup).chosen!;
  expect([chosen.node.name, page.descendant('_props')!.active, toasts.mock.calls]).toEqual([
    'props',
    true,
    [['敬请期待']],
  ]);
});

test.each([
  ['gold', { gold: 10, copies: 0 }, ['金币不足', false]],
  ['copies', { copies: 0 }, [undefined, true]],
])('without enough %s nothing is asked of the server', async (_what, state, expected) => {
  const { isOpen, open, press, server, toasts, user } = await gardener(state);
  await gg.panelRouter.loadAsync(cultivatePromotion);
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  const { JB } = user;
  await press(cultivateInfo, 'btnUpgrade');
  expect([toasts.at(-1), isOpen(cultivatePromotion)]).toEqual(expected);
  expect([server.to('card/cardUpgradeV1').length, user.JB]).toEqual([0, JB]);
});

test('copies bought in the shop above a plant’s page show on that page when the shop closes', async () => {
  const { open, panelOf, run } = await gardener({ copies: 1 });
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  const copies = () => panelOf(cultivateInfo).descendant('_skinProgressBar')!.descendant('label')!;
  const before = copies().needComponent(Label).text;
  await open(PanelConfigs.ShopEntrance, { entranceType: ShopType.ShopNormal });
  gg.userMgr.addPlantCards(strawberry, 10);
  gg.panelRouter.hide({ panel: PanelConfigs.ShopEntrance });
  await run(1);
  expect(copies().needComponent(Label).text).toBe(before.replace('1/', '11/'));
});

test('a refused upgrade costs nothing and can be tried again', async () => {
  const { isOpen, open, press, run, server, user } = await gardener();
  server.answer('card/cardUpgradeV1', { error: 14 });
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  await press(cultivateInfo, 'btnUpgrade');
  await press(cultivateInfo, 'btnUpgrade');
  await run(2);
  expect([server.to('card/cardUpgradeV1').length, user.JB, isOpen(cultivateUpgradeTip)]).toEqual([2, 5000, false]);
});

test('each step of the cheers for a raised plant, and of its new star, is heard', async () => {
  const { open, press, run, server } = await gardener();
  for (const panel of [cultivateInfo, cultivateUpgradeTip]) await gg.panelRouter.loadAsync(panel);
  server.answer('card/cardUpgradeV1', { error: 0, cardInfo: { id: strawberry, level: 5, excessCardsNum: 2 } });
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  const sounds: string[] = [];
  gg.audioMgr = { playEffect: (path: string) => sounds.push(path) } as unknown as typeof gg.audioMgr;
  await press(cultivateInfo, 'btnUpgrade');
  await run(6);
  expect(sounds.filter((path) => !path.startsWith('main/'))).toEqual([
    'other/upgradeStar1',
    'other/upgradeStar2',
    'other/show01',
    'other/upgradeStar3',
    'other/starShow',
    'game/loveLose',
  ]);
});

test('two quick taps skip the cheers for a raised plant, and most of what follows', async () => {
  const { isOpen, open, panelOf, press, run, server, tap } = await gardener();
  await gg.panelRouter.loadAsync(cultivateUpgradeTip);
  server.answer('card/cardUpgradeV1', { error: 0, cardInfo: { id: strawberry, level: 5, excessCardsNum: 2 } });
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  await press(cultivateInfo, 'btnUpgrade');
  const seen: boolean[] = [];
  for (const pause of [0.7, 0.2, 0.2]) {
    tap(panelOf(cultivateInfo).descendant('_cheer')!);
    await run(pause);
    seen.push(isOpen(cultivateUpgradeTip));
  }
  await run(1);
  expect([seen, panelOf(cultivateUpgradeTip).descendant('_hint')!.active]).toEqual([[false, false, true], true]);
});

test('the arrows lead through a tier and on into the next one, and back', async () => {
  const { open, panelOf, press } = await gardener({ plants: [strawberry, pear] });
  const last = CultivateMgr.Inst.getShowPlantData(1).notGet.at(-1)!;
  const first = CultivateMgr.Inst.getShowPlantData(2).hasGet[0] ?? CultivateMgr.Inst.getShowPlantData(2).notGet[0]!;
  await open(cultivateInfo, { cardConfig: last, selRank: 1 });
  const name = () => (panelOf(cultivateInfo).descendant('_plantName')!.components[0] as { text?: string }).text;
  await press(cultivateInfo, '_btNext');
  expect([name(), CultivateMgr.Inst.cardInfoSelRank]).toEqual([first.name, 2]);
  await press(cultivateInfo, '_btLast');
  expect([name(), CultivateMgr.Inst.cardInfoSelRank]).toEqual([last.name, 1]);
});

test('drawn plants still wait when one of them was raised to the star that brings a look', async () => {
  const { isOpen, open, press, raise, run, server, toasts } = await gardener();
  const { CommonCardDetails } = PanelConfigs;
  for (const panel of [cultivateInfo, cultivateUpgradeTip]) await gg.panelRouter.loadAsync(panel);
  const drawn = { rewardType: DrawRewardType.plant, rewardDetailType: strawberry, rewardNum: 1 };
  const reveal = await open(CommonCardDetails, { cardData: [drawn, drawn], source: ESource.drawCard });
  await run(2);
  reveal.needComponent(CardDetails).onBtnUpStar();
  await run(1);
  server.answer('card/cardUpgradeV1', { error: 0, cardInfo: { id: strawberry, level: 5, excessCardsNum: 2 } });
  await raise();
  expect([isOpen(cultivateUpgradeTip), toasts.at(-1)]).toEqual([false, '获得新皮肤星夜草莓']);
  await press(cultivateInfo, '_btClose');
  await run(1);
  expect([reveal.isValid, reveal.activeInTree]).toEqual([true, true]);
});

test('after an upgrade the arrows still lead to the plant that stood beside it before', async () => {
  const { open, panelOf, press, raise, server } = await gardener({
    // Enough for one star, but not yet for the one that brings a look: its window would cover the arrows.
    gold: 3000,
    level: 3,
    copies: 10,
    plants: [strawberry, pear, ActionPlant.hg],
  });
  await gg.panelRouter.loadAsync(cultivateUpgradeTip);
  const [first, second] = CultivateMgr.Inst.getShowPlantData(0).hasGet;
  server.answer('card/cardUpgradeV1', { error: 0, cardInfo: { id: first!.id, level: 4, excessCardsNum: 0 } });
  await open(cultivateInfo, { cardConfig: first! });
  await raise();
  expect(CultivateMgr.Inst.isCanUpgradePlant(first!.id)).toBe(false);
  await press(cultivateInfo, '_btNext');
  const name = panelOf(cultivateInfo).descendant('_plantName')!.needComponent(Label).text;
  expect(name).toBe(second!.name);
});

test('a look can be worn once the player owns it', async () => {
  const { open, panelOf, run, tap, toasts, user } = await gardener();
  await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  const [, look] = panelOf(cultivateInfo).descendant('_list')!.children;
  tap(look!);
  await run(0.3);
  tap(look!.descendant('_btWear')!);
  await run(0.3);
  expect([toasts.at(-1), user.getCurrPlantSkin(strawberry)]).toEqual(['未解锁', 0]);
  user.addPlantSkin(11);
  tap(look!.descendant('_btWear')!);
  await run(0.3);
  expect(user.getCurrPlantSkin(strawberry)).toBe(11);
});

test('an item is unlocked for its price once, however often the button is pressed', async () => {
  const { isOpen, open, panelOf, press, run, server, tap, toasts, user } = await gardener({ gold: 2500 });
  const prop = CultivateMgr.Inst.getPropsConfig(9)!;
  server.answer('shop/buyFightItemV1', { error: 0 });
  await open(cultivateUnlockProps, { ...prop, unlock: 2, unlockNum: 2600 });
  await press(cultivateUnlockProps, '_btUnlockProps');
  expect(toasts.at(-1)).toBe('金币不足');
  await press(cultivateUnlockProps, '_btClose');
  await open(cultivateUnlockProps, { ...prop, unlock: 2, unlockNum: 2000 });
  const button = panelOf(cultivateUnlockProps).descendant('_btUnlockProps')!;
  tap(button);
  tap(button);
  await run(0.5);
  expect([user.JB, CultivateMgr.Inst.fightItemIsUnlock(9), isOpen(cultivateUnlockProps)]).toEqual([500, true, false]);
});

test('an unlocked item moves to the player’s own items at once', async () => {
  const { open, press, run, server, tap } = await gardener();
  await gg.panelRouter.loadAsync(cultivateUnlockProps);
  server.answer('shop/buyFightItemV1', { error: 0 });
  const page = await open(cultivateNew);
  tap(page.descendant('props')!);
  await run(1.2);
  const cards = () =>
    page
      .descendant('_props')!
      .needComponent(CardGrid)
      .cards.map((card) => card.needComponent(BaseClass));
  const unlocked = () => cards().filter((card) => !card.$('_locked')!.active);
  const canPay = (card: BaseClass) => CultivateMgr.Inst.isPropsUnlock(card.getData<FightItemConfigRow>()!.itemId);
  const wanted = cards().find(canPay)!;
  const { itemId } = wanted.getData<FightItemConfigRow>()!;
  expect(unlocked()).toEqual([]);
  tap(wanted.node);
  await run(1);
  await press(cultivateUnlockProps, '_btUnlockProps');
  expect(unlocked().map((card) => card.getData<FightItemConfigRow>()!.itemId)).toEqual([itemId]);
});

test('a battle item from a pass leads to that pass only once it is unlocked', async () => {
  const { catchOpenings, open, press, toasts, user } = await gardener();
  const prop = CultivateMgr.Inst.getPropsConfig(9)!;
  await open(cultivateUnlockProps, { ...prop, unlock: EFightItemUnlockTypes.luandou });
  const asked = catchOpenings();
  await press(cultivateUnlockProps, '_btGotoUnlock');
  expect([toasts.at(-1), asked.length]).toEqual(['乱斗通行证未解锁', 0]);
  user.getServerData().monthlyCardState.meleeBookPayState = 1;
  await press(cultivateUnlockProps, '_btGotoUnlock');
  expect(asked).toMatchObject([{ panel: PanelConfigs.ValuableBookEntrance, data: BookType.LuandouBook }]);
});

test('a battle item from the ranked rooms’ pass leads into the rooms and to that pass, once the rooms answer', async () => {
  const { isOpen, open, press, run } = await gardener();
  const { mainUiPanel, pvpInviteBook, pvpView, ValuableBookEntrance } = PanelConfigs;
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ ...gg.gameMgr.checkProUnlock(ProStuck.PVP), unLock: true });
  const enter = vi.spyOn(upper.pvp, 'enterPVP').mockResolvedValue();
  // The lobby opens its letter about the rooms by itself. Loaded only then, it would come later, and catch the taps.
  for (const panel of [pvpInviteBook, pvpView, ValuableBookEntrance]) await gg.panelRouter.loadAsync(panel);
  await open(mainUiPanel);
  await open(cultivateNew);
  await open(cultivateUnlockProps, { ...CultivateMgr.Inst.getPropsConfig(9)!, unlock: EFightItemUnlockTypes.pvpPass });
  const opened = () => [cultivateNew, cultivateUnlockProps, pvpView, ValuableBookEntrance].map(isOpen);
  await press(cultivateUnlockProps, '_btGotoUnlock');
  expect(opened()).toEqual([true, true, false, false]);
  enter.mockImplementation(() =>
    gg.panelRouter.showAsync({ panel: pvpView, data: { oldScore: 0, fromMainUI: false } }),
  );
  await press(cultivateUnlockProps, '_btGotoUnlock');
  await run(1);
  expect(opened()).toEqual([false, false, true, true]);
});

test.each([
  ['from the pass of locked ranked rooms', EFightItemUnlockTypes.pvpPass, true, /^竞技场/],
  ['from an event', EFightItemUnlockTypes.operateActivity, true, /^暂未开放$/],
  ['from the first charge where nobody can pay', EFightItemUnlockTypes.firstRecharge, false, /^暂未开放$/],
])('a battle item %s leads nowhere, and a tap tells why', async (_from, unlock, arePaymentsOpen, refusal) => {
  const { catchOpenings, open, press, toasts } = await gardener();
  vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(arePaymentsOpen);
  await open(cultivateUnlockProps, { ...CultivateMgr.Inst.getPropsConfig(9)!, unlock });
  const asked = catchOpenings();
  await press(cultivateUnlockProps, '_btGotoUnlock');
  expect([toasts.at(-1), asked]).toEqual([expect.stringMatching(refusal), []]);
});

test('a reached step of proficiency is claimed once', async () => {
  const { open, panelOf, run, server, tap } = await gardener();
  CultivateMgr.Inst.initCardProficientData(null, { [strawberry]: 12 });
  server.answer('card/getCardProficientRewardV1', { error: 0, rewardInfoBeans: [] });
  await open(cultivateProficiency, { cardId: strawberry });
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  const buttons = () =>
    panelOf(cultivateProficiency)
      .descendant('_steps')!
      .children.map((step) => step.descendant('_btTake')!);
  expect(buttons().map(({ active }) => active)).toEqual([true, false, false, false, false]);
  tap(buttons()[0]!);
  tap(buttons()[0]!);
  await run(0.5);
  expect([server.to('card/getCardProficientRewardV1').length, buttons()[0]!.active]).toEqual([1, false]);
  expect(reports).toHaveBeenCalledWith(ReportDef.ver2_9_8Port07, platform.version, '0');
  // The rewards on show may still be on their way.
  await vi.dynamicImportSettled();
});

test.each([
  ['plant of the tree', strawberry, ['_btDrawCard', '_btShopClick', '_btTrophyClick']],
  ['rare one', ActionPlant.grape, ['_btDrawCard', '_btShopClick', '_btSanctuary']],
  ['season’s plant', ActionPlant.heiwuchang, ['_btAdventure']],
])('a player who lacks copies of a %s is shown where to get some', async (_what, id, expected) => {
  const { open, panelOf, press } = await gardener({ copies: 0, plants: [id] });
  await gg.panelRouter.loadAsync(cultivatePromotion);
  await open(cultivateInfo, { cardConfig: rowOf(id) });
  await press(cultivateInfo, 'btnUpgrade');
  const ways = panelOf(cultivatePromotion).descendant('ways')!.children;
  expect(ways.filter(({ active }) => active).map(({ name }) => name)).toEqual(expected);
});

test('the button to the sanctuary opens its section of the shop', async () => {
  const { catchOpenings, open, press } = await gardener();
  await open(cultivatePromotion, {});
  const asked = catchOpenings();
  await press(cultivatePromotion, '_btSanctuary');
  expect(asked).toMatchObject([{ panel: PanelConfigs.ShopEntrance, data: { mallType: EShopMenuIndex.card } }]);
});

test.each([
  ['of the tree leads there', pear, null, [PanelConfigs.drawCard], []],
  ['of the open recharge activity leads there', luoshi, 'isOpenHylsActivity', [PanelConfigs.rechargeActivity], []],
  ['of the open cumulative top-up leads there', luoshi, 'isOpenTotalTopUp', [PanelConfigs.totalTopUp], []],
  ['of the closed activity says so', luoshi, null, [], ['限定精灵只能运营活动获得，活动暂未开启']],
  ['of a season says where it comes from', ActionPlant.heiwuchang, null, [], ['赛季精灵只能在赛季宝箱中获得']],
])('a missing plant %s', async (_what, id, activity, panels, words) => {
  const { catchOpenings, open, press, toasts, user } = await gardener();
  user.addAllRoundNum(1);
  if (activity) answer({ recharge: { [activity]: () => true } });
  await open(cultivateInfo, { cardConfig: rowOf(id) });
  const asked = catchOpenings();
  await press(cultivateInfo, 'btnUpgrade');
  expect([asked.map(({ panel }) => panel), toasts]).toEqual([panels, words]);
});

test.each([
  ['the first level of the talent', 1, '天赋解锁', 5],
  ['that level is reached', 6, '天赋提升', 9],
  ['the last level is reached', 14, null, null],
])('a plant’s stars mark the next one that improves its talent: %s', async (_what, level, words, star) => {
  const { open } = await gardener({ level });
  const page = await open(cultivateInfo, { cardConfig: rowOf(strawberry) });
  const tip = page.descendant('_talentTip')!;
  const marked = page.descendant('_stars')!.children.findIndex(({ x }) => x === tip.x) + 1;
  expect(tip.active ? [tip.need('label').needComponent(Label).text, marked] : [null, null]).toEqual([words, star]);
});

import { expect, test, vi } from 'vitest';
import { welcomeMail } from '#content/rewards/mails';
import { findWayOut, Label, pressWayOut, toWorld } from '#engine';
import { Haste } from '#src/engine/controls/Haste';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { type ButtonName, buttons, names } from '#src/features/lobby/buttons';
import { RecommonPlantActivityMgr } from '#src/features/rewards/activities/recommended/RecommonPlantActivityMgr';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { costOf, TEN } from '#src/features/shop/draws/Draws';
import { DrawCardPoolType } from '#src/features/shop/draws/pools';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { setPlatform } from '#src/platform/records/current';
import { PlatformConfig_web } from '#src/platform/records/PlatformConfig_web';
import { vq_common } from '#src/platform/vq_common';
import { plantRows } from '#src/player/plants/plantRows';
import { newPlant } from '#src/player/record/ServerRecord';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { upper } from '#src/upper/index';
import { inLobby } from './fixture';

/** A player for whom everything is open. */
const wealthy = {
  runs: 20,
  cups: 2000,
  server: {
    highRechargeState: 1,
    userFunctionLockStateMap: { 4: 'true' },
    userExpInfo: { userRating: 9, userExp: 0, needExp: 9 },
  },
};
const openAll = (): void => {
  gg.userMgr.getServerData().registerTime = vq_common.servertime.now;
  for (const activity of ['isOpenHylsActivity', 'isOpenRuneActivity', 'isOpenTotalTopUp'] as const)
    upper.recharge[activity] = () => true;
  upper.newPlayerTasks.isShowNewPlayerBtn = () => true;
  upper.optionalCompensation.isShowOptionalBtn = () => true;
  vi.spyOn(RecommonPlantActivityMgr.getInstance(), 'isRecommonGiftOpen').mockReturnValue(true);
  const ranking = MeleeRankActivityMgr.INST;
  vi.spyOn(ranking, 'checkRisingStarOpen').mockReturnValue({ isOpen: true, isPop: false });
  vi.spyOn(ranking, 'isWeekOpen', 'get').mockReturnValue(true);
  vi.spyOn(ranking, 'resetTime', 'get').mockReturnValue(Number.MAX_SAFE_INTEGER);
  Object.assign(upper.newYear, { isOpen: true });
  vi.spyOn(MailMgr.Inst, 'canMail').mockReturnValue({ ...welcomeMail(0), mailId: 1 });
  vi.spyOn(vq_common.config, 'getOpenVipState').mockReturnValue(2);
};

/** Buttons that are shown only in mini-game runtimes and phone apps. */
const elsewhere = ['btnTTEnter', 'gl', 'gameGroup', 'feadBackBtn'];
/** Buttons that enter a mode and open no panel. */
const modes: readonly string[] = ['toTestGame', 'btnPeakGame'];

test('every button opens its panel, and works again after a failed load', async () => {
  const { lobby, tap, run, asked, opened } = await inLobby(wealthy, openAll);
  lobby._moreShowBtns = true;
  lobby._checkAllBtnShow();
  lobby.at('layoutNode').active = true;
  const there = names.filter((name) => lobby.at(name).activeInTree && !modes.includes(name));
  expect(names.filter((name) => !there.includes(name) && !modes.includes(name))).toEqual(elsewhere);
  for (const name of there)
    for (let i = 1; i <= 2; i++) {
      // A touch beside the drawer shuts it.
      lobby.at('layoutNode').active = true;
      await run(0.1);
      tap(lobby.at(name));
      await run(0.3);
      const { panel, shown } = asked.pop() ?? {};
      expect(`${name} ${panel?.prefabPath}`).toBe(`${name} ${buttons[name].panel.prefabPath}`);
      (shown as ((error: Error) => void) | null)?.(new Error('offline'));
      await run(0.6);
    }
  expect(opened()).toEqual([]);
});

test('a newcomer’s buttons tell what is still closed', async () => {
  const { lobby, opened, run, tap } = await inLobby({ runs: 1 }, () => {
    vi.spyOn(MeleeRankActivityMgr.INST, 'checkRisingStarOpen').mockReturnValue({ isOpen: true, isPop: false });
  });
  const toasts = vi.spyOn(gg.tzUtils, 'showToast');
  for (const name of ['btnRank', 'biandui', 'btnBaodian'] as const) {
    tap(lobby.at(name));
    await run(0.3);
  }
  expect([opened(), toasts.mock.calls.flat()]).toEqual([[], ['暂未开启!', '编队未解锁', '魔塔需要155奖杯解锁']]);
});

test('a touch that comes with the lobby was meant for what lay above it', async () => {
  const { lobby, opened, run, tap } = await inLobby();
  const haste = new Haste();
  const place = toWorld(lobby.at('btnTask'));
  gg.eventManager.emit('backMain');
  haste.press(place, performance.now());
  tap(lobby.at('btnTask'));
  await run(0.6);
  // The next tap isn't taken for a hasty one.
  expect([opened(), haste.press(place, performance.now() + 600)]).toEqual([[], true]);
  tap(lobby.at('btnTask'));
  expect(opened()).toEqual(['task']);
});

test('where nobody can pay, the buttons for news and for the community tell that they are closed', async () => {
  const host = { runtime: 'wxgame', wx: { getSystemInfo() {} } } as const;
  const world = await inLobby({ ...wealthy, host }, () => {
    setPlatform(Object.assign(new PlatformConfig_web(), { isWeb: false }));
    vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(false);
  });
  const { lobby, opened, run, tap, toasts } = world;
  for (const name of ['gongGao', 'gameGroup'] as const) {
    // A tap shuts the drawer.
    lobby.at('layoutNode').active = true;
    await run(0.3);
    tap(lobby.at(name));
  }
  expect([opened(), toasts, isRed(world, 'gameGroup')]).toEqual([[], ['暂无公告!', '暂未开放!'], false]);
});

test('operators hear of the mall’s button, not of the other one that leads there', async () => {
  const { lobby, run, tap } = await inLobby(wealthy, openAll);
  const reports = vi.spyOn(ReportMgr.inst, 'reportEvent');
  for (const name of ['btnMall', 'mallCardAward'] as const) {
    tap(lobby.at(name));
    await run(1);
  }
  expect(reports.mock.calls).toEqual([[ReportDef.ver2_9_8Port05]]);
});

test('the lobby keeps its size while a spark leads a newcomer to the tasks', async () => {
  const { lobby, node, run, opened } = await inLobby(wealthy, openAll);
  lobby.newPlayerFirstOpen();
  const sizes = new Set<number>();
  for (let i = 0; i < 25; i++) {
    await run(0.1);
    sizes.add(node.scale);
  }
  expect([opened(), ...sizes]).toEqual([['newPlayerTaskNew'], 1]);
});

test('the mail button disappears at a tap when the last mail has expired', async () => {
  const { lobby, tap, opened } = await inLobby(wealthy, openAll);
  vi.spyOn(MailMgr.Inst, 'canMail').mockReturnValue(null);
  tap(lobby.at('mailBtn'));
  expect([lobby.at('mailBtn').active, opened()]).toEqual([false, []]);
});

test('the button for plants of choice appears as soon as the player has an item for one', async () => {
  const { lobby } = await inLobby();
  expect(lobby.at('btnOptional').active).toBe(false);
  upper.optionalCompensation.isShowOptionalBtn = () => true;
  gg.eventManager.emit('updateOptionalCompensationData');
  expect(lobby.at('btnOptional').active).toBe(true);
});

const rowOf = ({ lobby }: Awaited<ReturnType<typeof inLobby>>): string[] =>
  lobby
    .at('sytb')
    .children.filter(({ active }) => active)
    .toSorted((a, b) => a.x - b.x)
    .map(({ name }) => name);

test('urgent activities come first, the others by weight, and the arrow reveals those that don’t fit', async () => {
  const world = await inLobby(wealthy, () => {
    openAll();
    upper.newPlayerTasks.isShowNewPlayerBtn = () => false;
  });
  const first = [
    'totalTopUpActivityBtn',
    'runeActivityBtn',
    'btnLinHuActive',
    'mailBtn',
    'btnGetDiamond',
    'sevenAdventureBtn',
  ];
  expect(rowOf(world)).toEqual([...first, 'btnMore']);
  const spread = async () => {
    world.tap(world.lobby.at('btnMore'));
    await world.run(0.4);
    return rowOf(world);
  };
  expect(await spread()).toEqual([...first, 'firstCharge', 'btnRecommond', 'btnWelfareCenter', 'btnMore']);
  expect(await spread()).toEqual([...first, 'btnMore']);
});

const isRed = ({ lobby }: Awaited<ReturnType<typeof inLobby>>, name: ButtonName): boolean => lobby.isRed(name);

test('red points follow the server’s summary, the game’s events and what the player has looked at', async () => {
  const world = await inLobby({ ...wealthy, host: { runtime: 'wxgame', wx: { getSystemInfo() {} } } });
  const { server, run, lobby, tap } = world;
  const red = () => (['btnTrophy', 'btnWelfareCenter', 'gl'] as const).filter((name) => isRed(world, name));
  expect(red()).toEqual(['gl']);
  expect(lobby.at('btn_gengduo').need('red').active).toBe(true);
  gg.eventManager.emit('OnUpdateRedPot', { trophy: true });
  await run(0.1);
  expect(red()).toEqual(['btnTrophy', 'gl']);
  server.answer('userInfo/getRedPointDataV1', { error: 0, data: { signInRedPointState: true } });
  await run(61);
  expect(red()).toEqual(['btnWelfareCenter', 'gl']);
  server.spoil('userInfo/getRedPointDataV1', 'refuse');
  await run(60);
  expect(red()).toEqual(['btnWelfareCenter', 'gl']);
  lobby.at('layoutNode').active = true;
  await run(0.1);
  tap(lobby.at('gl'));
  expect(red()).toEqual(['btnWelfareCenter']);
});

test('the tree calls as soon as the player can pay for ten plants, or take one out of a box', async () => {
  const world = await inLobby(wealthy, () => gg.userMgr.addGuide(GUIDETYPE.LOTTERYCARD));
  const empty = { diamonds: 0, userGoldSeed: 0, diamondsOneDrawTicket: 0, diamondsTenDrawTicket: 0 };
  const calls = async (purse: object) => {
    Object.assign(gg.userMgr.getServerData(), empty, purse);
    gg.eventManager.emit('OnUpdateRedPot', {});
    await world.run(0.1);
    return isRed(world, 'zhaomu');
  };
  const { Diamond, Seed } = DrawCardPoolType;
  const [diamonds, userGoldSeed] = [costOf(Diamond, TEN).num, costOf(Seed, TEN).num];
  const poor = { diamonds: diamonds - 1, userGoldSeed: userGoldSeed - 1, diamondsOneDrawTicket: 9 };
  expect(await calls(poor)).toBe(false);
  for (const enough of [{ diamonds }, { userGoldSeed }, { diamondsOneDrawTicket: 10 }, { diamondsTenDrawTicket: 1 }])
    expect([enough, await calls(enough)]).toEqual([enough, true]);
  // The first box of this pool brings copies of a super-rare plant that the player has.
  const { id } = plantsOfChoice(plantRows(), { rarity: PlantRareType.superRare })[0]!;
  const open = { chooseGiftProgressMap: { [Seed]: '30' } };
  expect(await calls({ ...open, userCardMap: {} })).toBe(false);
  expect(await calls({ ...open, userCardMap: { [id]: JSON.stringify(newPlant(id)) } })).toBe(true);
});

test('the red points of rewards that were taken in a panel go when it closes', async () => {
  const world = await inLobby(wealthy, openAll);
  const { run, server } = world;
  const told = (isWaiting: boolean) =>
    server.answer('userInfo/getRedPointDataV1', {
      error: 0,
      data: {
        randomShopFreeGoodsState: isWaiting,
        levelPackageRewardsNotReceived: isWaiting,
        towerPassRewardsNotReceived: isWaiting,
      },
    });
  const red = () => (['btnMall', 'btnWelfareCenter', 'btnBaodian'] as const).map((name) => isRed(world, name));
  told(true);
  await run(61);
  expect(red()).toEqual([true, true, true]);
  told(false);
  gg.eventManager.emit('backMain');
  await run(0.3);
  expect(red()).toEqual([false, false, false]);
});

test('the drawer opens by its handle, and closes by that, by a touch elsewhere and by the back key', async () => {
  const { lobby, tap, run } = await inLobby(wealthy);
  const press = async (spot: string) => {
    tap(lobby.at(spot));
    await run(0.4);
    return lobby.at('layoutNode').active;
  };
  expect([await press('btn_gengduo'), await press('btn_gengduo')]).toEqual([true, false]);
  expect([await press('btn_gengduo'), await press('layoutNode'), await press('player')]).toEqual([true, true, false]);
  await press('btn_gengduo');
  pressWayOut();
  await run(0.4);
  expect([lobby.at('layoutNode').active, findWayOut()]).toEqual([false, null]);
});

test('an open drawer doesn’t lie over what a lesson points at', async () => {
  const { lobby, run, tap } = await inLobby(wealthy);
  vi.spyOn(gg.userMgr, 'hasGuide').mockImplementation((id) => id !== GUIDETYPE.BOSSOPEN);
  tap(lobby.at('btn_gengduo'));
  await run(0.4);
  const wasOpen = lobby.at('layoutNode').active;
  expect([wasOpen, lobby.needGuidNew(), lobby.at('layoutNode').active]).toEqual([true, true, false]);
});

test('banners take turns; those that come later don’t', async () => {
  const { lobby, run, tap, opened } = await inLobby({ ...wealthy, runs: 2 });
  const banner = () => lobby.at('haibao').children.find(({ active }) => active)!;
  const seen = [banner().name];
  await run(4.4);
  seen.push(banner().name);
  tap(banner());
  await run(4.4);
  seen.push(banner().name);
  expect([seen, opened()]).toEqual([['banner_1', 'banner_3', 'banner_4'], ['ShopEntrance']]);
});

test('the diamond video’s button counts down to the next one', async () => {
  const { lobby, run, user } = await inLobby({ ...wealthy, server: { adBuyDiamondsRemainderNum: 3 } });
  const caption = () => lobby.at('btnGetDiamond').need('label').needComponent(Label).text;
  user.sevenDaysAward_lastRedPointTimes = vq_common.servertime.now;
  user.lastGetDiamondTime = vq_common.servertime.now - 290_000;
  gg.eventManager.emit('OnUpdateRedPot', { online: true });
  await run(0.1);
  expect([caption(), lobby.isRed('btnGetDiamond')]).toEqual(['00:10', false]);
  await run(11);
  expect([caption(), lobby.isRed('btnGetDiamond')]).toEqual(['钻石', true]);
});

import { expect, test, vi } from 'vitest';
import { bossLevelSheet } from '#content/battle/bosses/index';
import { fightItemConfig } from '#content/battle/foods';
import { cardConfig } from '#content/battle/plantSheets';
import { runeConfig } from '#content/battle/runes';
import { towerRobotConfig } from '#content/modes/tower/floors';
import { towerRewardConfig } from '#content/modes/tower/rewards';
import { welcomeMail } from '#content/rewards/mails';
import { contestRewards } from '#content/rewards/ranks';
import { serverTables } from '#content/serverTables';
import {
  assets,
  Button,
  boundingRect,
  type Component,
  type ComponentClass,
  director,
  findWayOut,
  type Node,
  services,
  takersAt,
} from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { EShowType } from '#src/enums/EShowType';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { OptionalCompensationSelType } from '#src/features/rewards/choices/OptionalCompensationMgr';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { NewYearActivityMgr } from '#src/features/rewards/newYear/NewYearActivityMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { DrawRewardType } from '#src/framework/data/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { getPanelBundleName } from '#src/framework/loading/resourcePath';
import { BundleConfigs, PanelView } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs, type PanelName } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { rankedLights } from '#src/ui/kit/rankedGrounds';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { arenaNeeds } from '#tests/features/modes/arena/samples';
import { missionNeeds, missionsUnderWay } from '#tests/features/modes/missions/samples';
import { roomNeeds } from '#tests/features/modes/rooms/samples';
import { tournamentNeeds } from '#tests/features/modes/tournament/samples';
import { layoutFaults } from '#tests/kit/layout';
import { prefabModules } from '#tests/kit/prefabs';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

const slot = { rewardType: 1, detailRewardType: 1, rewardNum: 3, payType: 1, payNum: 500, rewardState: 0 };
const onSale = (goods: Partial<typeof slot> = {}) => ({ slot: { ...slot, ...goods }, buy: async () => {} });
const shopNeeds = {
  mallPayPlanted: onSale(),
  mallPayPlant: onSale({ detailRewardType: 36 }),
  mallPayProp: onSale({ rewardType: 2, detailRewardType: EAwardType.MEDICAL }),
  mallPaySkin: { skinInfo: serverTables.skinConfig[0]! },
  mallCustomPopup: { groupId: 3, callback() {} },
  DiscountPopup: { callback() {} },
  OnePricePack: { plantID: ActionPlant.juzi },
  sevenDaysAwardTips: serverTables.watchVideoSevenDayActivityConfig[6]!,
};

const found = [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.BlueRunePiece, rewardNum: 3 }];
const towerNeeds = {
  towerGameResult: { isWin: true, data: found },
  towerRoundResult: { rewards: found },
  TowerRuneShopInfo: { runeData: runeConfig[0]!, func() {}, configId: 1000 + runeConfig[0]!.id },
  towerBossMessage: { targetRobotData: towerRobotConfig[9]!, awardConfig: towerRewardConfig[9]! },
};

/** What panels are opened with that show nothing without it. */
const needs: { readonly [K in PanelName]?: (typeof PanelConfigs)[K]['takes'] } = {
  commonGotTips: [
    { type: EAwardType.GOLD, cardid: null, num: 5 },
    { type: EAwardType.PLANT, cardid: 1, num: 1 },
  ],
  CommonCardDetails: { cardData: [{ rewardType: DrawRewardType.plant, rewardDetailType: 1, rewardNum: 1 }] },
  drawCardBoxPopup: { boxType: 1 },
  drawCardChoosePopup: { cardPoolId: 1, quality: 3 },
  drawCardPoolPreview: { cards: [80, 3, 1] },
  drawCardResult: { data: [{ rewardType: DrawRewardType.plant, rewardDetailType: 80, rewardNum: 1 }] },
  pvpMallCardPoolPreview: { cards: [80, 3, 1] },
  pvpMallDrawCardResult: { data: [{ rewardType: DrawRewardType.plant, rewardDetailType: 80, rewardNum: 1 }] },
  AgainTenAward: { config: serverTables.flRaffleTicketConfig[0]!, cb() {} },
  commonItemInfo: { showData: { type: EShowType.prop, id: EAwardType.GOLD } },
  commonPlantInfo: { cardId: 1 },
  commonRuleTips: { tipId: ETipID.pve },
  commonDialog: { title: '提示', content: '确定？' },
  GotPlantNewPlayer: { plantID: 59 },
  teachPant: { videoUrl: 'pitaya' },
  TeachResult: { result: true },
  teamEditorChoose: { gameMode: GAMEMODE.nomal },
  teamEditorEdit: { teamIndex: 1 },
  teamEditReplaceTip: { replacePlantId: [[5, 3]], cardType: 1, teamName: '队伍1' },
  gbaVideo: { teamid: 1 },
  taskComplete: 301,
  taskReward: { taskId: 1, num: 10, type: EAwardType.JEWEL },
  GuideNew: { g_Type: GUIDETYPE.NEWUSER, g_step: 11, isTemp: true },
  gameLoad: { loadOverCb() {} },
  GageTaskBossInfo: { config: bossLevelSheet[0]! },
  reLifeOfgetLifeCard: { propID: EAwardType.PACKET, usedData: { useTime: 0, useAllTime: 0 } },
  usePropCard: { propID: EAwardType.PACKET, usedData: { useTime: 0, useAllTime: 0 } },
  useAdCard: { propID: EAwardType.ADFREE, usedData: { useTime: 0, useAllTime: 0 } },
  optionalCompensation: OptionalCompensationSelType.allRare,
  advChooseCardPopup: { data: { rewardID: 1 }, callback() {} },
  cultivateInfo: { cardConfig: cardConfig[0]! },
  cultivateStarInfo: { cardId: 1 },
  cultivateUpgradeTip: { plantId: 1, skipAni: true },
  cultivateProficiency: { cardId: 1 },
  cultivateUnlockProps: fightItemConfig[0]!,
  optionalPlant: { plantListIds: [1, 2, 36], isSetMaskForNotMyPlant: true },
  RisingStarEnd: { loopPhase: 1, ranking: 2, score: 180, reward: contestRewards(1)[1]!.reward },
  ...shopNeeds,
  FeadBackChat: { conversation: { chatType: 1, key: null }, talk() {}, showHistory() {} },
  GageMarketFilter: { filterData: [] },
  GageChoosePop: { chooseType: 1, config: { id: '1', cardId: 9, cardLevel: 12, cardPrice: 40, name: '小苗' } },
  GageChoosePlantListing: cardConfig[0]!,
  ...missionNeeds,
  ...roomNeeds,
  ...towerNeeds,
  ...tournamentNeeds,
  ...arenaNeeds,
  rewardShow: [{ caption: '2胜', rewards: found, isReached: true }],
  BlindBox: { rewards: [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 5 }] },
  CommonChosePlantPopup: {
    callback() {},
    itemData: { itemType: ERewardTypes.optionalCard, itemId: 1, itemNum: 1 },
  },
  ChoseRunePopup: {
    callback() {},
    itemData: { rewardType: ERewardTypes.runeChoose, detailRewardType: 0, rewardNum: 1 },
  },
  buyGiftPopover: {
    rewards: [{ itemType: ERewardTypes.optionalCard, itemId: 2, itemNum: 5 }],
    other: { goodsId: 1, payNum: 30 },
  },
};

/** Sets up what has happened before these panels open. */
const before: { [K in PanelName]?: () => void } = {
  GameView() {
    const { won, lost } = RoundResult;
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    const rounds = [won, won, lost];
    const row = [{ name: 'hg', eatNum: 3 }, { name: 'apple' }, null, { name: 'strawberry' }, null];
    gg.userMgr.data.gameData = {
      roundData: rounds,
      tempRoundData: rounds,
      lifeNum: 4,
      jbNum: 5,
      plantLeftData: row,
    } as never;
  },
  towerHomePage() {
    // The pass has already been offered today.
    gg.storage.setItem('MotaBookAutoPopTime', String(services.wall.now()));
  },
  GameView_pvp() {
    // The player has already had the lesson of the ranked rooms.
    gg.userMgr.showPvpGuide();
  },
  GameView_worldBoss() {
    gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
    Object.assign(WorldBossMgr.Inst.worldBossInfo, { bossHP: 500, bossTotalHP: 900 });
  },
  GameView_PeakFinals() {
    vi.spyOn(PeakBattleMgr.Inst, 'Running').mockReturnValue(new Promise(() => {}));
  },
  pvpMatch() {
    vi.spyOn(PVPMgr.Inst, 'requestMatch').mockReturnValue(new Promise(() => {}));
  },
  chapterGifts() {
    gg.userMgr.addCup(3000);
  },
  mail() {
    vi.spyOn(MailMgr.Inst, 'canMail').mockReturnValue({ ...welcomeMail(0), mailId: 1 });
  },
  sevenAdventure() {
    gg.userMgr.data.sevenActiveBeginTime = vq_common.servertime.now;
  },
  NewYearActivity() {
    vi.spyOn(NewYearActivityMgr.Inst, 'isOpen', 'get').mockReturnValue(true);
  },
  videoExport() {
    vi.spyOn(gg.customAdMgr, 'getExcitationList').mockResolvedValue([{ title: '果园' }]);
  },
};

for (const name of ['dispatch', 'dispatchRewardQuick', 'dispatchRewardShow', 'dispatchSelectPlant'] as const)
  before[name] = missionsUnderWay;
before.GameFighting_dispatch = missionsUnderWay;

const inRankedWeek = (): void => {
  gg.userMgr.addCup(400);
  const resetTime = vq_common.servertime.now + DAY;
  MeleeRankActivityMgr.INST.risingStarData = { isOpen: true, loopPhase: 4, resetTime };
};
for (const name of ['meleeRankActivity', 'RisingStarActivity', 'RisingStarStart'] as const) before[name] = inRankedWeek;

const fileOf = (record: PanelRecord): string => {
  const { bundle, panel } = getPanelBundleName(record);
  return `/assets/${bundle}/${panel}.ts`;
};

const built = (Object.keys(PanelConfigs) as PanelName[]).filter((name) => fileOf(PanelConfigs[name]) in prefabModules);

test('every prefab lies where the game asks for it', () => {
  const asked = [...Object.values(PanelConfigs).map(fileOf), ...Object.values(prefabs).map((p) => `/assets/${p}.ts`)];
  for (const id of Object.keys(rankedLights)) asked.push(`/assets/pvp/prefabs/pvpMap/map${id}.ts`);
  expect(Object.keys(prefabModules).filter((file) => !asked.includes(file))).toEqual([]);
});

/** Bundles with what every screen uses. */
const alwaysThere: readonly string[] = [
  BundleConfigs.ResComm,
  BundleConfigs.ResPreLoad,
  BundleConfigs.ResLaterLoad,
  BundleConfigs.resFirstLoad,
  BundleConfigs.mainbundleHalvex,
];

/** Bundles that these panels fetch for the screen after them. */
const fetchedAhead: { readonly [K in PanelName]?: string | readonly string[] } = {
  bootPanel: [BundleConfigs.MainUI, BundleConfigs.ResUnCash17],
  // Its pictures are those of a match.
  game1v1TalentMap: BundleConfigs.ResGame1v1,
  game1v1TalentUpLevel: BundleConfigs.ResGame1v1,
  // The guards of its missions.
  dispatch: BundleConfigs.resChanllenge,
  gameLoad: BundleConfigs.resGameView,
  // The pictures of the limited activities' tabs.
  welfareCenter: BundleConfigs.ResUnCash16,
  // Their result, which must be there without a network.
  cardFight1: BundleConfigs.BundleArenaCommonWin,
  cardFight2: BundleConfigs.BundleArenaCommonWin,
  // The bosses themselves.
  towerBossMessage: BundleConfigs.ResTowerGame,
  // Their fights are those of the adventure.
  GameView_Test: BundleConfigs.resGameView,
  GameView_Teach: BundleConfigs.resGameView,
};

/** Bundles that hold panels. Those with nothing but pictures and skeletons are left to the picture cache. */
const panelBundles = [...new Set(Object.values(PanelConfigs).map((record) => getPanelBundleName(record).bundle))];

/** Shapes of screens: width to height. */
const SCREENS = [
  [16, 9],
  [4, 3],
  [20, 9],
] as const;

const countListeners = (bus: object): number =>
  Object.values(bus)
    .filter((lists) => lists instanceof Map)
    .reduce((sum, lists) => sum + [...lists.values()].flat().length, 0);

/**
 * Finds buttons that call the same method twice: every component on `BaseClass` binds all buttons below it. Noises and
 * double clicks don't count, since all of them share these.
 */
function calledTwice(panel: Node): string[] {
  const shared = ['_onBtSound', '_onBtDoubleClick'];
  return panel.getComponentsInChildren(Button).flatMap(({ handlers, node }) => {
    const names = handlers.map(({ handler }) => handler).filter((name) => !shared.includes(name));
    return new Set(names).size < names.length ? [`${node.name} calls ${names.join(' and ')}`] : [];
  });
}

/** Windows and pages in which the back key does nothing. */
const stays: readonly PanelName[] = [
  // home
  ...(['bootPanel', 'mainUiPanel'] as const),
  // goes by itself
  ...(['gameLoad', 'BossArrive', 'GameFighting_dispatch', 'levelUp'] as const),
  // has to be answered, or learned
  ...(['battleChooseTalent', 'buffView', 'enterForever', 'GuideNew', 'pitayaAndGtgGet'] as const),
];

/** Whether the panel takes touches up to its upper corners. Pages of a hub don't: the hub has the way out. */
function coversAll(panel: Node): boolean {
  const { x, y, width, height } = boundingRect(panel);
  const inset = 3;
  return [x + inset, x + width - inset].every((at) => takersAt(panel, { x: at, y: y + height - inset }).length > 0);
}

/** Collects what panels and their rows look for and don't have. */
function watchLookUps(): Set<string> {
  const missing = new Set<string>();
  const find = BaseClass.prototype.$ as (name: string, kind?: ComponentClass) => Component | null;
  vi.spyOn(BaseClass.prototype, '$').mockImplementation(function (
    this: BaseClass,
    name: string,
    kind?: ComponentClass,
  ) {
    const found = find.call(this, name, kind);
    if (!found) missing.add(`${this.constructor.name} has no ${name}${kind ? ` with a ${kind.name}` : ''}`);
    return found;
  });
  return missing;
}

test.each(built)('%s finds its pieces, keeps to every screen, and leaves nothing behind', async (name) => {
  const { open, run, clock, isOpen } = await servedWorld({ save: regular });
  const missing = watchLookUps();
  before[name]?.();
  const record = PanelConfigs[name];
  const untidy: string[] = [];
  const openAndClose = async ([width, height]: readonly [number, number]) => {
    services.screen.fit(width, height);
    await open(record, needs[name]).catch((error) => {
      // A panel often doesn't open because it lacks a piece.
      throw missing.size > 0 ? new Error([...missing].join(', ')) : error;
    });
    expect(isOpen(record)).toBe(true);
    await run(1);
    untidy.push(...layoutFaults(gg.panelRouter.getPanel(record)!).map((fault) => `${width}:${height} ${fault}`));
    untidy.push(...calledTwice(gg.panelRouter.getPanel(record)!));
    if (!stays.includes(name) && coversAll(gg.panelRouter.getPanel(record)!) && !findWayOut())
      untidy.push(`${width}:${height} ignores the back key`);
    gg.panelRouter.hide({ panel: record });
    // What is still loading may take real time.
    await vi.dynamicImportSettled();
    await run(3);
    return {
      listeners: countListeners(gg.eventManager) + countListeners(vq_common.event),
      timers: director.timers.size + director.tasks.size + clock.pending,
    };
  };
  // Managers that wake up at the first opening stay.
  const first = await openAndClose(SCREENS[0]);
  for (const screen of SCREENS.slice(1)) {
    const { listeners, timers } = await openAndClose(screen);
    expect(listeners).toBe(first.listeners);
    // One of them may have run out by now.
    expect(timers).toBeLessThanOrEqual(first.timers);
  }

  const blocker = director.scene?.descendant('_bkNode_block');
  expect([isOpen(record), blocker?.active ?? false, gg.panelRouter.getPanel(record)]).toEqual([false, false, null]);
  const isCached = record.isCach || record.prefabPath.includes(PanelView.CachView);
  const mayStay = [
    ...alwaysThere,
    ...[fetchedAhead[name] ?? []].flat(),
    ...(isCached ? [getPanelBundleName(record).bundle] : []),
  ];
  const left = panelBundles.filter((bundle) => assets.bundle(bundle) && !mayStay.includes(bundle));
  expect(left, 'bundles that stay loaded, and aren’t in `fetchedAhead`').toEqual([]);
  expect([...missing]).toEqual([]);
  expect(untidy).toEqual([]);
});

import { expect, onTestFinished, test, vi } from 'vitest';
import { boundingRect, director, Label, type Node, RichText, touches, toWorld, wait } from '#engine';
import { recordFight } from '#src/battle/core/record/computeFight';
import { ACTIONTYPE } from '#src/battle/core/record/FightServerState';
import { rowNow } from '#src/battle/run/rowNow';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { TalentType } from '#src/enums/talents';
import { EmojiBubble } from '#src/features/modes/rooms/emojis/EmojiBubble';
import { EmojiMgr } from '#src/features/modes/rooms/emojis/EmojiMgr';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import type { PVPData } from '#src/features/modes/rooms/PvpState';
import { RowReports } from '#src/features/modes/rooms/RowReports';
import { GameFighting_pvp } from '#src/features/modes/rooms/round/GameFighting_pvp';
import { GamePlay_pvp } from '#src/features/modes/rooms/round/GamePlay_pvp';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type GivenRow, type RoomFight, SeatResult, SeatState } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { EmojiClient_Config, EmojiTrigger_Config } from '#src/tables/configs';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { plug } from '#src/upper/index';
import { fight } from '#tests/kit/fight';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';

const row: GivenRow = [{ id: ActionPlant.hg, star: 3 }, { id: ActionPlant.nut }, null, null, null];

const seat = (openID: string, more: Partial<PVPData> = {}): PVPData => ({
  openID,
  remainHp: 25,
  currentState: SeatState.preparing,
  currentRoundId: 1,
  firstPriority: 3,
  nextRoundUserId: '',
  lastRoundUserId: '',
  lastBattleRoundList: [],
  arenaTalentIds: [TalentType.duoRouZhiWang],
  sunshine: 10,
  robotState: true,
  sectionId: 1,
  pvpScore: 0,
  gamePassPayState: 0,
  userAvatar: '',
  headBox: 101,
  userNickName: `第${openID}位选手`,
  lastRoundBattleResult: SeatResult.drawn,
  ...more,
});

/** Opens the first preparation of a room whose state the test sets. */
async function inRoom(own: Partial<PVPData> = {}, known: Partial<PVPMgr> = {}) {
  const world = await panelWorld({ mode: GAMEMODE.pvp });
  const room = PVPMgr.Inst;
  plug({ pvp: room });
  onTestFinished(() => room.resetData());
  const curtains: boolean[] = [];
  const curtain = (_isOpen: boolean, done?: () => void): void => done?.();
  const fightCurtain = (isOpen: boolean, done?: () => void): void => {
    curtains.push(isOpen);
    done?.();
  };
  Object.assign(gg.tzUtils, { showCommonAni: curtain, showCommonAni1: curtain, showCommonAni5: fightCurtain });
  gg.userMgr.showPvpGuide();
  room.sit({ roomid: 'room', sreverid: '1' });
  Object.assign(room, {
    myPVPData: seat('1', { remainHp: 28, nextRoundUserId: '3', ...own }),
    pvpDataList: ['2', '3', '4', '5', '6'].map((key) => seat(key)),
    userRoundInfo: row,
    pvpFinishPrepareTime: vq_common.servertime.now + MINUTE,
    ...known,
  });
  const asked: string[] = [];
  const answers = { look: true, beat: undefined, endPreparation: undefined, leaveFight: undefined, fetchFight: null };
  for (const [name, answer] of Object.entries(answers))
    vi.spyOn(room, name as 'look').mockImplementation(async () => {
      asked.push(name);
      return answer as unknown as boolean;
    });
  // Modules take real time to load: that of the room, and then that of its fight.
  await gg.panelRouter.loadAsync(PanelConfigs.GameView_pvp);
  const node = await world.open(PanelConfigs.GameView_pvp);
  await vi.dynamicImportSettled();
  // A match may have opened already.
  for (let step = 0; step < 4 && !node.descendant('opening')!.active; step++) await world.run(0.05);
  return { ...world, asked, curtains, node, room, panel: gg.gameMgr.getGamePlayCom() as unknown as GamePlay_pvp };
}

/** What a page hears that is covered, and may be closed. */
const hide = (): void => void vq_common.event.event('EVT_PLATFORM_ONHIDE');

/** The player loses the next fight, and with it the last lives. */
function fallIn(room: PVPMgr): void {
  vi.spyOn(room, 'leaveFight').mockImplementation(async () => {
    const own = { currentRoundId: 2, currentState: SeatState.out, remainHp: 0 };
    Object.assign(room.myPVPData!, own, { lastRoundBattleResult: SeatResult.lost });
    room.isGameOver = true;
  });
}

/** What keeps touches from the screen. It takes real time to load. */
async function loadBlocker(): Promise<Node> {
  await gg.tzUtils.showBlock();
  gg.tzUtils.hideBlock();
  return findCanvas()!.need('_bkNode_block');
}

/** Gives the room a fight in which nothing happens and nobody wins, unless `turns` say more. */
function giveFight(room: PVPMgr, turns: readonly (readonly object[])[] = []): void {
  const fight = { action_list: turns, battle_result: 2, leftPlayer: vq_common.mpsdk.openid! } as unknown as RoomFight;
  vi.spyOn(room, 'fetchFight').mockImplementation(async () => {
    room.fight = fight;
    room.pvpFightTime = vq_common.servertime.now + MINUTE;
    return fight;
  });
}

const livesOf = (node: Awaited<ReturnType<typeof inRoom>>['node']): string =>
  node.descendant('_btHead#0')!.need('lives/label').getComponent(Label)!.text;

/** The news shown over the players' heads. */
const newsOf = (node: Awaited<ReturnType<typeof inRoom>>['node']): string[] =>
  node.descendant('playList')!.children.flatMap((head) => {
    const news = head.need('news');
    return news.active ? news.getComponent(Label)!.text : [];
  });

test('the player can leave a room only after its opening, when the talent has brought its lives', async () => {
  const { catchOpenings, node, panel, run, tap, toasts } = await inRoom();
  const opened = catchOpenings();
  expect([node.descendant('opening')!.active, livesOf(node), newsOf(node)]).toEqual([true, '25', []]);
  panel.onBtnBack();
  expect(opened).toEqual([]);
  await run(2);
  expect([node.descendant('opening')!.active, livesOf(node), newsOf(node)]).toEqual([false, '28', ['+3']]);
  panel.onBtnBack();
  expect(opened.map(({ panel }) => panel)).toEqual([PanelConfigs.pvpTips]);

  tap(panel.buyedNode.children[0]!);
  tap(node.descendant('sellBtn')!);
  gg.gameMgr.battle.left.buyedPlants[1]!.giveSunshine(2, '向日葵产出');
  expect(toasts).toEqual(expect.arrayContaining(['卖出获得1点阳光', '向日葵产出2点阳光']));
});

test('the player waits until the shop has what a sale brings to it', async () => {
  const { node, panel, run, tap } = await inRoom({ arenaTalentIds: [TalentType.guoShiZhuanHuaZhe] });
  await run(4);
  const blocker = await loadBlocker();
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.hg);
  const shop = () => [gg.gameMgr.battle.left.shopPlants[0]!.plantData!.att, blocker.active];
  tap(panel.buyedNode.children[0]!);
  tap(node.descendant('sellBtn')!);
  await run(1.2);
  expect(shop()).toEqual([1, true]);
  await run(0.3);
  expect(shop()).toEqual([2, false]);
});

test('the room hears of the strength that a talent gives for purchases, and of what it has counted', async () => {
  const { panel, room, run } = await inRoom({ arenaTalentIds: [TalentType.chaoJiHuiYuan] });
  await run(4);
  const blocker = await loadBlocker();
  const { buyedPlants, talent } = gg.gameMgr.battle.left;
  talent!.state.count = talent!.numbers[0]! - 1;
  const strengths: number[] = [];
  vi.spyOn(room.reports!, 'tell').mockImplementation(() => void strengths.push(buyedPlants[1]!.getAtt()));
  const told = vi.spyOn(room, 'tellTalent').mockResolvedValue(true);
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.nut);
  panel.buyShopItemToSlef(0, 1);
  // The player can't sell the unit before it has got that strength.
  for (await run(0.1); blocker.active; ) await run(0.1);
  expect(buyedPlants[1]!.getAtt()).toBe(3);
  await run(3);
  expect([strengths.at(-1), told.mock.lastCall?.[0].triggerCount]).toEqual([3, talent!.numbers[0]]);
});

test('when the page is hidden, the room hears at once of what is on its way to the row, and of what a talent has counted', async () => {
  const userRoundInfo: GivenRow = [{ id: ActionPlant.hg }, { id: ActionPlant.strawberry }, null, null, null];
  const { panel, room, run } = await inRoom({ arenaTalentIds: [TalentType.guoYuanGuanLiYuan] }, { userRoundInfo });
  await run(4);
  const { battle } = gg.gameMgr;
  const [fed] = battle.left.buyedPlants;
  const before = fed!.getAtt();
  battle.left.talent!.state.count = 2;
  battle.left.shopFoods = [{ suo: false, food: battle.createFood({ name: 'shuazi' }) }];
  const strengths: number[] = [];
  vi.spyOn(room.reports!, 'tell').mockImplementation(() => void strengths.push(fed!.getAtt() - before));
  const told = vi.spyOn(room, 'tellTalent').mockResolvedValue(true);
  panel.plantEatFood(0, 0);
  await run(0.3);
  hide();
  expect([strengths.at(-1), told.mock.calls]).toEqual([2, [[expect.objectContaining({ triggerCount: 2 }), true]]]);
});

test('a page that is hidden while it still loads doesn’t report an empty row', async () => {
  const told = (['tell', 'tellLast'] as const).map((way) => vi.spyOn(RowReports.prototype, way).mockReturnValue());
  let toldEarly: number[] = [];
  vi.spyOn(GamePlay_pvp.prototype, 'initGameCon').mockImplementationOnce(async () => {
    hide();
    toldEarly = told.map(({ mock }) => mock.calls.length);
  });
  await inRoom();
  expect(toldEarly).toEqual([0, 0]);
});

test('a talent works when the page is hidden before the room has confirmed its use, and only once', async () => {
  const { panel, room, run, tap } = await inRoom({ arenaTalentIds: [TalentType.xiShengZhe] });
  let confirm = (_isHeard: boolean): void => {};
  vi.spyOn(room, 'tellTalent').mockImplementation(() => new Promise((resolve) => void (confirm = resolve)));
  const told = vi.spyOn(vq_common.serverdata, 'postLast').mockReturnValue();
  await run(4);
  const owned = () => [gg.gameMgr.getLifeNum(), gg.gameMgr.getJBNum()];
  tap(panel.talent.node);
  await run(0.2);
  expect(owned()).toEqual([28, 10]);
  hide();
  expect(owned()).toEqual([26, 12]);
  expect(told.mock.calls).toMatchObject([
    ['room/refreshShop', { sunshine: 12 }],
    ['room/useArenaTalentV1', { clientOtherData: { useCount: 1 } }],
  ]);
  confirm(true);
  await run(2);
  expect(owned()).toEqual([26, 12]);
});

test('a talent works in the fight though the preparation ends before the room has confirmed its use', async () => {
  const { panel, room, run, tap } = await inRoom({ arenaTalentIds: [TalentType.guoKeZhuanHuaZhe] });
  vi.spyOn(room, 'tellTalent').mockImplementation(() => wait(300).then(() => true));
  await run(4);
  const unit = gg.gameMgr.battle.left.buyedPlants[1]!;
  const shells: boolean[] = [];
  vi.spyOn(room, 'endPreparation').mockImplementation(async () => void shells.push(unit.isHaveGuoKe_forever));
  tap(panel.talent.node);
  tap(panel.buyedNode.children[1]!);
  panel.onBtStart();
  await run(3);
  expect(shells).toEqual([true]);
});

test('the row goes into the fight with what a talent has given at the last moment', async () => {
  const { panel, room, run } = await inRoom({ arenaTalentIds: [TalentType.chaoJiHuiYuan] });
  await run(4);
  const { buyedPlants, talent } = gg.gameMgr.battle.left;
  talent!.state.count = talent!.numbers[0]! - 1;
  const strengths: number[] = [];
  vi.spyOn(room, 'endPreparation').mockImplementation(async () => void strengths.push(buyedPlants[1]!.getAtt()));
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.nut);
  panel.buyShopItemToSlef(0, 1);
  panel.onBtStart();
  await run(3);
  expect(strengths).toEqual([3]);
});

test.each([0, 0.5, 1])(
  'all that a unit has been given goes into the fight when the page closes %d s after the preparation',
  async (seconds) => {
    const { drag, panel, run, tap } = await inRoom({ arenaTalentIds: [TalentType.wuXianShengZhang] });
    const told = vi.spyOn(vq_common.serverdata, 'postLast').mockReturnValue();
    await run(4);
    const { battle } = gg.gameMgr;
    battle.left.shopFoods = [{ suo: false, food: battle.createFood({ name: 'shuazi' }) }];
    panel.refreshShop();
    drag(panel.shopFoodNode.children[0]!, panel.buyedNode.children[0]!);
    tap(panel.getStartBtn());
    await run(seconds);
    hide();
    const [path, fields] = told.mock.lastCall as unknown as [string, { battleRoundList: GivenRow }];
    expect([path, fields.battleRoundList[0]!.buffAtt]).toEqual(['room/endPrepare', 2]);
  },
);

test('the screen stays blocked when the preparation ends while a talent acts', async () => {
  const { ganzhe, hg, juzi, strawberry } = ActionPlant;
  const { asked, node, panel, run, tap } = await inRoom(
    { arenaTalentIds: [TalentType.guoShiZhuanHuaZhe] },
    { userRoundInfo: [ganzhe, juzi, strawberry, strawberry, hg].map((id) => ({ id })) },
  );
  await run(4);
  const blocker = await loadBlocker();
  gg.gameMgr.battle.left._putOffer(0, hg);
  tap(panel.buyedNode.children[4]!);
  tap(node.descendant('sellBtn')!);
  await run(0.5);
  panel.onBtStart();
  await run(1.5);
  // The row still does what it does before a fight.
  expect([asked.includes('endPreparation'), blocker.active]).toEqual([false, true]);
});

test('the free places light up as soon as a card or a unit is touched', async () => {
  const { panel, run } = await inRoom();
  await run(4);
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.hg);
  const lit = () => panel.buyedNode.children.filter((cell) => cell.need('flag').active).length;
  const free = gg.gameMgr.battle.getAllPlants().filter((unit) => !unit).length;
  for (const row of [panel.shopNode, panel.buyedNode]) {
    const before = lit();
    touches.down(toWorld(row.children[0]!));
    expect([before, lit()]).toEqual([0, free]);
    touches.interrupt();
  }
});

test('the sniper talent asks for a target in each round, and its button shows whether one is missing', async () => {
  const { isOpen, panel, panelOf, room, run, tap } = await inRoom({ arenaTalentIds: [TalentType.juJiZhiWang] });
  const told = vi.spyOn(room, 'setTalentOtherData').mockResolvedValue(true);
  await gg.panelRouter.loadAsync(PanelConfigs.JuJiZhiWangChoose);
  const isLit = () => panel.talent.node.need('plate').getComponent(BoxSwitch)!.index === 1;
  await run(4);
  expect([isOpen(PanelConfigs.JuJiZhiWangChoose), isLit()]).toEqual([true, true]);
  tap(panelOf(PanelConfigs.JuJiZhiWangChoose).descendant('_btWay#2')!);
  await run(1);
  expect([told.mock.lastCall, isOpen(PanelConfigs.JuJiZhiWangChoose), isLit()]).toEqual([
    [TalentType.juJiZhiWang, 2],
    false,
    false,
  ]);
});

test('a sacrifice costs lives only once the room has confirmed it', async () => {
  const { node, panel, room, run, tap, toasts } = await inRoom({ arenaTalentIds: [TalentType.xiShengZhe] });
  const told = vi.spyOn(room, 'tellTalent').mockResolvedValue(false);
  await run(4);
  const owned = () => [gg.gameMgr.getLifeNum(), gg.gameMgr.getJBNum()];
  tap(panel.talent.node);
  await run(1);
  expect([owned(), toasts.at(-1)]).toEqual([[28, 10], '网络异常!']);
  told.mockResolvedValue(true);
  tap(panel.talent.node);
  await run(1);
  expect([owned(), told.mock.lastCall]).toMatchObject([[26, 12], [{ useCount: 1 }]]);
  expect(newsOf(node)).toEqual(['-2']);
});

test('arrows point at the units on which a talent can work, until one is chosen', async () => {
  const { panel, room, run, tap } = await inRoom({ arenaTalentIds: [TalentType.guoKeZhuanHuaZhe] });
  vi.spyOn(room, 'tellTalent').mockResolvedValue(true);
  await run(4);
  const { children } = panel.buyedNode;
  const pointed = () => [...children.keys()].filter((place) => children[place]!.child('choiceArrow'));
  tap(panel.talent.node);
  const places = gg.gameMgr.battle.getAlivePlants().map(({ place }) => place);
  expect(pointed()).toEqual(places.sort());
  tap(children[places[0]!]!);
  expect(pointed()).toEqual([]);
});

test('the high priest talent says whether it is switched on or off', async () => {
  const { panel, room, run, tap, toasts } = await inRoom({ arenaTalentIds: [TalentType.zhiWuDaJiSi] });
  vi.spyOn(room, 'setTalentOtherData').mockResolvedValue(true);
  await run(4);
  for (let i = 0; i < 2; i++) {
    tap(panel.talent.node);
    await run(1);
  }
  expect(toasts.slice(-2)).toEqual(['已开启', '已关闭']);
});

test('the button of the fruit dealer tells in green how much sunshine the next round brings', async () => {
  const { panel, run } = await inRoom({ arenaTalentIds: [TalentType.shuiGuoFanZi] });
  await run(4);
  panel.talent.talent!.state.count = 3;
  panel.talent.draw();
  const { text } = panel.talent.node.need('count/label').needComponent(RichText);
  expect(text).toContain('下回合+<color=#00ff00>3</color>');
});

test('a passive talent shows its count, and a tap on it does nothing', async () => {
  const { panel, room, run, tap, toasts } = await inRoom({ arenaTalentIds: [TalentType.guoYuanGuanLiYuan] });
  const told = vi.spyOn(room, 'tellTalent').mockResolvedValue(true);
  await run(4);
  told.mockClear();
  panel.onRefreshShopClick();
  await run(1);
  tap(panel.talent.node);
  await run(1);
  const count = () => panel.talent.node.need('count/label').needComponent(RichText).text.replace(/<.*?>/g, '');
  expect(count()).toBe('1/2');
  panel.onRefreshShopClick();
  await run(1);
  expect(count()).toBe('2/2');
  await run(2);
  expect(count()).toBe('0/2');
  expect([toasts.includes('每回合只能使用一次'), told.mock.calls]).toEqual([false, []]);
});

test('the room gets a sign of life every three seconds, also while the player prepares', async () => {
  const { asked, panel, run } = await inRoom();
  await run(4);
  expect(panel._isClickStart).toBe(false);
  asked.length = 0;
  await run(9);
  expect(asked.filter((name) => name === 'beat')).toHaveLength(3);
});

test('a player can end the preparation while a skill runs, and the row is handed in after it', async () => {
  const { asked, panel, room, run } = await inRoom();
  for (const player of room.pvpDataList) player.robotState = false;
  await run(4);
  expect(panel.getStartBtn().active).toBe(true);
  const { battle } = gg.gameMgr;
  battle.setRow([{ name: 'sunFlower' }], true);
  battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
  expect(battle.isActionBegin()).toBe(true);
  panel.onBtStart();
  expect([panel._isClickStart, asked.includes('endPreparation')]).toEqual([true, false]);
  await run(3);
  expect(asked).toContain('endPreparation');
});

test('a player who ends the preparation reports the row and its sunshine first', async () => {
  const { panel, run } = await inRoom();
  await run(4);
  const post = vi.spyOn(vq_common.serverdata, 'post').mockReturnValue(undefined as never);
  panel.onBtStart();
  const units = row.flatMap((unit) => unit?.id ?? []);
  const [path, told] = post.mock.calls.at(-1)! as unknown as [string, { battleRoundList: GivenRow }];
  expect([path, told]).toMatchObject(['room/refreshShop', { isReady: true, sunshine: 10, roundId: 1 }]);
  expect(told.battleRoundList.flatMap((unit) => unit?.id ?? [])).toEqual(units);
});

test('the room hears at once what a refresh of the shop has cost, as a reloaded page has the new shop', async () => {
  const { panel, run } = await inRoom();
  await run(4);
  const post = vi.spyOn(vq_common.serverdata, 'post').mockReturnValue(undefined as never);
  panel.onRefreshShopClick();
  const told = post.mock.calls.find(([path]) => path === 'room/refreshShop');
  expect(told?.[1]).toMatchObject({ sunshine: 9, roundId: 1 });
});

test('both opponents are shown before a fight, and a round without a fight leads to the next round', async () => {
  const { asked, catchOpenings, node, panel, room, run, tap } = await inRoom();
  await run(3);
  panel.onBtStart();
  await run(2);
  expect(asked.filter((name) => !['beat', 'look'].includes(name))).toEqual([
    'endPreparation',
    'fetchFight',
    'leaveFight',
  ]);
  expect([panel.isOnFight(), panel._isClickStart]).toEqual([false, false]);

  giveFight(room);
  panel.onBtStart();
  await run(1);
  const versus = node.descendant('versus')!;
  expect([versus.active, versus.need('other/name').getComponent(Label)!.text]).toEqual([true, '第3位选手']);
  const opened = catchOpenings();
  for (const button of ['_btHead#2', '_btRule']) tap(node.descendant(button)!);
  expect(opened).toEqual([]);
  await run(1.5);
  expect([versus.active, panel.isOnFight()]).toEqual([false, true]);
});

test('dice roll as fast as the fight, and once they are gone, a sign shows who begins', async () => {
  const { node, panel, room, run } = await inRoom();
  await run(3);
  Object.assign(room.myPVPData!, { firstPriority: 2 });
  Object.assign(room.battlePVPData!, { firstPriority: 5 });
  const boards = [{ type: ACTIONTYPE.BATTLE_ARRAY, leftBattleArray: [], rightBattleArray: [] }];
  giveFight(room, [boards, boards]);
  panel.onBtStart();
  const seen = new Set<string>();
  for (let i = 0; i < 100; i++) {
    await run(0.1);
    const dice = node.descendant('dice');
    if (!dice?.active) continue;
    const parts = dice.children.flatMap((die) => die.children.filter(({ active, scale }) => active && scale === 1));
    seen.add([`x${director.speed}`, ...parts.map((part) => `${part.parent!.name} ${part.name}`)].join(', '));
  }
  expect([...seen]).toEqual(['x3, own _face, other _face', 'x3', 'x3, other first']);
});

test('a fight with little time left stays fast once the dice are gone', async () => {
  const { panel, room, run } = await inRoom();
  await run(3);
  const boards = [{ type: ACTIONTYPE.BATTLE_ARRAY, leftBattleArray: row, rightBattleArray: row }];
  giveFight(room, [boards, boards]);
  panel.onBtStart();
  const speeds: number[] = [];
  for (let i = 0; i < 200 && speeds.length < 3; i++) {
    await run(0.1);
    room.pvpFightTime = vq_common.servertime.now + MINUTE / 3;
    if (director.speed !== speeds.at(-1)) speeds.push(director.speed);
  }
  expect(speeds).toEqual([1, 4, 1]);
});

test('a fight that is cut off shows each unit at its place', async () => {
  const { panel, room, run, toasts } = await inRoom();
  await run(3);
  const boards = [{ type: ACTIONTYPE.BATTLE_ARRAY, leftBattleArray: row, rightBattleArray: row }];
  giveFight(room, [boards, boards]);
  panel.onBtStart();
  for (let i = 0; i < 100 && toasts.at(-1) !== '战斗超时，直接显示战斗结果'; i++) {
    await run(0.1);
    room.pvpFightTime = 0;
  }
  const rows = ['fightLeftList', 'fightRightList'].map((name) => panel.gameFightCom!.node.descendant(name)!);
  expect(rows.map(({ children }) => children.map(({ x }) => Math.abs(x)))).toEqual([
    [0, 113],
    [113, 226],
  ]);
});

test('an emoji reaches only an opponent who is in the same fight; emojis and speed end with it', async () => {
  const pvpPlayerData = { emojiSet: ['1'] } as PVPMgr['pvpPlayerData'];
  const { node, panel, room, run, tap } = await inRoom({}, { pvpPlayerData });
  await run(3);
  Object.assign(room.battlePVPData!, { robotState: false, nextRoundUserId: room.myPVPData!.openID });
  giveFight(room);
  panel.onBtStart();
  await run(3);
  const send = vi.spyOn(ChatMgr.inst, 'sendMsg').mockReturnValue(undefined);
  tap(node.descendant('_btToggle')!);
  tap(node.descendant('_btEmoji')!);
  await run(0.6);
  room.battlePVPData!.nextRoundUserId = 'somebody else';
  tap(node.descendant('_btEmoji')!);
  expect(send).toHaveBeenCalledOnce();

  const shown = vi.spyOn(EmojiBubble.prototype, 'show').mockResolvedValue(undefined);
  const show = () => EmojiMgr.inst.showEmoji(false, EmojiClient_Config.GetDataList()[0]!);
  await show();
  director.speed = 3;
  panel.gameFightCom!.node.active = false;
  await show();
  expect([shown.mock.calls.length, director.speed]).toEqual([1, 1]);
});

test('no emoji interrupts another as the fight begins, and the next opponent doesn’t answer the last one', async () => {
  const pvpPlayerData = { emojiSet: ['1'] } as PVPMgr['pvpPlayerData'];
  const { node, panel, room, run, tap } = await inRoom({}, { pvpPlayerData });
  const answer = EmojiTrigger_Config.getDataByKey('[1]', 'TriggerCondition1')!;
  const rules = vi.spyOn(EmojiTrigger_Config, 'GetDataList').mockReturnValue([]);
  await run(3);
  giveFight(room);
  panel.onBtStart();
  while (!node.descendant('_btToggle')?.activeInTree) await run(0.05);
  tap(node.descendant('_btToggle')!);
  const shown = vi.spyOn(EmojiBubble.prototype, 'show');
  // Meanwhile, the fight begins.
  for (let i = 0; i < 8; i++) {
    tap(node.descendant('_btEmoji')!);
    await run(0.2);
  }
  expect(shown).toHaveBeenCalledOnce();

  while (node.descendant('ownEmoji')!.active) await run(0.1);
  rules.mockReturnValue([{ ...answer, NumberInterval: 99 }]);
  shown.mockClear();
  tap(node.descendant('_btEmoji')!);
  const fighting = panel.gameFightCom!;
  fighting.node.active = false;
  await run(0.1);
  fighting.node.active = true;
  fighting.fightingStart(null);
  await run(0.1);
  expect(shown).toHaveBeenCalledOnce();
});

test('each emoji of the player appears in the same place, beside the lives and not on them', async () => {
  const pvpPlayerData = { emojiSet: ['1'] } as PVPMgr['pvpPlayerData'];
  const { node, panel, room, run, tap } = await inRoom({}, { pvpPlayerData });
  await run(3);
  giveFight(room, recordFight(fight({ left: ['nut', 'nut', 'nut'], right: ['nut', 'nut', 'nut'] }).fight).action_list);
  panel.onBtStart();
  await run(3);
  tap(node.descendant('_btToggle')!);
  const bubble = node.descendant('ownEmoji')!;
  const places: number[][] = [];
  for (let i = 0; i < 2; i++) {
    tap(node.descendant('_btEmoji')!);
    await run(0.5);
    expect(bubble.active).toBe(true);
    places.push([bubble.x, bubble.y]);
    while (bubble.active) await run(0.1);
  }
  expect(places[1]).toEqual(places[0]);
});

test('an emoji is thrown from its bubble, the first time, too', async () => {
  const { node, panel, room, run, tap } = await inRoom(
    {},
    { pvpPlayerData: { emojiSet: ['9'] } as PVPMgr['pvpPlayerData'] },
  );
  await run(3);
  giveFight(room);
  panel.onBtStart();
  await run(3);
  tap(node.descendant('_btToggle')!);
  tap(node.descendant('_btEmoji')!);
  const [bubble, thrown] = ['ownEmoji', 'thrown'].map((name) => node.descendant(name)!);
  expect([thrown!.x, thrown!.y]).toEqual([bubble!.x, bubble!.y]);
});

test('however many emojis the player has, their bar fits on the screen and hides no unit’s strength', async () => {
  const emojiSet = EmojiClient_Config.GetDataList().map(({ id }) => String(id));
  const { node, panel, room, run, tap } = await inRoom({}, { pvpPlayerData: { emojiSet } as PVPMgr['pvpPlayerData'] });
  await run(3);
  giveFight(room, recordFight(fight({ left: ['nut', 'nut'], right: ['nut', 'nut'] }).fight).action_list);
  panel.onBtStart();
  await run(3);
  tap(node.descendant('_btToggle')!);
  await run(0.1);
  const bar = boundingRect(node.descendant('_bar')!);
  const strengths = ['fightLeftList', 'fightRightList'].flatMap((row) =>
    node
      .descendant(row)!
      .children.flatMap((unit) => ['zw_att', 'zw_hp'].map((name) => boundingRect(unit.descendant(name)!).y)),
  );
  expect(strengths.length).toBeGreaterThan(0);
  expect(bar.y + bar.height).toBeLessThan(Math.min(...strengths));
  expect(bar.x + bar.width).toBeLessThan(boundingRect(node).width);
});

test('a robot shows an emoji when its healthiest unit falls', async () => {
  const { panel, room, run } = await inRoom();
  plug({ emoji: EmojiMgr.inst });
  await run(3);
  const rule = EmojiTrigger_Config.GetDataList().find(({ TriggerCondition6 }) => TriggerCondition6 === 5)!;
  vi.spyOn(EmojiTrigger_Config, 'GetDataList').mockReturnValue([{ ...rule, NumberInterval: 99 }]);
  const shown = vi.spyOn(EmojiBubble.prototype, 'show').mockResolvedValue(undefined);
  giveFight(room, recordFight(fight({ left: [{ hg: { cultivateLV: 9 } }], right: ['hg'] }).fight).action_list);
  panel.onBtStart();
  for (let i = 0; i < 200 && shown.mock.calls.length === 0; i++) await run(0.1);
  expect(shown.mock.lastCall?.[0]).toBe(EmojiClient_Config.getDataByKey(rule.Result));
});

test('in the fight, a tap on a player’s head tells the talent, until a tap elsewhere', async () => {
  const { panel, room, run, tap } = await inRoom();
  await run(3);
  giveFight(room);
  panel.onBtStart();
  await run(4);
  const { node } = panel.gameFightCom!;
  const seen = ['ui/right/plate', 'ui/left/plate', 'hideInfoTouch'].map((path) => {
    tap(node.need(path));
    return ['ownTalent', 'otherTalent'].filter((name) => node.need(`${name}/info`).active);
  });
  expect(node.need('otherTalent/info/name').needComponent(Label).text).toBe('多肉之王');
  expect(seen).toEqual([['otherTalent'], ['ownTalent', 'otherTalent'], []]);
});

test('a victory shows the sunshine that it brings, though texts have floated over the fight', async () => {
  const { node, panel, room, run } = await inRoom();
  await run(3);
  giveFight(room);
  panel.onBtStart();
  await run(4);
  const { battle } = gg.gameMgr;
  battle.stage.float(battle.getAlivePlants(true)[0]!, 'bonus', '再次吸收');
  panel.gameFightCom!.getComponent(GameFighting_pvp)!.endRound(RoundResult.won);
  const bonus = node.descendant('result')!.need('under/bonus');
  expect([bonus.active, bonus.need('label').getComponent(Label)!.text]).toEqual([true, '下局额外获得2点阳光']);
});

test('surviving units explain how many lives a defeat costs, unless the limit has lowered them', async () => {
  const { node, panel, room, run } = await inRoom();
  await run(3);
  giveFight(room);
  panel.onBtStart();
  await run(4);
  const fight = panel.gameFightCom!.getComponent(GameFighting_pvp)!;
  const tiers = gg.gameMgr.battle.getAlivePlants(true).map((unit) => unit.getCfgInfo().rank);
  const full = tiers.reduce((sum, tier) => sum + tier, 2);
  const isExplained = [full, full - 1].map((loss) => {
    Object.assign(room.fight!, { battle_result: 1, rightPlayerDeductBlood: loss, rightPlayerBaseDeductBlood: 2 });
    fight.playResultSkeAni(RoundResult.won, loss);
    return node.descendant('cost')!.need('tiers').active;
  });
  expect([tiers.length, isExplained]).toEqual([2, [true, false]]);
  // A unit that only skills bring costs nothing.
  gg.gameMgr.battle.setRow([{ name: 'apple' }, { name: 'pandas' }], true);
  Object.assign(room.fight!, { rightPlayerDeductBlood: 3 });
  fight.playResultSkeAni(RoundResult.won, 3);
  const { active, children } = node.descendant('cost')!.need('tiers');
  expect([active, children.filter((mark) => mark.active).length]).toEqual([true, 1]);
});

test('the replicator talent empties the shop before it fills it', async () => {
  const others = ['2', '3', '4', '5', '6'].map((key) => seat(key, { lastBattleRoundList: [{ id: ActionPlant.nut }] }));
  const replicator = { arenaTalentIds: [TalentType.fuZhiZhe], lastRoundUserId: '2' };
  const { node, panel, room, run, tap } = await inRoom(replicator, { pvpDataList: others });
  vi.spyOn(room, 'tellTalent').mockResolvedValue(true);
  await run(4);
  const { left } = gg.gameMgr.battle;
  for (const place of [0, 1, 2]) left._putOffer(place, ActionPlant.hg);
  panel.refreshShop();
  const cards = () =>
    node.descendant('shopNode')!.children.filter((cell) => cell.need('plant').children.length > 0).length;
  expect(cards()).toBe(3);
  const first = node.descendant('shopNode')!.children[0]!;
  tap(first);
  expect(first.need('choose').active).toBe(true);
  panel.talent.onUse(panel.talent.talent!);
  await run(2);
  expect([left.shopPlants.filter(({ plantData }) => plantData).length, cards()]).toEqual([1, 1]);
  // A tap on the row would buy the new plant in place of the one that was chosen.
  expect(first.need('choose').active).toBe(false);
});

test('a player whose fight can’t be loaded is told so, and goes on with the next round', async () => {
  const { panel, room, run, toasts } = await inRoom();
  await run(3);
  giveFight(room);
  Object.assign(panel, { gameFightCom: null });
  vi.spyOn(panel, 'initGameCon').mockImplementation(async (lost) => lost?.(new Error('lost')));
  const states = [SeatState.fighting, SeatState.preparing];
  vi.spyOn(room, 'leaveFight').mockImplementation(async () => {
    room.myPVPData!.currentState = states.shift()!;
  });
  panel.showReusltPanel();
  await run(6);
  expect([states, panel._isClickStart, toasts.at(-1)]).toEqual([[], false, '网络差或资源加载失败']);
});

test('after a fight the player sees how it ended for both, and how the fights end that still go on', async () => {
  const { node, panel, room, run } = await inRoom();
  const prepares = () => node.descendant('playList')!.children.filter((head) => head.need('preparing').active).length;
  await run(4);
  Object.assign(room.pvpDataList[0]!, { currentState: SeatState.out, remainHp: 0 });
  panel.playList.draw();
  await run(3);
  vi.spyOn(room, 'leaveFight').mockImplementation(async () => {
    const own = { currentRoundId: 2, lastRoundUserId: '3', remainHp: 24, lastRoundBattleResult: SeatResult.lost };
    Object.assign(room.myPVPData!, own);
    for (const player of room.pvpDataList)
      Object.assign(player, { currentRoundId: 2, lastRoundBattleResult: SeatResult.won });
    room.pvpDataList[4]!.currentState = SeatState.fighting;
  });
  panel.onBtStart();
  await run(1);
  expect([newsOf(node), prepares()]).toEqual([['败 -4', '胜'], 2]);
  await run(3);
  expect([newsOf(node), prepares()]).toEqual([[], 3]);
  room.pvpDataList[4]!.currentState = SeatState.preparing;
  panel.playList.draw();
  expect(newsOf(node)).toEqual(['胜']);
});

test('a player who has fallen reads the result of the fight before that of the room', async () => {
  const { node, panel, room, run } = await inRoom();
  await run(4);
  const ended = vi.spyOn(room, 'showGameOverWindow').mockResolvedValue();
  fallIn(room);
  panel.onBtStart();
  await run(1.5);
  expect([newsOf(node), ended.mock.calls.length]).toEqual([['败 -28'], 0]);
  await run(2);
  expect([newsOf(node), ended.mock.calls.length]).toEqual([[], 1]);
});

test.each([
  ['while the others prepare', 1, false],
  ['in the fight', 3, true],
])('a player who gives up %s reads the result, and no curtain comes between', async (_when, seconds, isFighting) => {
  const { curtains, node, panel, panelOf, room, run, tap } = await inRoom();
  const { pvpTips } = PanelConfigs;
  await gg.panelRouter.loadAsync(pvpTips);
  await run(4);
  giveFight(room, recordFight(fight({ left: ['hg'], right: ['hg'] }).fight).action_list);
  const fetchFight = vi.mocked(room.fetchFight).getMockImplementation()!;
  vi.mocked(room.fetchFight).mockImplementation(() => wait(isFighting ? 0 : 3000).then(fetchFight));
  vi.spyOn(room, 'requestGiveUp').mockResolvedValue(true);
  const closed = vi.spyOn(gg.tzUtils, 'showCommonAni1');
  panel.onBtStart();
  await run(seconds);
  expect(panel.isOnFight()).toBe(isFighting);
  tap(isFighting ? panel.gameFightCom!.node.descendant('buttons')!.need('back') : node.descendant('backBtn')!);
  await run(1);
  tap(panelOf(pvpTips).descendant('_btGiveUp')!);
  const before = curtains.length;
  await run(20);
  expect([room.isRanking, curtains.length - before, closed.mock.calls.length]).toEqual([true, 0, 0]);
});

test('the curtain opens on the goods of the new round', async () => {
  const { panel, room, run } = await inRoom();
  await run(4);
  vi.spyOn(room, 'leaveFight').mockImplementation(async () => {
    room.myPVPData!.currentRoundId = 2;
  });
  const stocked = vi.spyOn(gg.gameMgr, 'openShop');
  const times: number[] = [];
  const curtain = (_isOpen: boolean, done?: () => void): void => {
    times.push(stocked.mock.calls.length);
    done?.();
  };
  Object.assign(gg.tzUtils, { showCommonAni1: curtain });
  panel.onBtStart();
  await run(3);
  expect([...times, stocked.mock.calls.length]).toEqual([0, 1, 1]);
});

test('a player whose page slept through rounds goes on with the row that the room has', async () => {
  const { panel, room, run } = await inRoom();
  await run(4);
  room.pvpFinishPrepareTime = null;
  vi.spyOn(room, 'look').mockImplementation(async () => {
    Object.assign(room.myPVPData!, { currentRoundId: 4, sunshine: 13 });
    room.userRoundInfo = [{ id: ActionPlant.hg }, null, null, null, null];
    room.pvpFinishPrepareTime = vq_common.servertime.now + MINUTE;
    return true;
  });
  await run(5);
  const { battle, rowRound } = gg.gameMgr;
  expect([rowRound, battle.getAlivePlants().length, gg.gameMgr.getJBNum(), panel._isClickStart]).toEqual([
    4,
    1,
    13,
    false,
  ]);

  // The page reloads: the shop of this round has already opened.
  gg.gameMgr.resetGameData(null, null, gg.userMgr.getGameData());
  expect(gg.gameMgr.gettRoundsType()).toHaveLength(3);
});

test('after a reload, units still know what they have counted in the preparation', async () => {
  const eaters: GivenRow = [{ id: ActionPlant.gtMachine }, { id: ActionPlant.nut }, null, null, null];
  const { open, room, run } = await inRoom({}, { userRoundInfo: eaters });
  await run(4);
  /** The machine grows with the first three cans that others eat. */
  const eat = async (): Promise<number> => {
    const { left } = gg.gameMgr.battle;
    left.feedCan(left.putGT({ name: 'guantou_tomato' }), 1);
    await run(2);
    return left.buyedPlants[0]!.getAtt();
  };
  const [first, second] = [await eat(), await eat()];
  room.userRoundInfo = rowNow().battleRoundList;
  gg.panelRouter.hide({ panel: PanelConfigs.GameView_pvp });
  await run(1);
  await open(PanelConfigs.GameView_pvp);
  await run(4);
  const growth = second - first;
  expect([growth > 0, await eat(), await eat()]).toEqual([true, second + growth, second + growth]);
});

test('the row of another player closes when the room ends, and only the result shows', async () => {
  const { catchOpenings, isOpen, node, room, run, tap } = await inRoom();
  const { pvpRightPreview } = PanelConfigs;
  await gg.panelRouter.loadAsync(pvpRightPreview);
  await run(4);
  tap(node.descendant('_btHead#2')!);
  await run(1);
  expect(isOpen(pvpRightPreview)).toBe(true);
  const ended = vi.spyOn(room, 'showGameOverWindow').mockResolvedValue();
  vi.spyOn(room, 'look').mockImplementation(async () => {
    room.isGameOver = true;
    return true;
  });
  await run(5);
  const opened = catchOpenings();
  tap(node.descendant('_btHead#2')!);
  expect([isOpen(pvpRightPreview), opened]).toEqual([false, []]);
  expect(ended).toHaveBeenCalledOnce();
});

test('the question whether to give up closes when the player falls, and doesn’t wait behind the result', async () => {
  const { isOpen, node, panel, room, run, tap } = await inRoom();
  const { pvpTips } = PanelConfigs;
  await gg.panelRouter.loadAsync(pvpTips);
  await run(4);
  const ended = vi.spyOn(room, 'showGameOverWindow').mockResolvedValue();
  fallIn(room);
  tap(node.descendant('backBtn')!);
  await run(1);
  expect(isOpen(pvpTips)).toBe(true);
  panel.onBtStart();
  await run(4);
  expect([ended.mock.calls.length, isOpen(pvpTips)]).toEqual([1, false]);
});

test('a player who was offline for a while follows the room into a fight that began without them', async () => {
  const { panel, room, run } = await inRoom();
  await run(4);
  giveFight(room);
  vi.spyOn(room, 'look').mockImplementation(async () => {
    room.myPVPData!.currentState = SeatState.fighting;
    room.pvpFinishPrepareTime = null;
    return true;
  });
  for (let i = 0; i < 80 && !panel.isOnFight(); i++) await run(0.1);
  expect(panel.isOnFight()).toBe(true);
});

test.each([
  ['begins', false],
  ['doesn’t begin a second time, on another device', true],
])('a preparation %s', async (_what, hasBegun) => {
  const memory = { hasBegun, killNum: 0, plantHighPriestSwitch: 0, lastDeadPlantId: [] };
  const bonuses = { lucidumAddAttNum: 0, bwcAddHPNum: 0, mandelaAddAttNum: 0 };
  const userRoundInfo = [{ id: ActionPlant.sunFlower }, null, null, null, null];
  const { run } = await inRoom({}, { memory: { ...memory, ...bonuses }, userRoundInfo });
  await run(4);
  expect(gg.gameMgr.getJBNum() > 10).toBe(!hasBegun);
});

test('a player who lacks sunshine in a ranked room isn’t offered any', async () => {
  const { isOpen, panel, run, toasts } = await inRoom({ sunshine: 0 });
  await gg.panelRouter.loadAsync(PanelConfigs.enoughView);
  await run(3);
  panel.onRefreshShopClick();
  await run(1);
  expect([toasts.at(-1), isOpen(PanelConfigs.enoughView)]).toEqual(['阳光不足', false]);
});

test('a room that closes while its fight is loading leaves no curtain over the lobby', async () => {
  const { curtains, panel, room, run } = await inRoom();
  const left = vi.spyOn(panel, 'aniOverBackMain').mockReturnValue(undefined);
  giveFight(room);
  vi.spyOn(panel, 'goFighting').mockReturnValue(undefined);
  panel.onBtStart();
  await run(3);
  expect(curtains).toEqual([false]);
  gg.eventManager.emit('PVP_CloseGameView_pvp', true);
  expect(curtains).toEqual([false, true]);
  expect(left).toHaveBeenCalledOnce();
});

test('a player whose room is gone is led to its home once', async () => {
  const { clock, run, server } = await inRoom();
  server.game = gameServer(() => clock.now()).answer;
  gg.userMgr.getServerData().battleState = serverBattleState.pvp;
  await gg.panelRouter.loadAsync(PanelConfigs.mainUiPanel);
  const enter = vi.spyOn(PVPMgr.Inst, 'enterPVP').mockResolvedValue(undefined);
  gg.eventManager.emit('PVP_CloseGameView_pvp', true);
  await run(4);
  expect(enter.mock.calls).toEqual([[false, true]]);
});

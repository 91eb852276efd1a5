import { expect, test } from 'vitest';
import { Label } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { Ecurrency } from '#src/enums/Ecurrency';
import { ERewardTypes } from '#src/enums/rewards';
import { LevelAward1v1Mgr } from '#src/features/modes/arena/season/LevelAward1v1Mgr';
import { PrizeCell } from '#src/features/modes/seasons/PrizeCell';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PlantRareType } from '#src/tables/rows/rarities';
import { serverTables } from '#src/tables/server/index';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import type { ChosePlantData } from '#src/ui/popups/CommonChosePlantPopup/CommonChosePlantPopup';
import { servedWorld } from '#tests/kit/servedWorld';

test.each([
  ['rooms', PanelConfigs.pvpLevelAward, 'pvpScore/homepageV1'],
  ['arena', PanelConfigs.LevelAward1v1, 'soloArenaScore/homePageV1'],
] as const)('the season road of the %s can be loaded again after a failed request', async (_mode, panel, path) => {
  const world = await servedWorld();
  world.server.spoil(path, 'error');
  const road = await world.open(panel, {});
  await world.run(1);
  const prizes = () => [...road.walk()].filter((node) => node.activeInTree && node.getComponent(PrizeCell)).length;
  const again = road.descendant('_btAgain')!;
  expect([again.active, prizes()]).toEqual([true, 0]);
  world.tap(again);
  await world.run(1);
  expect([again.active, prizes() > 0]).toEqual([false, true]);
});

test.each([
  ['call the player until they are claimed', false],
  ['no longer call once they are claimed', true],
])('the rewards of the arena’s road %s', async (_what, isClaimed) => {
  const { open, run, server } = await servedWorld();
  const getRewards = isClaimed ? LevelAward1v1Mgr.INST.bands.map(({ level }) => String(level)) : [];
  const home = { arenaCoin: 0, getRewards, maxScore: 0, score: 99_999, selectCard: {} };
  server.answer('soloArenaScore/homePageV1', home);
  const road = await open(PanelConfigs.LevelAward1v1, {});
  await run(1);
  const isCalling = [...road.walk()].some(({ activeInTree, name }) => name === '_spLing' && activeInTree);
  expect([isCalling, LevelAward1v1Mgr.INST.canSoloLevelReward()]).toEqual([!isClaimed, !isClaimed]);
});

test('the arena’s road shows what a purchase in the shop above it has left of the coins', async () => {
  const { open, run, user } = await servedWorld({ own: (account) => Object.assign(account, { arenaCoin: 900 }) });
  const road = await open(PanelConfigs.LevelAward1v1, {});
  await run(1);
  user.changeCurrency(-600, Ecurrency.PVPGold);
  expect(road.descendant('_labJJGold')!.needComponent(Label).text).toBe('300');
});

test('a step of the road that brings nothing but a map can be claimed', async () => {
  const { open, run, server, tap } = await servedWorld();
  const band = { season: 1, level: 4, levelaward: 0, scoreReward: 1, whether: 1, mapId: 102, rewards: [] };
  serverTables.allConfigData = { ...serverTables.allConfigData, pvpScoreConfigMap: [band] };
  server.answer('pvpScore/getRewardV1', { arenaCoin: 0, pvpScoreGetList: [], rewards: [], mapId: 2 });
  const road = await open(PanelConfigs.pvpLevelAward, {});
  await run(1);
  tap(road.descendant('_btMap')!);
  await run(1);
  expect(server.to('pvpScore/getRewardV1').map(({ body }) => body.id)).toEqual([4]);
});

test('a plant of the road is picked with one tap and claimed with the next', async () => {
  const { catchOpenings, open, run, server, tap } = await servedWorld();
  const choice = { rewardType: ERewardTypes.optionalCard, detailRewardType: PlantRareType.rare, rewardNum: 3 };
  const band = { season: 1, level: 5, levelaward: 0, scoreReward: 1, whether: 1, mapId: 0, rewards: [choice] };
  const ahead = { ...band, level: 6, levelaward: 100 };
  serverTables.allConfigData = { ...serverTables.allConfigData, pvpScoreConfigMap: [band, ahead] };
  const road = await open(PanelConfigs.pvpLevelAward, {});
  await run(1);
  const asked = catchOpenings();
  const claimed = () => server.to('pvpScore/getRewardV1').map(({ body }) => [body.id, body.cardId]);
  for (const place of [0, 1]) {
    const cell = () => road.getComponentsInChildren(PrizeCell).filter(({ node }) => node.activeInTree)[place]!;
    tap(cell().$('_btCell')!);
    (asked.pop()!.data as ChosePlantData).callback(ActionPlant.yingtao);
    expect([cell().$('_item', MallAwardItem)!.data!.rewardID, claimed()]).toEqual([ActionPlant.yingtao, []]);
  }
  await run(0.5);
  tap(
    road
      .getComponentsInChildren(PrizeCell)
      .find(({ node }) => node.activeInTree)!
      .$('_btCell')!,
  );
  await run(1);
  expect(claimed()).toEqual([[5, ActionPlant.yingtao]]);
});

test('a reward of the road that was taken isn’t offered again, though the road can’t be loaded anew', async () => {
  const { open, run, server, tap, toasts } = await servedWorld();
  const { commonGotTips, LevelAward1v1 } = PanelConfigs;
  await gg.panelRouter.loadAsync(commonGotTips as never);
  const road = await open(LevelAward1v1, {});
  await run(1);
  const prize = () => road.getComponentsInChildren(PrizeCell).find(({ node }) => node.activeInTree)!;
  server.spoil('soloArenaScore/getRewardV1', 'busy');
  tap(prize().$('_btCell')!);
  // The road is loaded once more before the server has time for the claim, and can't be loaded after it.
  gg.eventManager.emit('TransskyUpdate');
  await run(0.5);
  server.spoil('soloArenaScore/homePageV1', 'refuse');
  await run(3);
  gg.panelRouter.hide({ panel: commonGotTips });
  await run(1);
  tap(prize().$('_btCell')!);
  await run(3);
  expect([prize().$('_spGetOver')!.active, toasts.includes('暂时不能领取')]).toEqual([true, false]);
});

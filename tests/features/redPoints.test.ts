import { expect, test } from 'vitest';
import { services } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import type { ButtonName } from '#src/features/lobby/buttons';
import { MainUI } from '#src/features/lobby/MainUI';
import { BossBookMgr } from '#src/features/modes/bosses/book/BossBookMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import type { RedPointData } from '#src/network/messages/requests/userInfo';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

/** A player in the lobby with enough trophies for the ranked rooms, and the game's own server. */
async function atHome(change: (account: Account) => void = () => {}) {
  const game = gameServer(() => services.wall.now());
  const world = await panelWorld({ save: { ...regular, roundAllNum: 20 }, server: {} });
  const { run, server, user } = world;
  // The first visit of the day resets what belongs to a day, so the change comes after it.
  game.own(() => {});
  user.initServerData(
    game.own((account) => {
      account.userMaxCupNum = 200;
      change(account);
    }),
  );
  server.game = game.answer;
  const lobby = (await world.open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true })).needComponent(MainUI);
  await run(2);
  /** Those of the buttons that have a red point when the player comes back to the lobby. */
  const lit = async (...names: readonly ButtonName[]): Promise<ButtonName[]> => {
    gg.eventManager.emit('backMain');
    await run(1);
    return names.filter((name) => lobby.isRed(name));
  };
  return { ...world, game, lit };
}

test.each(['rooms', 'bosses'] as const)('new rewards of the pass for %s light the passes’ button', async (pass) => {
  const { game, lit } = await atHome();
  expect(await lit('btnBaodian')).toEqual([]);
  game.own(({ secrets }) => {
    secrets.passes[pass]!.level = 9;
  });
  expect(await lit('btnBaodian')).toEqual(['btnBaodian']);
});

test('rewards of the boss book that its page has seen stay lit, though some servers don’t tell of them', async () => {
  const { game, lit, server } = await atHome(({ secrets }) => {
    secrets.passes.bosses!.level = 9;
  });
  server.game = (path, body) => {
    const reply = game.answer(path, body);
    if (path === 'userInfo/getRedPointDataV1') delete (reply as { data: RedPointData }).data.bossBookRewardsNotReceived;
    return reply;
  };
  BossBookMgr.Inst.setWaiting(true);
  expect(await lit('btnBaodian')).toEqual(['btnBaodian']);
});

test('before the passes’ page opens, the contest leads to rewards of the adventure’s pass', async () => {
  const { game, lit } = await atHome((account) => {
    account.userMaxCupNum = 100;
    account.secrets.hasDayPack = true;
  });
  expect(await lit('btnBaodian', 'btnRisingStar')).toEqual([]);
  game.own(({ secrets }) => {
    secrets.passes.adventure!.level = 9;
  });
  expect(await lit('btnBaodian', 'btnRisingStar')).toEqual(['btnRisingStar']);
});

test('the lobby’s red point for level rewards agrees with the page where they are claimed', async () => {
  const { game, lit } = await atHome(({ userExpInfo }) => {
    userExpInfo.userRating = 5;
  });
  expect(await lit('btnWelfareCenter')).toEqual(['btnWelfareCenter']);
  expect(gg.gameMgr.isCanLevelReward).toBe(true);
  game.answer('levelPackage/getRewardsV1', {});
  await lit();
  expect(gg.gameMgr.isCanLevelReward).toBe(false);
});

test('the mall stops calling when its free gold is taken, though the player leaves before the answer comes', async () => {
  const { game, lit, open, run } = await atHome();
  const { mall, ShopEntrance } = PanelConfigs;
  await gg.panelRouter.loadAsync(mall);
  expect(await lit('btnMall')).toEqual(['btnMall']);
  await open(ShopEntrance, {});
  await run(2);
  game.answer('shop/buyRandomShopGoodsV1', { index: 0 });
  gg.panelRouter.hide({ panel: ShopEntrance });
  expect(await lit('btnMall')).toEqual([]);
});

test('the mall calls for the arena’s shop only once its tab opens', async () => {
  const { lit, user } = await atHome(({ secrets }) => {
    // The other thing that would call: the day's free gold.
    secrets.randomShop.slots = [{ rewardState: 1 } as RandomShopSlot];
  });
  await PVPMallRequest.getInstance().renew();
  expect(await lit('btnMall')).toEqual([]);
  user.getServerData().userMaxCupNum = 300;
  expect(await lit('btnMall')).toEqual(['btnMall']);
});

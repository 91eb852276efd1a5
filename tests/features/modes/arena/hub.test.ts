import { expect, test, vi } from 'vitest';
import { ArenaMainMgr } from '#src/features/modes/arena/hub/ArenaMainMgr';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { panelWorld } from '#tests/kit/panelWorld';

test.each([
  ['waits', {}, true],
  ['was taken', { 1: 1 }, false],
])('the lobby knows whether the day’s present of the ranked shop %s', async (_what, exchangeDailyNumMap, expected) => {
  const { server } = await panelWorld({ server: { userMaxCupNum: 100 } });
  vi.spyOn(PVPMgr.Inst, 'lookAtSeason').mockResolvedValue({ score: 10, division: 1, isWaiting: false });
  server.answer('pvp/pvpShopHomePageV1', {
    ...{ error: 0, exchangeDailyNumMap, exchangeSeasonNumMap: {}, arenaCoin: 0, pvpDrawCardNum: 0 },
    ...{ pvpChooseGiftProgress: 0, pvpChooseGiftRewardStateMap: {}, pvpChooseGiftRewardCardMap: {} },
  });
  expect((await ArenaMainMgr.Inst.lookAtSeason())?.isWaiting).toBe(expected);
});

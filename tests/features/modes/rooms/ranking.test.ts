import { expect, test } from 'vitest';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { vq_common } from '#src/platform/vq_common';

test('how a room has ended is shown once, however often its screens ask', async () => {
  Object.assign(vq_common, {
    config: { gameid: '1' },
    mpsdk: { openid: 'me' },
    platform: { getServerId: () => null },
    serverdata: {
      post: (_path: string, _fields: object, answered: (text: string) => void) => answered(JSON.stringify(reply)),
    },
  });
  const reply = {
    ...{ error: 0, rankData: { '1_me': '{"rankId":6}' }, pvpDailyRemainderArenaCoinNum: 0, rewardInfoBeans: [] },
    ...{ pvpWinDailyAdNum: 0, pvpFailDailyAdNum: 0, firstAdCardProbabilityList: [], adCardProbabilityList: [] },
  };
  const mgr = new PVPMgr();
  const shown: string[] = [];
  mgr._showRank = (roomId) => void shown.push(roomId);
  mgr.roomInfo = { roomid: 'first', sreverid: '1' };
  // The player gives up, and his room says that it is over for him.
  await Promise.all([mgr.showGameOverWindow(true), mgr.showGameOverWindow()]);
  await mgr.showGameOverWindow();
  expect(shown).toEqual(['first']);
});

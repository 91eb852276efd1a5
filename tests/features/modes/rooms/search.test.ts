import { expect, test, vi } from 'vitest';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { panelWorld } from '#tests/kit/panelWorld';

test('a lost answer keeps nobody out of the room that was found for him', async () => {
  const { open, run, server } = await panelWorld();
  server.answer('room/match', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  server.answer('room/getRoomUserInfoV1', {
    ...{ startTime: 0, waitTime: 0, combatTime: 0, roomBattleResult: 2, roomState: 1 },
    ...{ userRoundInfo: [], roomUserInfo: {}, userOtherData: {} },
  });
  server.spoil('room/getRoomUserInfoV1', 'lose', 'refuse');
  const enter = vi.spyOn(PVPMgr.Inst, 'enterRoom').mockReturnValue(undefined);
  await open(PanelConfigs.pvpMatch, { talentId: 1 });
  await run(12);
  expect(enter).toHaveBeenCalledOnce();
});

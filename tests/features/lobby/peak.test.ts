import { expect, test, vi } from 'vitest';
import { GAMEMODE } from '#src/enums/run';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { gg } from '#src/framework/gg';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { SyncStatus } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { inLobby } from './fixture';

const { battleEnd, notOpen, preconcentration, preconcentrationBreak, rencounter, round64 } = PeakBattleOpenType;

test('the tournament’s button names the stage of the week, and is hidden while there is none', async () => {
  const { lobby } = await inLobby({ cups: 900 });
  const button = lobby.at('btnPeakGame');
  const captions = [
    [preconcentration, 1],
    [preconcentrationBreak, 1],
    [round64, 1],
    [rencounter, 2],
    [rencounter, 3],
    [battleEnd, 6],
    [notOpen, 1],
  ].map(([openPageState, rounds]) => {
    Object.assign(PeakBattleMgr.Inst, { openPageState, peakBattleState: { rounds, round: 1 } });
    gg.eventManager.emit('PeakBattleStateChange');
    return (
      button.active &&
      lobby
        .at('btnPeakGame')
        .need('label')
        .components.flatMap((part) => ('text' in part ? part.text : []))[0]
    );
  });
  expect(captions).toEqual([false, '预选赛', '淘汰赛', '淘汰赛', '决赛', '决赛', false]);
});

test('a strip counts down to the next match, and goes when it begins', async () => {
  const { lobby, run } = await inLobby({ cups: 900 });
  const strip = lobby.at('peakBattleTime');
  const startTime = vq_common.servertime.now + 3000;
  PeakBattleMgr.Inst.status = new SyncStatus({ id: 1, startTime, status: PeakFinalsState.downTime });
  gg.eventManager.emit('PeakBattleStateChange');
  expect(strip.active).toBe(true);
  await run(4);
  expect(strip.active).toBe(false);
});

test.each([
  ['looks at another page', true],
  ['has just logged in', false],
])('a finalist who %s is called to the match in the lobby', async (_what, isIn) => {
  const status = (status: PeakFinalsState): void => {
    const obj = new SyncStatus({ id: 1, rounds: 1, round: 1, allStopTime: 9, status });
    gg.eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
  };
  const letter = vi.spyOn(PeakBattleMgr.prototype, 'checkOpenNoticeWin');
  const { run } = await inLobby({ cups: 900 }, () => {
    gg.gameMgr.setGameMode(GAMEMODE.main);
    PeakBattleMgr.Inst.init();
    if (!isIn) status(PeakFinalsState.downTime);
  });
  const enter = vi.spyOn(PeakBattleMgr.Inst, 'toGameplay').mockResolvedValue(true);
  await run(2);
  if (isIn) {
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    status(PeakFinalsState.downTime);
    expect(letter).not.toHaveBeenCalled();
    gg.gameMgr.setGameMode(GAMEMODE.main);
    gg.eventManager.emit('backMain');
  }
  expect(letter).toHaveBeenCalledOnce();

  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  status(PeakFinalsState.prepare);
  expect(enter).not.toHaveBeenCalled();
  gg.gameMgr.setGameMode(GAMEMODE.main);
  gg.eventManager.emit('backMain');
  expect(enter).toHaveBeenCalledOnce();
});

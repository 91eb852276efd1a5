import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import { PlaybackFight_1v1Battle } from '#src/features/modes/arena/replays/PlaybackFight_1v1Battle';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResExcitingBattleList, ResPlaybackData } from '#src/network/proto/messages';
import { NetMgr } from '#src/network/socket/NetMgr';
import { WAITING } from '#src/ui/kit/hubs';
import { panelWorld } from '#tests/kit/panelWorld';
import { fight } from './samples';

test('the list of replays says that it is loading', async () => {
  const { open } = await panelWorld();
  const ask = vi.spyOn(NetMgr.instance, 'request').mockImplementation(() => {});
  const panel = await open(PanelConfigs.playBackListPanel);
  const note = panel.descendant('_note')!.need('label').needComponent(Label);
  expect(note.text).toBe(WAITING);
  ask.mock.calls[0]![1]({ errorCode: 0, obj: new ResExcitingBattleList({ infoList: [{ likes: 1 }] }) });
  await vi.waitFor(() => expect(note.text).toBe(''));
});

test('a replay shows round after round, says when it is over, and shows the way back; its music ends with it', async () => {
  const { open, run, toasts } = await panelWorld();
  gg.audioMgr = AudioMgr.Inst;
  gg.audioMgr.playBgm('main/BJBGMMAIN');
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const asked: number[] = [];
  vi.spyOn(NetMgr.instance, 'request').mockImplementation((message, answer) => {
    const { id, round } = message as unknown as { id: number; round: number };
    asked.push(round);
    const fightData = JSON.stringify(fight().record);
    answer({ errorCode: 0, obj: new ResPlaybackData({ id, round, fightData }) });
  });
  const node = await open(PanelConfigs.PlaybackFight_1v1Battle, { first: fight(), rounds: 2 });
  await vi.dynamicImportSettled();
  await run(30);
  expect([asked, toasts.at(-1)]).toEqual([[2], '比赛回放结束']);
  expect([node.descendant('buttons')!.need('back').activeInTree, node.descendant('result')!.active]).toEqual([
    true,
    false,
  ]);
  gg.panelRouter.hide({ panel: PanelConfigs.PlaybackFight_1v1Battle });
  expect(gg.audioMgr.cururl).toBe('main/BJBGMMAIN');
});

test('the way back from a replay clicks, once', async () => {
  const { open } = await panelWorld();
  gg.audioMgr = AudioMgr.Inst;
  const sounds = vi.spyOn(gg.audioMgr, 'playEffect');
  const node = await open(PanelConfigs.PlaybackFight_1v1Battle, { first: fight(), rounds: 1 });
  const page = node.needComponent(PlaybackFight_1v1Battle);
  page.onBtnBack();
  page.onBtnBack();
  expect(sounds.mock.calls.filter(([sound]) => sound === SoundConfig.btn)).toHaveLength(1);
});

test('a single fight, which belongs to no stored match, ends without a word', async () => {
  const { open, run, toasts } = await panelWorld();
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  await open(PanelConfigs.PlaybackFight_1v1Battle, { first: fight(), rounds: 0 });
  await vi.dynamicImportSettled();
  await run(30);
  expect(toasts).toEqual([]);
});

import { expect, test, vi } from 'vitest';
import { director, instantiate } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import { EmojiBubble } from '#src/features/modes/rooms/emojis/EmojiBubble';
import { EmojiMgr } from '#src/features/modes/rooms/emojis/EmojiMgr';
import { emojiBubble } from '#src/features/modes/rooms/emojis/emojiNodes';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { gg } from '#src/framework/gg';
import { EmojiClient_Config, EmojiTrigger_Config } from '#src/tables/configs';
import { panelWorld } from '#tests/kit/panelWorld';

const unit = (plantType: number) => ({ plantType, isDie: false, getHp: () => 5, getAtt: () => 5 }) as unknown as Plant;

test('a robot mocks only the first of the player’s favourites that falls', async () => {
  await panelWorld();
  const row = [unit(1), unit(2), unit(3)];
  vi.spyOn(gg.gameMgr.battle, 'getAllPlants').mockImplementation((isLeft) => (isLeft ? row : []));
  vi.spyOn(gg.gameMgr.battle, 'getAlivePlants').mockReturnValue([]);
  const robot = { robotState: true, remainHp: 9 } as PVPMgr['battlePVPData'];
  vi.spyOn(PVPMgr.Inst, 'battlePVPData', 'get').mockReturnValue(robot);
  const [rule] = EmojiTrigger_Config.GetDataList().filter(({ TriggerCondition6 }) => TriggerCondition6 === 1);
  const always = { ...rule!, TriggerTime: 0, PetID: '[1,2]', NumberTriggers: 9, NumberInterval: 99 };
  vi.spyOn(EmojiTrigger_Config, 'GetDataList').mockReturnValue([always]);
  const emojis = EmojiMgr.inst;
  const showEmoji = vi.fn(async () => {});
  emojis.stage = { showEmoji };
  emojis.initData();

  const shown: number[] = [];
  for (const fallen of [row[2]!, row[0]!, row[1]!]) {
    fallen.isDie = true;
    emojis.triggerEmoji(0, fallen);
    await Promise.resolve();
    await Promise.resolve();
    shown.push(showEmoji.mock.calls.length);
  }
  expect(shown).toEqual([0, 1, 1]);
});

test('an emoji counts as used although the fight has ended before it', async () => {
  await panelWorld();
  const emojis = EmojiMgr.inst;
  const [row] = EmojiClient_Config.GetDataList();
  emojis.stage = { showEmoji: async () => void (emojis.stage = null) };
  await emojis.showEmoji(true, row!);
  expect(emojis.showEmojiData).toEqual({ [row!.id]: 1 });
});

test('an emoji stays as long as any other after one that was cut short', async () => {
  const { run } = await panelWorld();
  const node = director.scene!.addChild(instantiate(emojiBubble('bubble', {})));
  const bubble = node.needComponent(EmojiBubble);
  const [row] = EmojiClient_Config.GetDataList();
  void bubble.show(row!);
  await run(1.5);
  bubble.clear();
  void bubble.show(row!);
  await run(1);
  expect(node.active).toBe(true);
});

test('an emoji goes in time although the fight has ended, and its speed with it', async () => {
  const { run } = await panelWorld();
  const node = director.scene!.addChild(instantiate(emojiBubble('bubble', {})));
  const [row] = EmojiClient_Config.GetDataList();
  director.speed = 3;
  void node.needComponent(EmojiBubble).show(row!);
  director.speed = 1;
  await run(2.1);
  expect(node.active).toBe(false);
});

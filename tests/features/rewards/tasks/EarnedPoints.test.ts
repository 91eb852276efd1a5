import { expect, test } from 'vitest';
import { Component, Node } from '#engine';
import { EarnedPoints } from '#src/features/rewards/tasks/EarnedPoints';
import { gg } from '#src/framework/gg';
import { headless } from '#tests/kit/headless';

class Panel extends Component {}

test.each([false, true])('every flying icon is heard, however unevenly the frames come', async (isHeardLanding) => {
  const game = headless();
  const sounds: string[] = [];
  gg.audioMgr = { playEffect: (path: string) => sounds.push(path) } as unknown as typeof gg.audioMgr;
  gg.tzUtils = { blockWhile() {} } as unknown as typeof gg.tzUtils;
  const node = game.root.addChild(new Node());
  const look = { icon: 'resComm/gold', icons: 6, isHeardLanding, sound: 'counting', seconds: 0.5 };
  new EarnedPoints(node.addComponent(Panel), look, () => {}).earn(20, node, node.addChild(new Node()));
  await game.run(0.1);
  for (let i = 0; i < 100; i++) game.frames(1, i % 2 ? 0.018 : 0.022);
  expect(sounds.filter((path) => path === 'other/fly1')).toHaveLength(6);
  expect(sounds[0]).toBe(isHeardLanding ? 'counting' : 'other/fly1');
});

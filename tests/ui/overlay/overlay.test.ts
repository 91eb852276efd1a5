import { expect, test, vi } from 'vitest';
import { type ConcreteComponentClass, Node } from '#engine';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ContactButtonCom } from '#src/ui/overlay/ContactButtonCom';
import { WxQustionCom } from '#src/ui/overlay/WxQustionCom';
import { GameGroupCom } from '#src/ui/spare/GameGroupCom';
import { headless } from '#tests/kit/headless';

/** The calls that a component makes on a runtime while its node is on, then off. */
function callsOf(kind: ConcreteComponentClass, runtime: 'wx' | 'tt' | 'web'): unknown[][] {
  const game = headless();
  const calls: unknown[][] = [];
  const note = (name: string) => (options?: object) => calls.push(options ? [name, options] : [name]);
  const names = ['GameClub', 'GameFeedback', 'Contact'].flatMap((n) => [`show${n}Button`, `hide${n}Button`]);
  Object.defineProperty(vq_common, 'platform', {
    configurable: true,
    value: {
      iswxgame: runtime === 'wx',
      isttgame: runtime === 'tt',
      getSystemInfoSync: () => ({ screenWidth: 375, screenHeight: 667 }),
      ...Object.fromEntries(names.map((name) => [name, note(name)])),
    },
  });
  vi.spyOn(vq_adapter.inst, 'stageWidth').mockReturnValue(750);
  vi.spyOn(vq_adapter.inst, 'stageHeight').mockReturnValue(1334);
  const node = game.root.addChild(new Node());
  node.setPosition(375, 667);
  node.addComponent(kind);
  node.active = false;
  return calls;
}

test.each([
  [GameGroupCom, 'wx', 'GameClub', { left: 159.5, top: 305.5, width: 56 }],
  [WxQustionCom, 'wx', 'GameFeedback', { left: 157.5, top: 323.5, width: 60 }],
  [ContactButtonCom, 'tt', 'Contact', { left: 157.5, top: 303.5, width: 60 }],
] as const)('the native button of %o lies over its node, on its runtime only', (kind, runtime, name, style) => {
  expect(callsOf(kind, runtime)).toEqual([
    [`show${name}Button`, expect.objectContaining({ style: expect.objectContaining(style) })],
    [`hide${name}Button`],
  ]);
  expect(callsOf(kind, 'web')).toEqual([]);
});

import { expect, test } from 'vitest';
import { instantiate } from '#engine';
import { effectNode } from '#src/battle/screen/EffectView';
import { headless } from '#tests/kit/headless';

test('the light under a boss lies flat on the ground from the moment at which it appears', () => {
  const light = headless().root.addChild(instantiate(effectNode('bosslight')));
  const { scaleX, scaleY } = light.need('ring');
  expect([scaleX, scaleY]).toEqual([0.9, 0.3]);
});

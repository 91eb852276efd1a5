import { expect, onTestFinished, test } from 'vitest';
import { FeatCounter, noFeats } from '#localserver/fights/feats';
import { Battle } from '#src/battle/core/Battle';
import { recordFight } from '#src/battle/core/record/computeFight';
import { Playback } from '#src/battle/core/record/Playback';
import { randomMatch } from '#tools/bench/records';

test('the server counts the same deeds in a fight as the screens of both players', () => {
  const { world } = randomMatch(1).battle;
  const { tell } = world;
  onTestFinished(() => void Object.assign(world, { tell }));
  const hear = (): FeatCounter => {
    const counter = new FeatCounter();
    Object.assign(world, { tell: counter.tell });
    return counter;
  };
  const all = { ...noFeats };
  for (let seed = 1; seed <= 40; seed++) {
    const computed = hear();
    const { action_list } = recordFight(randomMatch(seed));
    for (const isViewerLeft of [true, false]) {
      const played = hear();
      const battle = new Battle(world);
      new Playback(battle, action_list, { isViewerLeft }).start(() => {});
      battle.clock.finish();
      const { flowerHarm, shellsBroken, withered } = isViewerLeft ? computed.left : computed.right;
      expect(played.left).toMatchObject({ flowerHarm, shellsBroken });
      expect(played.left.withered >= withered).toBe(true);
    }
    for (const name of ['withered', 'shellsBroken', 'flowerHarm'] as const) all[name] += computed.left[name];
  }
  expect(Math.min(...Object.values(all))).toBeGreaterThan(0);
});

import { expect, test } from 'vitest';
import { replay } from '#tools/bench/records';

test('fights that a server computes end with the same boards on every screen', () => {
  for (let seed = 1; seed <= 150; seed++) expect(replay(seed).difference, `seed ${seed}`).toBe('');
});

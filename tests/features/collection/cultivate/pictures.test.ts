import { expect, test } from 'vitest';
import { assets, instantiate, Skeleton, SkeletonData } from '#engine';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { answer } from '#tests/kit/answer';
import { playerWorld } from '#tests/player/fixture';

test('a holder shows the plant it was given last, animated or, failing that, as a still picture', async () => {
  const { pass } = await playerWorld();
  answer({ packages: { getBundleType: () => BundleType.none } });
  const arrive = new Map<string, () => void>();
  assets.setSource(async () => ({
    list: () => [],
    load: (path) =>
      new Promise((resolve, reject) => {
        const data = new SkeletonData(path, { slots: [], animations: { idle: { motion: 'idle' } } });
        arrive.set(path, () => (path === 'yc_9_ske' ? reject(new Error('none')) : resolve(data)));
      }),
  }));
  const holder = instantiate({ name: 'holder', children: [{ name: 'ske' }, { name: 'spr' }, { name: 'ditu' }] });
  const heard: (string | null)[] = [];
  const show = (cardId: number) =>
    CultivateMgr.Inst.loadPlantDragonOrImg({ cardId }, holder, (skeleton) => heard.push(skeleton?.data?.name ?? null));
  const seen = () => holder.children.filter(({ opacity }) => opacity > 0).map(({ name }) => name);

  show(1);
  show(2);
  await pass(100);
  arrive.get('yc_2_ske')!();
  await pass(100);
  arrive.get('yc_1_ske')!();
  await pass(100);
  expect([heard, seen()]).toEqual([['yc_2_ske'], ['ske']]);
  expect(holder.need('ske').needComponent(Skeleton).data?.name).toBe('yc_2_ske');
  show(9);
  await pass(100);
  arrive.get('yc_9_ske')!();
  await pass(100);
  expect([heard.at(-1), seen()]).toEqual([null, ['spr', 'ditu']]);
});

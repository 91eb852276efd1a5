import { expect, test, vi } from 'vitest';
import { assets } from '#engine';
import { AssetLoader } from '#src/framework/loading/AssetLoader';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { answer } from '#tests/kit/answer';

test('operators hear which bundle is missing, and why', async () => {
  const reportEvent = vi.fn();
  answer({ platform: { reportEvent } });
  vi.spyOn(assets, 'loadBundle').mockRejectedValue(new Error('404'));
  await expect(AssetLoader.loadBundle('resComm')).rejects.toThrow('404');
  expect(reportEvent).toHaveBeenCalledWith(ReportDef.AssetLoaderError, 'resComm', '"Error: 404"');
});

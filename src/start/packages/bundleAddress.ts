import { BundleType } from '#src/framework/panels/BundleConfigs';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

/** Where the runtime finds a bundle. In the browser and the native apps the name is enough. */
export function bundleAddress(name: string, type: BundleType): string {
  const device = vq_adapter.inst;
  if (type === BundleType.none || platform.isWeb || device.onNative()) return name;
  if (type === BundleType.wxsub) return `${vq_common.wxUserDir}/subpackages/${name}`;
  const isPlain = (device.onWx() && device.onPC()) || device.onTt() || vq_common.config.isUseOldResDriver();
  return platform.cdnURL + (isPlain ? name : `ASTC/${name}`);
}

import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

/** Stores that downloads belong to this version's content from now on. */
export function rememberContent(): void {
  gg.storage.setItem('resPath', platform.cdnURL);
  gg.storage.setItem('gameVersion', platform.version);
}

/** Deletes what was downloaded for other content, which would be mixed with the new one. */
export function clearOldDownloads(done: () => void): void {
  const known = gg.storage.getItem('resPath');
  const isOld = vq_adapter.inst.onHuaWei()
    ? gg.storage.getItem('gameVersion') !== platform.version
    : known !== null && known !== platform.cdnURL;
  if (!isOld) {
    if (known === null) rememberContent();
    done();
    return;
  }
  vq_common.platform.delHistoryRes(() => {
    done();
    rememberContent();
  });
}

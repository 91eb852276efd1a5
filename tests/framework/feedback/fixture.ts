import loadq from '#assets/resComm/prefabs/block/loadq';
import broadcast from '#assets/resComm/prefabs/notice/broadcast';
import notice from '#assets/resComm/prefabs/notice/notice';
import noticeItem from '#assets/resComm/prefabs/notice/noticeItem';
import block from '#assets/resFirstLoadHalvex/prefabs/block/block';
import commonAni from '#assets/resPreLoad/prefabs/commonAni/commonAni2';
import commonAni2 from '#assets/resPreLoad/prefabs/commonAni2/commonAni2';
import commonAni3 from '#assets/resPreLoad/prefabs/commonAni3/commonAni3';
import commonAni5 from '#assets/resPreLoad/prefabs/commonAni5/commonAni5';
import { instantiate, type NodeSpec } from '#engine';
import { buildRoot } from '#src/framework/root';
import { buildPlatform } from '#src/platform/root';
import { mainScene } from '#src/start/scene/mainScene';
import { serveBundles } from '#tests/kit/bundles';
import { headless } from '#tests/kit/headless';

const ours: Record<string, NodeSpec> = {
  'resFirstLoadHalvex/prefabs/block/block': block,
  'resComm/prefabs/block/loadq': loadq,
  'resComm/prefabs/notice/broadcast': broadcast,
  'resComm/prefabs/notice/notice': notice,
  'resComm/prefabs/notice/noticeItem': noticeItem,
  'resPreLoad/prefabs/commonAni/commonAni2': commonAni,
  'resPreLoad/prefabs/commonAni2/commonAni2': commonAni2,
  'resPreLoad/prefabs/commonAni3/commonAni3': commonAni3,
  'resPreLoad/prefabs/commonAni5/commonAni5': commonAni5,
};

/** The main scene with the prefabs that show up above it, or with others. */
export function mainCanvas(prefabs = ours) {
  const game = headless();
  buildRoot();
  buildPlatform();
  serveBundles(prefabs);
  const canvas = instantiate(mainScene);
  game.root.addChild(canvas);
  return { game, canvas };
}

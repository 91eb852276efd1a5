import hotUpdateNode from '#assets/hotUpdate/prefabs/hotUpdateNode';
import updateTips from '#assets/hotUpdate/prefabs/updateTips';
import { instantiate, Label, type Node, type NodeSpec, ProgressBar } from '#engine';
import bootPanel from '#src/start/boot/bootPanel.prefab';
import { loadingScene } from '#src/start/loading/openLoadingScene';
import { fillServers, writeServer } from '#src/start/servers/serverWindow';
import { UpdateKind } from '#src/start/update/UpdateTips';

const servers = [
  { serverName: '春风一区', realName: 201, show: 1, markers: 0 },
  { serverName: '夏雨二区', realName: 202, show: 1, markers: 1 },
  { serverName: '秋实三区', realName: 203, show: 1, markers: 0 },
];

/** Instantiates a screen of the start without the components that would start the game. */
function still({ components, ...spec }: NodeSpec): Node {
  const screen = components?.filter(({ kind }) => !/Scene|Panel|fixSence|Update/.test(kind.className));
  return instantiate({ ...spec, components: screen });
}

export function enter(stage: Node): void {
  const scene = stage.addChild(still(loadingScene(() => {})));
  scene.setSize(stage.width, stage.height);
  scene.need('loading').active = false;
  const panel = scene.need('enter');
  panel.active = true;
  writeServer(panel, servers, 201);
}

export function serverList(stage: Node): void {
  enter(stage);
  fillServers(stage.descendant('choose')!, servers, 201, () => {});
}

export function nativeLogin(stage: Node): void {
  const panel = stage.addChild(still(bootPanel));
  panel.need('loadingPro').active = false;
  panel.need('_nativeNode').active = true;
  panel.descendant('_btTzLogin$')!.active = false;
  writeServer(panel.descendant('_chooseOver')!, servers, 201);
}

export function update(stage: Node): void {
  const scene = stage.addChild(still(loadingScene(() => {})));
  scene.setSize(stage.width, stage.height);
  scene.need('loading').active = false;
  const progress = stage.addChild(still(hotUpdateNode));
  progress.need('tips').getComponentInChildren(Label)!.text = '正在对比版本号。。(98)';
  progress.need('bar').needComponent(ProgressBar).progress = 0.98;
  const tips = instantiate(updateTips);
  tips.data = { type: UpdateKind.hot, totalBytes: 86_900_000 };
  stage.addChild(tips);
}

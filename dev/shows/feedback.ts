import { tipSheet } from '#content/texts';
import { instantiate, type Node, Particles, tween } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { Broadcast } from '#src/framework/notice/Broadcast';
import { ENoticeType } from '#src/framework/notice/ENoticeType';
import type { Notice } from '#src/network/proto/messages';
import { mainScene } from '#src/start/scene/mainScene';
import { LoadingTips_Config } from '#src/tables/configs';
import { buildWorld } from '../world';
import { garden } from './kit';

/** Floating tips, the notice bar and its fireworks. */
export async function messages(stage: Node): Promise<void> {
  garden(stage);
  buildWorld(stage);
  const spoken = ['金币不足，#去商城#看看吧', '网络异常!'];
  const bar = await loadBundleConfig('resComm/prefabs/notice/broadcast', 'prefab');
  const node = stage.addChild(bar!.instantiate());
  const broadcast = node.needComponent(Broadcast);
  const content = '恭喜 <color=#1cff86>小园丁</color> 在召唤中获得 <color=#ffd24a>超稀有精灵 向日葵</color>';
  const notice = { type: ENoticeType.SystemNotice, content } as Notice;
  broadcast.showNotice(notice);
  broadcast.richText.node.x = 60;
  const again = (): void => {
    const [first, second] = spoken;
    gg.tzUtils.showToast(first!);
    gg.tzUtils.showToast(second!);
    gg.tzUtils.showToastItem(25000, Ecurrency.JB);
    tween(stage).delay(4).call(again).start();
  };
  again();
}

/** The bar's fireworks, over and over. */
export async function fireworks(stage: Node): Promise<void> {
  await messages(stage);
  const sky = stage.descendant('skeNode')!;
  const burst = (i: number): void => {
    sky.active = true;
    const node = sky.children[i % 3]!;
    for (const sparks of node.getComponentsInChildren(Particles)) sparks.restart();
    tween(stage)
      .delay(0.5)
      .call(() => burst(i + 1))
      .start();
  };
  burst(0);
}

/** The blocker with its spinner. */
export async function blocked(stage: Node): Promise<void> {
  garden(stage);
  await gg.tzUtils.preLoadCheChe();
  await gg.tzUtils.showBlock(1, null, 0, true);
}

/** The overlay of the main scene. */
export function waiting(stage: Node): void {
  garden(stage);
  const overlay = instantiate(mainScene).need('Loading');
  stage.addChild(overlay);
  gg.tzUtils.showWindowLoading();
}

const curtain =
  (play: (back: boolean, done: () => void) => void) =>
  (stage: Node): void => {
    garden(stage);
    const swing = (back: boolean): void =>
      play(back, () =>
        tween(stage)
          .delay(1)
          .call(() => swing(!back))
          .start(),
      );
    swing(false);
  };

export const curtainPage = curtain((back, done) => gg.tzUtils.showCommonAni(back, done));
export const curtainFight = curtain((back, done) => gg.tzUtils.showCommonAni1(back, done));
export const curtainVersus = curtain((back, done) => gg.tzUtils.showCommonAni1(back, done, true));
export function curtainTip(stage: Node): void {
  LoadingTips_Config.InitDataWith(tipSheet);
  curtain((back, done) => gg.tzUtils.showCommonAni5(back, done))(stage);
}
export const curtainFade = curtain((back, done) => gg.tzUtils.showCommonAniFadein(!back, done));

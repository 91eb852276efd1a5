import {
  instantiate,
  Label,
  type Node,
  type NodeSpec,
  ref,
  Skeleton,
  Sprite,
  Touch,
  toWorld,
  tween,
  use,
} from '#engine';
import { spiritAnimations } from '#src/battle/units/skeletonAnimations';
import { EAwardType } from '#src/enums/EAwardType';
import { playNodeFlyAni } from '#src/framework/effects/flyingIcons';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { nodeToDarkContainChilds } from '#src/framework/spare/tzUtils/looks';
import { commonArcAni, objTweenAni, playCircleJdWithTime2 } from '#src/framework/spare/tzUtils/moves';
import { textEffect, timerShowStr } from '#src/framework/text/labels';
import { ImageCropping } from '#src/ui/effects/ImageCropping';
import { NumBeatAddCom } from '#src/ui/effects/NumBeatAddCom';
import { saoGuang } from '#src/ui/effects/saoGuang';
import { seasonCoinSp } from '#src/ui/effects/seasonCoinSp';
import { TouchEffect } from '#src/ui/effects/TouchEffect';
import { box, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';
import { boxes } from '#src/ui/kit/look';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { buildWorld } from '../world';
import { garden } from './kit';

const LOOKS = ['caomei', 'pear', 'pingguo', 'juzi', 'peach', 'yangtao', 'pitaya', 'banana', 'grape', 'lemon'];

async function spirit(parent: Node, look: string, at: readonly [number, number]): Promise<Skeleton> {
  const data = await loadBundleConfig(`resPlantSkin/skin1/${look}_ske`, 'skeleton');
  const node = parent.addChild(instantiate({ name: look, at, components: [use(Skeleton, { data })] }));
  return node.needComponent(Skeleton);
}

/** Ten spirits breathe; below them the motions that they share, and one that nobody has drawn. */
export async function spirits(stage: Node): Promise<void> {
  garden(stage);
  for (const [i, look] of LOOKS.entries()) (await spirit(stage, look, [-540 + i * 120, 0])).play('idle', 0);
  const names = ['attack', 'hit', 'win', 'skill', 'die', 'show', 'faguang', 'move', 'nobody'];
  for (const [i, name] of names.entries()) {
    const isMotion = name in spiritAnimations;
    const x = -520 + i * 130;
    (await spirit(stage, isMotion ? LOOKS[i]! : name, [x, -240])).play(isMotion ? name : 'idle', 0);
    stage.addChild(instantiate(text(name, name, { at: [x, -270], outlined: true })));
  }
}

const plantPicture = (id: number): string => `resIconBigPlant/icon_yc/yc_${id}`;

/** Every effect in a field of its own; those that end are repeated. */
export async function effects(stage: Node): Promise<void> {
  garden(stage);
  buildWorld(stage);
  gg.userMgr.getServerData().seasonId = 2;
  let count = 0;
  const field = (caption: string, children: readonly NodeSpec[]): Node => {
    const [column, row] = [count % 5, Math.floor(count / 5)];
    count++;
    return stage.addChild(
      instantiate(
        box(caption, boxes.window, { size: [224, 210], at: [-484 + column * 242, 228 - row * 226] }, [
          text('caption', caption, { at: [0, -78], font: 20 }),
          group('content', { at: [0, 16] }, children),
        ]),
      ),
    );
  };
  const again = (node: Node, seconds: number, run: () => void): void => {
    run();
    tween(node).forever(tween(node).delay(seconds).call(run)).start();
  };

  const lit = [use(saoGuang)];
  field('扫光', [
    icon('picture', plantPicture(1), { size: [110, 110], at: [-46, 6], extra: lit }),
    text('text', '阳光', { at: [56, 6], font: 40, outlined: true, extra: lit }),
  ]);
  const window = use(ImageCropping, { maskWidth: 80, maskHeight: 80 });
  field('裁剪', [
    icon('whole', plantPicture(2), { size: [100, 100], at: [-50, 6] }),
    icon('part', plantPicture(2), { size: [100, 100], at: [50, 6], extra: [window] }),
  ]);
  const score = field('数字跳动', [
    text('score', '0', { font: 48, outlined: true, extra: [use(NumBeatAddCom, { textLabel: ref('', Label) })] }),
  ]).descendant('score')!;
  again(score, 3.5, () => score.needComponent(NumBeatAddCom).setNum(88));
  const coins = ['Score', 'PVPGold'].map((name) => pictureAt(`resComm/textures/currency/${name}`, 72, 72));
  field('赛季币', [
    icon('coin', '', { size: [72, 72], extra: [use(CustomSprite, { spriteFrame: coins }), use(seasonCoinSp)] }),
  ]);
  const touch = field('触摸', [
    group('layer', { extra: [use(TouchEffect, { armature: ref('mark', Skeleton) })] }, [
      { name: 'mark', active: false, components: [use(Skeleton)] },
    ]),
  ]).descendant('layer')!;
  const data = await loadBundleConfig('resFirstLoadHalvex/touch_ske', 'skeleton');
  const effect = touch.needComponent(TouchEffect);
  effect.armature!.data = data;
  again(touch, 0.9, () => {
    const point = toWorld(touch);
    effect.onTouchBegan(new Touch('touchStart', null, point, point, point));
  });

  const grey = field('置灰', [
    greenButton('plain', '领取', { at: [0, 36], size: [150, 56] }),
    yellowButton('grey', '已领取', { at: [0, -30], size: [150, 56], icon: 'resComm/textures/symbol/video' }),
  ]);
  setGrey(grey.descendant('grey'), true);
  const dark = field('变暗', []);
  (await spirit(dark, 'caomei', [-60, -30])).play('idle', 0);
  const shade = await spirit(dark, 'caomei', [60, -30]);
  shade.play('idle', 0);
  nodeToDarkContainChilds(shade.node);

  const flight = field('飞图标', [
    group('from', { at: [0, -30] }),
    icon('target', 'resComm/textures/loadSp/taskActiveIcon', { size: [56, 56], at: [0, 56] }),
  ]);
  const [from, target] = ['from', 'target'].map((name) => flight.descendant(name)!);
  again(flight, 3, () => void playNodeFlyAni(target!, from!, [{ type: EAwardType.GOLD, num: 6 }], null, true));
  const jumper = field('弹跳', [icon('jumper', plantPicture(3), { size: [100, 100] })]).descendant('jumper')!;
  const bounces = ['jump', 'shrink', 'scale'] as const;
  let bounce = 0;
  again(jumper.parent!, 1, () => objTweenAni(bounces[bounce++ % 3]!, jumper));
  const ring = field('进度环', [icon('ring', plantPicture(8), { size: [100, 100], mode: 'filled' })]).descendant(
    'ring',
  )!;
  ring.needComponent(Sprite).fillFrom = 'radial';
  again(ring.parent!, 2.5, () => void playCircleJdWithTime2(ring, 2));

  const count2 = field('计数', [text('number', '0', { font: 48, outlined: true })]).descendant('number')!;
  again(count2.parent!, 2, () => textEffect(count2.needComponent(Label), 0, 120, 0.005));
  const typed = field('打字', [text('typed', '', { box: 180, align: 'left', at: [-86, 0] })]).descendant('typed')!;
  again(typed.parent!, 3, () => timerShowStr(typed.needComponent(Label), '你好，小园丁！一起种下第一颗种子吧。'));
  const arc = field('弧线', [icon('shot', 'resComm/textures/loadSp/taskActiveIcon', { size: [40, 40] })]).descendant(
    'shot',
  )!;
  again(arc.parent!, 1.5, () => {
    arc.setPosition(-80, -20);
    commonArcAni(arc, 0.2, 0.4, { x: 80, y: -20 }, null, { x: 0, y: 120 });
  });
}

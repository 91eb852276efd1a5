import { ClipPlayer, Label, type Node, once, tween } from '#engine';
import { LoadingTips_Config } from '#src/tables/configs';
import { gg } from '../gg';
import { prefabs } from '../loading/prefabs';
import type { PanelComponent } from '../panels/PanelComponent';
import { findCanvas, makeNode } from './canvas';

type Curtain = 'commonAni' | 'commonAni2' | 'commonAni3' | 'commonAni5';

/** The curtain's node, made at its first use; null when it can't be loaded. */
async function need(name: Curtain): Promise<Node | null> {
  const found = findCanvas()?.child(name);
  if (found) return found;
  const node = await makeNode(prefabs[name]);
  const canvas = findCanvas();
  // Another request may have brought it meanwhile.
  const brought = canvas?.child(name);
  if (brought || !node || !canvas) return brought ?? null;
  node.name = name;
  if (name === 'commonAni5') node.active = false;
  return canvas.addChild(node);
}

/** Loads the curtains that are used between screens. */
export async function loadCommonAni(): Promise<void> {
  await Promise.all((['commonAni', 'commonAni2', 'commonAni5'] as const).map(need));
}

/**
 * Plays a clip of a curtain. `done` always runs, and only once: when the clip ends; at once if the curtain is missing;
 * or, if another call takes the curtain over, when this clip would have ended. `atEnd` runs only if the clip plays to
 * its end.
 */
function play(node: Node | null | undefined, clip: string, done?: () => void, atEnd?: () => void): void {
  const player = node?.getComponent(ClipPlayer);
  const finish = once(done);
  const canvas = findCanvas();
  if (!player || !canvas) {
    finish();
    return;
  }
  player.play(clip, {}, () => {
    atEnd?.();
    finish();
  });
  tween(canvas)
    .delay(player.lengthOf(clip) + 0.1)
    .call(finish)
    .start();
}

/** The curtain between screens: covers them, or with `reveal` uncovers the new one. */
export function showCommonAni(reveal: boolean, done?: () => void): void {
  void loadCommonAni().then(() => {
    gg.audioMgr?.playEffect('common/loading');
    play(findCanvas()?.child('commonAni'), reveal ? 'zhuanchang2' : 'zhuanchang', done);
  });
}

/** The curtain before and after fights. Its sign differs for fights against another player. */
export function showCommonAni1(reveal: boolean, done?: () => void, versus = false): void {
  void loadCommonAni().then(() => {
    gg.audioMgr?.playEffect('common/loading2');
    const curtain = findCanvas()?.find('commonAni2/zz');
    const pvp = curtain?.find('xg/pvp');
    const wz = curtain?.find('xg/wz');
    if (pvp) pvp.active = versus;
    if (wz) wz.active = !versus;
    play(curtain, reveal ? 'zc02' : 'zc01', done);
  });
}

/** The curtain of ranked and 1v1 fights, with a tip to read. */
export function showCommonAni5(exit: boolean, done?: () => void): void {
  void loadCommonAni().then(() => {
    gg.audioMgr?.playEffect('common/loading5');
    const curtain = findCanvas()?.child('commonAni5');
    const moving = curtain?.child('zu');
    if (exit) {
      play(moving, 'tuichang', done, () => {
        if (curtain) curtain.active = false;
      });
      return;
    }
    if (curtain) curtain.active = true;
    const tip = moving?.find('jeimian/wenzi/tieshi')?.getComponent(Label);
    // The tables may not be there yet.
    if (tip && LoadingTips_Config.GetDataList()?.length) tip.text = LoadingTips_Config.getTipWithWeight();
    play(moving, 'jinchang', done);
  });
}

/** A plain fade that covers the screen, or uncovers it again. */
export function showCommonAniFadein(cover: boolean, done?: () => void): void {
  void need('commonAni3').then((curtain) => {
    play(curtain?.child('gchd'), cover ? 'commonAni3' : 'commonAni3_1', done);
  });
}

/** Opens a full-screen panel behind the fade; resolves when the panel can be seen, `done` follows after the fade. */
export function playCommonOpenPageAni(panel: PanelComponent, done?: () => void): Promise<void> {
  const background = findCanvas()?.child('blackBg');
  if (background) background.opacity = 0;
  panel.node.opacity = 0;
  return new Promise((resolve) => {
    showCommonAniFadein(true, () => {
      panel.node.opacity = 255;
      resolve();
      showCommonAniFadein(false, done);
    });
  });
}

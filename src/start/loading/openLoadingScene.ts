import { director, instantiate, makeScene, type NodeSpec, ref, TouchBlocker, use } from '#engine';
import { box, fill, group, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { boxes, color } from '#src/ui/kit/look';
import { chosenServer, serverWindow } from '../servers/serverWindow';
import { fixSence } from './fixSence';
import { LoadingScene } from './LoadingScene';
import { titleScreen, waitingText } from './title';

export const loadingScene = (openMainScene: () => void): NodeSpec => ({
  name: 'Canvas',
  size: [1280, 720],
  components: [
    use(fixSence),
    use(LoadingScene, {
      enterNode: ref('enter'),
      chooseNode: ref('choose'),
      failNode: ref('fail'),
      loadingNode: ref('loading'),
      openMainScene,
    }),
  ],
  children: [
    ...titleScreen(),
    waitingText('loading'),
    group('enter', { at: [0, -110], active: false }, [
      chosenServer('server', { at: [0, 10] }),
      greenButton('btn_enter', '进入游戏', { at: [0, -70], size: [240, 76] }),
    ]),
    serverWindow('choose'),
    group('fail', { size: [1280, 720], active: false, extra: [fill, use(TouchBlocker)] }, [
      box('plate', boxes.pill, { size: [520, 64], at: [0, -120] }, [
        text('label', '网络连接失败，点击屏幕重试', { color: color.white }),
      ]),
    ]),
  ],
});

/** Opens the loading scene in place of the present scene, if there is one. */
export function openLoadingScene(openMainScene: () => void): void {
  makeScene();
  director.scene!.addChild(instantiate(loadingScene(openMainScene)));
}

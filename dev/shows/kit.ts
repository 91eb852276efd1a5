import { Component, instantiate, type Node, use } from '#engine';
import {
  backButton,
  blueButton,
  checkBox,
  greenButton,
  pictureButton,
  plainButton,
  redButton,
  tabs,
  yellowButton,
} from '#src/ui/kit/buttons';
import { garden as ground } from '#src/ui/kit/scenery';
import { popup as window } from '#src/ui/kit/windows';

class Nothing extends Component {
  static override readonly className: string = 'Nothing';
}

export function garden(stage: Node): void {
  stage.addChild(instantiate({ name: 'ground', size: [stage.width, stage.height], children: ground({ soil: 110 }) }));
}

export function popup(stage: Node): void {
  garden(stage);
  stage.addChild(
    instantiate(pictureButton('_btMail$', 'resMainUI/textures/button/mailBtn', '邮件', { at: [-500, 100] })),
  );
  stage.addChild(instantiate(backButton({ at: [-560, 300] })));
  stage.addChild(
    instantiate(
      window('获得奖励', { size: [680, 470], panel: use(Nothing) }, [
        yellowButton('_btDouble$', '双倍领取', {
          at: [-140, -160],
          size: [226, 74],
          icon: 'resComm/textures/symbol/video',
        }),
        greenButton('_btGet$', '领取', { at: [136, -160], size: [226, 74] }),
        blueButton('_btBlue$', '刷新', { at: [-140, 60] }),
        redButton('_btRed$', '出售', { at: [100, 60] }),
        plainButton('_btPlain$', '取消', { at: [100, -30] }),
        checkBox('check', '不再提醒', { at: [-200, -20], checked: true }),
        tabs('tabs', { a: '每日', b: '每周', c: '成就' }, { at: [0, 140] }),
      ]),
    ),
  );
}

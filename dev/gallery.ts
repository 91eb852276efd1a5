import { pictures } from 'virtual:pictures';
import { Component, director, instantiate, use } from '#engine';
import { bootBrowser } from '#src/engine/browser/bootBrowser';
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
import { garden } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';

class Nothing extends Component {
  static override readonly className: string = 'Nothing';
}

await bootBrowser('#game', { pictures });
const canvas = instantiate({ name: 'Canvas', size: [1280, 720] });
canvas.setPosition(director.scene!.width / 2, director.scene!.height / 2);
director.scene!.addChild(canvas);

const shown = new URLSearchParams(location.search).get('show') ?? 'popup';
if (shown === 'garden') canvas.addChild(instantiate({ name: 'ground', size: [1280, 720], children: garden({ soil: 110 }) }));
if (shown === 'popup') {
  canvas.addChild(instantiate({ name: 'ground', size: [1280, 720], children: garden({ soil: 110 }) }));
  canvas.addChild(
    instantiate(
      popup('获得奖励', { size: [680, 470], panel: use(Nothing) }, [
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
  canvas.addChild(
    instantiate(pictureButton('_btMail$', 'resMainUI/textures/button/mailBtn', '邮件', { at: [-500, 100] })),
  );
  canvas.addChild(instantiate(backButton({ at: [-560, 300] })));
}

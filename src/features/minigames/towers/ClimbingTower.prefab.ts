import { Mask, ScrollView, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { backButton, blueButton, greenButton } from '#src/ui/kit/buttons';
import { boxes } from '#src/ui/kit/look';
import { ClimbingTower } from './ClimbingTower';

const BOARD = [1640, 1130] as const;

const hill = (tint: number, width: number, height: number, x: number) =>
  icon('hill', 'resComm/textures/scene/hill', { size: [width, height], anchor: [0.5, 0], at: [x, 120], tint });

const banner = (name: string, content: string, about: string) =>
  box(name, boxes.toast, { size: [560, 170], at: [0, 90], active: false }, [
    text('title', content, { font: 60, outlined: true, at: [0, 26] }),
    text('about', about, { outlined: true, at: [0, -42] }),
  ]);

export default group('root', { size: [1280, 720], extra: [fill, use(ClimbingTower), use(TouchBlocker)] }, [
  box('sky', { fill: [0x6fc0ee, 0xd5f2ff] }, { size: [1280, 720], extra: [fill] }),
  group('_gameLayer', { size: [1280, 720], extra: [fill, use(ScrollView, { horizontal: true, elastic: false })] }, [
    group('view', { size: [1280, 720], extra: [fill, use(Mask)] }, [
      group('content', { size: BOARD, anchor: [0, 0], at: [-640, -360] }, [
        icon('cloud', 'resComm/textures/scene/cloud', { size: [150, 150], at: [250, 820] }),
        icon('cloud', 'resComm/textures/scene/cloud', { size: [190, 190], at: [760, 960] }),
        icon('sun', 'resComm/textures/scene/sun', { size: [130, 130], at: [230, 600] }),
        hill(0x8fd36a, 1100, 300, 260),
        hill(0xa9e07a, 1300, 240, 1100),
        box('grass', { fill: [0xa9e07a, 0x6fb948] }, { size: [BOARD[0], 152], anchor: [0, 0] }),
        group('_board'),
      ]),
    ]),
  ]),
  backButton({ extra: [atEdge({ left: 16, top: 16 })] }),
  greenButton('_btStartGame$', '开始拯救', { size: [260, 80], at: [0, -250], extra: [atEdge({ bottom: 34 })] }),
  banner('_success', '拯救成功！', '公主得救了'),
  banner('_fail', '挑战失败', '先挑比自己弱的对手吧'),
  blueButton('_btBack$', '返回', { at: [-120, -60], active: false }),
  greenButton('_btPlayAgain$', '再玩一次', { at: [120, -60], active: false }),
]);

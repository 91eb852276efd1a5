import { Button, Layout, type NodeSpec, use } from '#engine';
import { levelView } from '#src/battle/fight/level/levelView';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { boxes } from '#src/ui/kit/look';
import { GameFighting_Forever } from './GameFighting_Forever';
import { TreasureBox } from './TreasureBox';

const chest = calling(
  group('box', { size: [84, 84], extra: [use(Button)] }, [
    icon('icon', 'resGameForeverFight/textures/treasure', { size: [80, 80] }),
  ]),
  GameFighting_Forever,
  'clickSecretAreaBox',
);

const treasure: NodeSpec = group(
  'mijingbaoxiang',
  { at: [576, 190], extra: [use(TreasureBox), atEdge({ right: 64, top: 170 })] },
  [
    chest,
    box('tc_bg', { ...boxes.window, radius: 18 }, { size: [330, 170], at: [-120, -140], active: false }, [
      text('title', '秘境宝箱奖励', { font: 22, at: [0, 60] }),
      group('rewards', { size: [310, 96], at: [0, -12], extra: [use(Layout, { align: 'center', spacingX: 10 })] }),
      text('nothing', '本层没有宝箱', { font: 20, at: [0, -12] }),
    ]),
  ],
);

const pass = calling(
  blueButton('passBtn', '跳过', { size: [92, 50], font: 24, active: false }),
  GameFighting_Forever,
  '_onClickPass',
);

export default levelView(GameFighting_Forever, { more: [treasure], buttons: [pass] });

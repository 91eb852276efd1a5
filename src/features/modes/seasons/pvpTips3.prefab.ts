import { use, WayOut } from '#engine';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { PVPTips3 } from './PVPTips3';

export default popup(
  '段位变化',
  {
    size: [600, 460],
    panel: use(PVPTips3),
    close: false,
    behind: [group('_rays', {}, [turningRays(1200, { opacity: 150 })])],
  },
  [
    icon('_shield', '', { size: [170, 170], at: [0, 92] }),
    text('_word', '', { font: 26, box: 500, at: [0, -22] }),
    text('_points', '', { font: 28, color: color.gold, at: [0, -70] }),
    richText('_limit', '', { font: 20, align: 'center', at: [0, -106] }),
    greenButton('_btOk$', '确定', { size: [220, 68], at: [0, -170], extra: [use(WayOut)] }),
  ],
);

import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import { group, icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, yellowButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { TenWinReward } from './TenWinReward';

/** Until a reward can be claimed, its progress stands where the button will be. */
const step = row({ size: [130, 248] }, [
  icon('cup', 'resComm/textures/currency/cup', { size: [40, 40], at: [-26, 92] }),
  text('_wins', '', { font: textSize.big, align: 'left', at: [0, 92] }),
  group('_reward', { at: [0, 5], scale: 0.92 }, [rewardItemNew]),
  progress('_bar', { size: [112, 28], at: [0, -87], text: '' }),
  priceButton('_btGet$', { size: [114, 50], font: textSize.small, at: [0, -87] }),
  yellowButton('_btMore$', '再来十抽', { size: [114, 50], font: textSize.small, at: [0, -87], active: false }),
]);

export default group('TenWin', { size: [860, 500], extra: [use(TenWinReward)] }, [
  group('_tenWin', {}, [
    text('_title', '', { font: textSize.big, at: [0, 206] }),
    text('_hint', '', { font: textSize.small, color: color.softInk, at: [0, 168] }),
    list('_steps', { row: step, size: [830, 258], horizontal: true, centred: true, gap: 8, at: [0, -2] }),
    blueButton('_btGoto$', '前往战斗', { size: [220, 66], at: [-140, -198] }),
    greenButton('_btDraw$', '前往召唤', { size: [220, 66], at: [140, -198] }),
    priceButton('_btBuy$', { size: [260, 68], at: [0, -198] }),
  ]),
  group('_btAgain$', { size: [860, 500], active: false, extra: [use(Button, { pressedScale: 1 })] }, [
    text('label', '网络异常，点击重试', { font: textSize.normal, color: color.softInk }),
  ]),
]);

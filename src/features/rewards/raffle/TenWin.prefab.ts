import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, yellowButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { BAR, TenWinReward } from './TenWinReward';

const step = row({ size: [130, 240] }, [
  icon('_cup', 'resComm/textures/currency/cup', { size: [38, 38], at: [-40, 88] }),
  text('_need', '', { font: textSize.big, align: 'left', at: [-18, 88], box: [78, 36] }),
  group('_reward', { at: [0, 4], scale: 0.92 }, [rewardItemNew]),
  icon('_got', 'resComm/textures/symbol/check', { size: [70, 70], at: [0, 4] }),
  priceButton('_btGet$', { size: [114, 50], font: textSize.normal, at: [0, -84] }),
  yellowButton('_btMore$', '再来十抽', { size: [114, 50], font: textSize.small, at: [0, -84], active: false }),
]);

export default group('TenWin', { size: [860, 500], extra: [use(TenWinReward)] }, [
  group('_tenWin', { active: false }, [
    text('_title', '', { font: textSize.big, at: [0, 210] }),
    text('_wins', '', { font: textSize.big, align: 'left', at: [-400, 210] }),
    text('_hint', '解锁进阶奖励后即可领取', { font: textSize.small, color: color.softInk, at: [0, 172] }),
    list('_steps', { row: step, size: [830, 294], horizontal: true, centred: true, gap: 8, at: [0, 4] }),
    // The page moves this bar into the list, with which it scrolls.
    group('_way', {}, [
      box('trough', boxes.trough, { size: [0, BAR], anchor: [0, 0.5] }),
      box('done', boxes.bar, { size: [0, BAR], anchor: [0, 0.5] }),
    ]),
    blueButton('_btGoto$', '前往战斗', { size: [220, 66], at: [-140, -198] }),
    greenButton('_btDraw$', '前往召唤', { size: [220, 66], at: [140, -198] }),
    priceButton('_btBuy$', { size: [260, 68], at: [0, -198] }),
  ]),
  group('_btAgain$', { size: [860, 500], active: false, extra: [use(Button, { pressedScale: 1 })] }, [
    text('label', '网络异常，点击重试', { font: textSize.normal, color: color.softInk }),
  ]),
]);

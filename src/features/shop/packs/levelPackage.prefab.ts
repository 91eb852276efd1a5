import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { LevelPackage } from './LevelPackage';

const side = (name: string, x: number): NodeSpec =>
  group(name, { size: [84, 84], at: [x, 0] }, [
    group('reward', { scale: 0.66 }, [rewardItemNew]),
    icon('lock', 'resComm/textures/symbol/lock', { size: [30, 30], at: [32, 30] }),
    icon('taken', 'resComm/textures/symbol/check', { size: [48, 48] }),
    redPoint({ at: [38, 38] }, 'due'),
    text('state', '', { font: 20, align: 'left', box: [110, 30], at: [56, 0] }),
  ]);

const SIZE = [800, 102] as const;
const lit = { ...boxes.row, fill: [0xfffdf2, 0xffd976], edge: { color: 0xf0a92b, width: 4 } } as const;
const litTag = { ...lit, fill: [0xffd976, 0xffb63b] } as const;

const level = row({ size: SIZE }, [
  // Lights up the row while something in it can be taken.
  box('_lit', lit, { size: SIZE }),
  // Lights up while the free reward can be taken.
  plate('_tag', [boxes.row, litTag], { size: [112, 56], at: [-320, 0] }, [text('label', '', { font: 30 })]),
  side('_free', -90),
  side('_paid', 210),
]);

export default group('root', { size: [860, 500], extra: [use(LevelPackage)] }, [
  text('_level', '', { font: 26, at: [-310, 206] }),
  text('free', '免费奖励', { font: 22, color: color.softInk, at: [-90, 206] }),
  text('paid', '礼包奖励', { font: 22, color: color.softInk, at: [210, 206] }),
  list('_list', { row: level, size: [820, 320], at: [0, 24] }),
  priceButton('_btPay$', { size: [250, 68], at: [-150, -192] }),
  priceButton('_btGet$', { size: [250, 68], at: [150, -192] }),
]);

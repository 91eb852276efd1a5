import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import { chests } from '#src/features/rewards/rankedWeek/packRow';
import { group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { activityPage } from '../limitWindow';
import { RechargeDiscountCom } from './RechargeDiscountCom';

const SIZE = [204, 212] as const;

/** What lies behind the packs of the week, and those of the season. */
const grounds = [boxes.row, { ...boxes.row, fill: [0xfdf4ff, 0xecd6fb], edge: { color: 0xc196dd, width: 3 } }] as const;

/** A pack that is sold lies in its chest, and opens in a window; the free one shows what it brings. */
const pack = row({ size: SIZE, bare: true }, [
  plate('_ground', grounds, { size: SIZE }),
  group('_btPack', { size: SIZE, extra: [use(Button)] }),
  text('_name', '', { font: textSize.small, box: [184, 28], at: [0, 84] }),
  icon('_chest', '', { size: [92, 92], at: [0, 28], extra: [use(CustomSprite, { spriteFrame: chests(92) })] }),
  rows('_rewards', { row: rewardItemNew, gap: 10, at: [0, 30], scale: 0.62 }),
  text('_limit', '', { font: textSize.tiny, color: color.softInk, box: [184, 24], at: [0, -26] }),
  priceButton('_btBuy$', { size: [160, 52], font: textSize.normal, at: [0, -69] }),
]);
const shelf = (name: string, y: number) =>
  list(name, { row: pack, size: [856, 218], at: [0, y], horizontal: true, centred: true });

export default activityPage(use(RechargeDiscountCom), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [420, 224], box: [340, 30] }),
  shelf('_week', 88),
  shelf('_season', -138),
]);

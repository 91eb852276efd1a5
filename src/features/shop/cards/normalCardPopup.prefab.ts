import { group, icon } from '#src/ui/kit/basic';
import { turningRays } from '#src/ui/kit/scenery';
import { cardWindow } from './cardWindow';
import { NormalCardPopup } from './NormalCardPopup';

const perks = ['持续30天', '额外增加3小时探险挂机时间上限'];

export default cardWindow(
  '月卡',
  NormalCardPopup,
  perks,
  group('picture', { at: [150, 104] }, [
    turningRays(210, { opacity: 150 }),
    icon('gems', 'resIconPic/shop_item/shopitem103', { size: [130, 130] }),
  ]),
  '购买时自选一份奖励',
);

import { group } from '#src/ui/kit/basic';
import { cardWindow } from './cardWindow';
import { Lifetime } from './Lifetime';

const perks = ['永久免广告', '每次乱斗自动获得完美开局', '每日领取钻石'];

export default cardWindow('终生卡', Lifetime, perks, group('_plant', { size: [224, 224], scale: 0.72, at: [150, 14] }));

import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { goArena, goMall, goPassBook, leave, openOrFront, refuse } from './jumps';
import { BookType, EShopMenuIndex } from './menus';

/** Where players get an item, by the number of the way. */
export const itemSouce: Readonly<Record<number, string>> = {
  1: '商店特惠',
  2: '商店充值',
  3: '钻石商店',
  4: '皮肤商店',
  5: '随机商店',
  6: '乱斗通行证',
  7: '探险',
  8: '神树召唤',
  9: '无',
  10: '运营活动',
  11: 'Boss挑战',
  12: '乱斗模式',
  13: '任务',
  14: '每日精选',
  15: '竞技场',
  16: '世界BOSS',
  17: '七日签到',
};

/** Where players get a talent of the ranked rooms. */
export const talentSouce: Readonly<Record<number, string>> = {
  1: '竞技场开启解锁',
  2: '竞技场普通通行证',
  3: '竞技场黄金通行证',
  4: '豪华黄金通行证',
};

export const emojiSouce: Readonly<Record<number, string>> = {
  1: '商城购买',
  2: '普通通行证获得',
  3: '黄金通行证获得',
  4: '免费获得',
};

/** Opens the place of each way and returns whether the popup closes. It also closes for ways that aren't listed. */
const jumps: Readonly<Record<number, () => boolean>> = {
  1: () => goMall(EShopMenuIndex.discount, 0),
  2: () => goMall(EShopMenuIndex.pay, 0),
  3: () => goMall(EShopMenuIndex.jewel, 0),
  4: () => goMall(EShopMenuIndex.pay, 0),
  5: () => goMall(EShopMenuIndex.shop, 0),
  6: () => isUnlocked(ProStuck.LuanDouBook) && goMeleePass(),
  7: () => isUnlocked(ProStuck.Dispatch) && goDispatch(),
  8: () => isUnlocked(ProStuck.MainLottery) && openOrFront(PanelConfigs.drawCard),
  11: () => {
    gg.tzUtils.showToast('敬请期待！');
    return true;
  },
  12: () => {
    ViewMgr.Inst.goAdventure();
    return true;
  },
  13: () => openOrFront(PanelConfigs.task),
  14: () => {
    const { inst } = vq_adapter;
    return inst.onTt() && inst.onIOS() ? refuse('IOS暂未开放') : goMall(EShopMenuIndex.day, 0);
  },
  15: goArena,
  16: () => false,
  17: () => false,
};

/** Leads the player to a place that offers the item. Returns whether the information popup closes. */
export const followItemWay = (way: number): boolean => jumps[way]?.() ?? true;

/** Opens the arena pass, from which every talent comes. */
export function goArenaPass(): true {
  leave(PanelConfigs.pvpGatePassPay);
  return goPassBook();
}

function goMeleePass(): true {
  const { instance } = upper.meleeGatePass;
  return instance?.node.active ? openOrFront(PanelConfigs.RisingStarActivity) : goPassBook(BookType.LuandouBook);
}

function goDispatch(): true {
  return openOrFront(PanelConfigs.dispatch, undefined, () => leave(PanelConfigs.mallCardAward));
}

import { ItemWay } from '#src/enums/rewards';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { goMall, goPassBook, goRankedRooms, openOrFront, refuse } from './jumps';
import { BookType, EShopMenuIndex } from './menus';

export const itemSouce: Readonly<Record<number, string>> = {
  [ItemWay.offers]: '商店特惠',
  [ItemWay.recharge]: '商店充值',
  [ItemWay.diamondShop]: '钻石商店',
  [ItemWay.skinShop]: '皮肤商店',
  [ItemWay.randomShop]: '随机商店',
  [ItemWay.passBook]: '乱斗通行证',
  [ItemWay.missions]: '探险',
  [ItemWay.tree]: '神树召唤',
  [ItemWay.nowhere]: '无',
  [ItemWay.events]: '运营活动',
  [ItemWay.bosses]: 'Boss挑战',
  [ItemWay.adventure]: '乱斗模式',
  [ItemWay.tasks]: '任务',
  [ItemWay.dailyPicks]: '每日精选',
  [ItemWay.arena]: '竞技场',
  [ItemWay.worldBoss]: '世界BOSS',
  [ItemWay.signIn]: '七日签到',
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
  [ItemWay.offers]: () => goMall(EShopMenuIndex.discount, 0),
  [ItemWay.recharge]: () => goMall(EShopMenuIndex.pay, 0),
  [ItemWay.diamondShop]: () => goMall(EShopMenuIndex.jewel, 0),
  [ItemWay.skinShop]: () => goMall(EShopMenuIndex.pay, 0),
  [ItemWay.randomShop]: () => goMall(EShopMenuIndex.shop, 0),
  [ItemWay.passBook]: () => isUnlocked(ProStuck.LuanDouBook) && goMeleePass(),
  [ItemWay.missions]: () => isUnlocked(ProStuck.Dispatch) && goDispatch(),
  [ItemWay.tree]: () => isUnlocked(ProStuck.MainLottery) && openOrFront(PanelConfigs.drawCard),
  [ItemWay.bosses]: () => {
    gg.tzUtils.showToast('敬请期待！');
    return true;
  },
  [ItemWay.adventure]: () => {
    ViewMgr.Inst.goAdventure();
    return true;
  },
  [ItemWay.tasks]: () => openOrFront(PanelConfigs.task),
  [ItemWay.dailyPicks]: () => {
    const { inst } = vq_adapter;
    return inst.onTt() && inst.onIOS() ? refuse('IOS暂未开放') : goMall(EShopMenuIndex.day, 0);
  },
  [ItemWay.arena]: goRankedRooms,
  [ItemWay.worldBoss]: () => false,
  [ItemWay.signIn]: () => false,
};

/** Leads the player to a place that offers the item. Returns whether the information popup closes. */
export const followItemWay = (way: number): boolean => jumps[way]?.() ?? true;

/** Opens the arena pass, from which every talent comes. */
export function goArenaPass(): true {
  gg.panelRouter.hideOpen(PanelConfigs.pvpGatePassPay);
  return goPassBook();
}

function goMeleePass(): true {
  const { instance } = upper.meleeGatePass;
  return instance?.node.active ? openOrFront(PanelConfigs.RisingStarActivity) : goPassBook(BookType.LuandouBook);
}

function goDispatch(): true {
  return openOrFront(PanelConfigs.dispatch, undefined, () => gg.panelRouter.hideOpen(PanelConfigs.mallCardAward));
}

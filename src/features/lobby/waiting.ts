import { Ecurrency } from '#src/enums/Ecurrency';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { ProStuck } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import { ClubPage, GameClubMgr } from '#src/features/menu/community/GameClubMgr';
import { FeadBackMgr } from '#src/features/menu/feedback/FeadBackMgr';
import { BossBookMgr } from '#src/features/modes/bosses/book/BossBookMgr';
import { DispatchMgr } from '#src/features/modes/missions/DispatchMgr';
import { hasLimitRed } from '#src/features/rewards/activities/limitPages';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { ActivityTaskMgr, EActivityTask } from '#src/features/rewards/tasks/ActivityTaskMgr';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { SevenDayGiftMgr } from '#src/features/rewards/week/SevenDayGiftMgr';
import { costOf, TEN } from '#src/features/shop/draws/Draws';
import { DrawCardPoolType } from '#src/features/shop/draws/pools';
import { hasWaitingBox } from '#src/features/shop/draws/summonPoints';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import type { RedPointData } from '#src/network/messages/requests/userInfo';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { vq_adapter } from '#src/platform/vq_adapter';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { NoviceLevel_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { type ButtonName, pays } from './buttons';
import { hasDiamondVideo } from './diamondVideo';

/** What the server's summary and the game's events have told. */
export interface News {
  server: RedPointData;
  events: RedPoints;
}

function canDrawTen(): boolean {
  const { userMgr } = gg;
  const canPay = [DrawCardPoolType.Diamond, DrawCardPoolType.Seed].some((pool) => {
    const { num, type } = costOf(pool, TEN);
    return userMgr.holding(type) >= num;
  });
  const hasTickets = userMgr.holding(Ecurrency.DiamondOneDrawTicket) >= TEN;
  return (canPay || hasTickets) && userMgr.hasGuide(GUIDETYPE.LOTTERYCARD);
}

function hasLessonReward(): boolean {
  const { userMgr } = gg;
  const rows = NoviceLevel_Config.GetDataList() ?? [];
  return rows.some(({ ID }) => userMgr.getTeachLvIsSuccess(ID) && !userMgr.getTeachLvIsReward(ID));
}

/**
 * Fields of the player's record that tell of unclaimed pass rewards. The server's summary renews them: since the login
 * a tower climb or a fight may have brought some.
 */
export const passes = [
  'meleeBookRewardsNotReceived',
  'pvpGamePassRewardsNotReceived',
  'soloGamePassRewardsNotReceived',
  'towerPassRewardsNotReceived',
  'towerPassTaskRewardsNotReceived',
] as const;

const hasBookReward = (): boolean =>
  BossBookMgr.Inst.bookRewardsNotReceived || passes.some((pass) => gg.userMgr.getServerData()[pass]);

function hasWelfare({ events, server }: News): boolean {
  return (
    (!!server.levelPackageRewardsNotReceived && gg.gameMgr.checkProUnlock(ProStuck.Level_Pack).unLock) ||
    (events.raffle ?? !!server.flRaffleTicketActivityRedPointState) ||
    !!events.sign ||
    (SevenDayGiftMgr.Inst.openActivity() && SevenDayGiftMgr.Inst.getAllRedPoint()) ||
    hasLimitRed()
  );
}

const hasDayPack = (): boolean => MeleeRankActivityMgr.INST.meleeRankIsRed();

const hasRecharge = (): boolean => upper.recharge.getMainRechargeActivityRedPoint();

/** Behind which buttons something waits that can be taken or is new. */
export const waiting: { readonly [name in ButtonName]?: (news: News) => boolean } = {
  mailBtn: () => true,
  sevenAdventureBtn: () => {
    const week = ActivityTaskMgr.Inst;
    return week.getRedPoint(EActivityTask.sevenAdventure) || week.getRedPoint(EActivityTask.sevenAdventureIntegral);
  },
  btnTask: () => TaskMgr.Inst.isHaveReward,
  btnGetDiamond: hasDiamondVideo,
  newPlayerBtn: () => upper.newPlayerTasks.canRedPoint(),
  firstCharge: () => gg.userMgr.isCanFirstCharge(),
  btnWelfareCenter: hasWelfare,
  btnLinHuActive: hasRecharge,
  runeActivityBtn: hasRecharge,
  totalTopUpActivityBtn: hasRecharge,
  btnNewYear: () => upper.newYear.mianBtnRedPoint,
  mallCardAward: () => gg.userMgr.isCanCardAward(),
  btnVip: () => gg.storage.getItem('vipRedPoint') !== '1',
  btnMall: ({ server }) =>
    gg.userMgr.hasCardGift() ||
    // In the mall, the arena's shop opens later than on the arena's own page.
    (isOpen(ProStuck.BattleSolo) && PVPMallRequest.getInstance().pvpShopHasRed()) ||
    !!server.randomShopFreeGoodsState,
  zhaomu: () => canDrawTen() || [DrawCardPoolType.Diamond, DrawCardPoolType.Seed].some(hasWaitingBox),
  btnCardView: () => {
    const cultivate = CultivateMgr.Inst;
    return (
      cultivate.allCultivateRedPointShow() || cultivate.allPropsHaveUnlock() || cultivate.allCultivateExistNewRedPoint()
    );
  },
  btGba: () => GbaMgr.Inst.checkRedPoint(),
  btnDispatch: () => DispatchMgr.Inst.haveReward(),
  btnTrophy: ({ events }) => !!events.trophy,
  // Until the tower opens, this button only says when that will be.
  btnBaodian: () => isOpen(ProStuck.Tower) && hasBookReward(),
  btnMeleeRank: hasDayPack,
  // The contest also shows the adventure's pass, long before the tower opens the passes' own page.
  btnRisingStar: () => hasDayPack() || gg.userMgr.getServerData().meleeBookRewardsNotReceived,
  btnTest: hasLessonReward,
  feadBackBtn: () => FeadBackMgr.Inst.feadBackHasRed(),
  gl: () => !gg.storage.getItem('gongLueRed'),
  gameGroup: ({ events }) => {
    if (!pays()) return false;
    const hasPage = vq_adapter.inst.onWx() || vq_adapter.inst.onNative();
    return !!events.gameClub || (hasPage && GameClubMgr.inst.isRed(ClubPage.welfare));
  },
};

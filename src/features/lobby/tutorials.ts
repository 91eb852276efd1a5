import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { ProStuck } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { DispatchMgr } from '#src/features/modes/missions/DispatchMgr';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { gg } from '#src/framework/gg';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { isOffered } from './buttons';
import { topic } from './topic';

const { alreadyGet, canGet } = ERewardState;
const DRAW_DIAMONDS = 200;
/** Up to this step the first tutorial goes on in the lobby. */
const FIRST_BATTLE = 5;

const isClaimable = (task: number) => (): boolean => upper.newPlayerTasks.isCanReceived(task);

/** The lesson ends with the reward of the trophy road's second step. */
const hasRoadReward = (): boolean => gg.userMgr.getMaxCup() >= serverTables.allConfigData.pveScoreConfig[1]!.levelAward;

/** Whether the ticket that ten victories bring is there; it may still wait to be taken. */
function isTicketThere(): boolean {
  const raffle = WelfareCenterMgr.Inst;
  const [ticket] = raffle.getWinRewardConfig(1);
  const state = ticket && raffle.getTenRewardState(ticket);
  return state === canGet || (state === alreadyGet && gg.userMgr.getDiamondTenDrawTicket() > 0);
}

/** What is taught in the lobby, and when it is time for it. */
const lessons: readonly (readonly [GUIDETYPE, () => boolean])[] = [
  [GUIDETYPE.NEWTASK1, isClaimable(1)],
  [GUIDETYPE.NEWTASK2, isClaimable(2)],
  [GUIDETYPE.NEWTASK3, isClaimable(3)],
  [GUIDETYPE.JBSHENGDIANREWARD, () => isOffered('btnTrophy') && hasRoadReward()],
  [GUIDETYPE.WINGETLOTTERYTICKACTIVE, () => isOffered('btnWelfareCenter')],
  [GUIDETYPE.TEAMEDIT, () => gg.userMgr.isOpenTeam() && !gg.userMgr.isEntered],
  [
    GUIDETYPE.LOTTERYCARD,
    () => {
      const canDraw = gg.userMgr.getServerData().diamonds >= DRAW_DIAMONDS || isTicketThere();
      return canDraw && gg.userMgr.getAllRoundNum() >= 4 && isOpen(ProStuck.MainLottery);
    },
  ],
  [GUIDETYPE.BOSSOPEN, () => isOpen(ProStuck.ChallengeBoss)],
  [GUIDETYPE.PLAYERLEVEL2, () => DispatchMgr.Inst.isUnlock()],
  [GUIDETYPE.CULCARDLEVEL, () => CultivateMgr.Inst.allCultivateCanUPgrade()],
  [GUIDETYPE.MOTAOPEEN, () => isOpen(ProStuck.Tower) && !upper.tower.isCloseTower()],
];

export const tutorials = topic({
  /** Whether it is time for a lesson. Begins it, unless `checkOnly` is set. */
  needGuidNew(checkOnly = false): boolean {
    const { userMgr } = gg;
    if (!userMgr.hasGuide(GUIDETYPE.NEWUSER)) {
      const step = userMgr.getGuideStepNew();
      if (step >= FIRST_BATTLE && userMgr.getAllRoundNum() > 0) return false;
      if (checkOnly) return true;
      // The first two steps are shown here. Later ones belong to where the second one leads, and begin there.
      if (step < 2) ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER);
      else ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER, null, false, null, 1);
      return true;
    }
    const due = lessons.find(([type, isTime]) => !userMgr.hasGuide(type) && isTime());
    // These two lessons are no longer taught, so they are marked as done.
    for (const type of [GUIDETYPE.RANDOMSHOP, GUIDETYPE.SEVENACTIVE])
      if (!userMgr.hasGuide(type)) userMgr.addGuide(type);
    if (due && !checkOnly) {
      // It may lie over the button to which the lesson points.
      this._showDrawer(false);
      ViewMgr.Inst.showGudieNew(due[0]);
    }
    return !!due;
  },
});

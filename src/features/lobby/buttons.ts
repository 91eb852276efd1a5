import { ProStuck } from '#src/enums/run';
import { FeadBackMgr } from '#src/features/menu/feedback/FeadBackMgr';
import { DispatchMgr } from '#src/features/modes/missions/DispatchMgr';
import { peakCaption } from '#src/features/modes/tournament/peakCaption';
import { RecommonPlantActivityMgr } from '#src/features/rewards/activities/recommended/RecommonPlantActivityMgr';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { ActivityTaskMgr } from '#src/features/rewards/tasks/ActivityTaskMgr';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { isOpen, isTrophyRoadOpen } from '#src/start/navigation/isUnlocked';
import { upper } from '#src/upper/index';
import type { actions } from './actions';
import { Sidebar } from './Sidebar';

interface LobbyButton {
  caption: string;
  /** The method of the lobby that a tap calls. */
  tap: keyof typeof actions;
  /** The panel that the tap opens. */
  panel: PanelRecord;
  /** Whether the button is there now; without this rule it always is. A tap tells what a locked feature waits for. */
  when?: () => boolean;
  /** In the row of activities, buttons with a higher weight come first. */
  weight?: number;
}

export const pays = (): boolean => vq_common.config.getUms_PayOpen();

/** Above this weight a button precedes even those with a red point. */
export const ALWAYS_FIRST = 1000;

/** Returns the panel of the players' community, which depends on the runtime. */
export function communityPanel(): PanelRecord {
  const runtime = vq_adapter.inst;
  if (runtime.onNative()) return PanelConfigs.gameGroupWindow;
  return runtime.onWx() ? PanelConfigs.GameClub : PanelConfigs.contactButtonWindow;
}

/** Whether the player is offered a personal contact at the customer service, as big spenders are. */
function isInvitedByService(): boolean {
  const { vipUserState, highRechargeState } = gg.userMgr.getServerData();
  const state = vq_common.config.getOpenVipState();
  const isAsked = state === 2 || (state === 1 && !!vq_common.mpsdk.account?.isFromAD);
  return !vipUserState && !!highRechargeState && isAsked;
}

const firstCharge = {
  caption: '首充',
  tap: 'onBtFirstCharge',
  panel: PanelConfigs.firstCharge,
  when: () => pays() && (gg.userMgr.isPayfirstCharge() || gg.userMgr.isShowFirstCharge()),
  /** Once something was bought, the offer is less urgent. */
  get weight() {
    const bought = gg.userMgr.getServerData().monthlyCardState.firstChargeGiftPackOpenTimeMap ?? {};
    return Object.keys(bought).length > 0 ? 19 : 96;
  },
} satisfies LobbyButton;

/** The row below the player's head, sorted anew whenever it changes. */
const activities = {
  newPlayerBtn: {
    caption: '新手',
    tap: 'onBtNewPlayer',
    panel: PanelConfigs.newPlayerTaskNew,
    when: () => upper.newPlayerTasks.isShowNewPlayerBtn(),
    weight: 98,
  },
  mailBtn: {
    caption: '邮件',
    tap: 'onBtMail',
    panel: PanelConfigs.mail,
    when: () => pays() && MailMgr.Inst.canMail() !== null,
    weight: 99,
  },
  btnGetDiamond: {
    caption: '钻石',
    tap: 'onBtnGetDiamond',
    panel: PanelConfigs.getDiamond,
    when: () => gg.userMgr.getAllRoundNum() > 4,
    weight: 10,
  },
  firstCharge,
  btnWelfareCenter: {
    caption: '福利',
    tap: 'onBtnWelfareCenter',
    panel: PanelConfigs.welfareCenter,
    when: () => WelfareCenterMgr.Inst.mainBtnShow(),
    weight: 20,
  },
  sevenAdventureBtn: {
    caption: '七日',
    tap: 'onBtSevenAdventure',
    panel: PanelConfigs.sevenAdventure,
    when: () =>
      pays() &&
      gg.userMgr.getAllRoundNum() >= 6 &&
      !gg.userMgr.getServerData().sevenDayActivityNewPlayerState &&
      gg.userMgr.getSevenActiveConfig().offTime > 0 &&
      !ActivityTaskMgr.Inst.rewardReceiveOver(),
    weight: 6,
  },
  btnRecommond: {
    caption: '推荐',
    tap: 'onBtnRecommonPlant',
    panel: PanelConfigs.RecommonPlantActivity,
    when: () => pays() && RecommonPlantActivityMgr.getInstance().isRecommonGiftOpen(),
    weight: 50,
  },
  btnLinHuActive: {
    caption: '活动',
    tap: 'onOperationActivity',
    panel: PanelConfigs.rechargeActivity,
    when: () => pays() && upper.recharge.isOpenHylsActivity(),
    weight: 1001,
  },
  runeActivityBtn: {
    caption: '符文',
    tap: 'onBtnRunActivity',
    panel: PanelConfigs.RuneActivity,
    when: () => pays() && upper.recharge.isOpenRuneActivity(),
    weight: 1002,
  },
  totalTopUpActivityBtn: {
    caption: '累充',
    tap: 'onBtnClickTotalTopUp',
    panel: PanelConfigs.totalTopUp,
    when: () => pays() && upper.recharge.isOpenTotalTopUp(),
    weight: 1003,
  },
} as const satisfies Record<string, LobbyButton>;

/** Below the row of activities: events that are only there for a while. */
const events = {
  btnRisingStar: {
    caption: '挑战赛',
    tap: 'onBtnRisingStar',
    panel: PanelConfigs.RisingStarActivity,
    when: () => pays() && MeleeRankActivityMgr.INST.checkRisingStarOpen(false).isOpen,
  },
  btnMeleeRank: {
    caption: '冲榜',
    tap: 'onBtnMeleeRank',
    panel: PanelConfigs.meleeRankActivity,
    when: () => MeleeRankActivityMgr.INST.isWeekOpen,
  },
  btnPeakGame: {
    caption: '巅峰',
    tap: 'onBtnPeakBattle',
    panel: PanelConfigs.peakBattleActivity,
    when: () => isOpen(ProStuck.PeakGame) && peakCaption() !== null,
  },
  btnNewYear: {
    caption: '新春',
    tap: 'onBtNewYear',
    panel: PanelConfigs.NewYearActivity,
    when: () => upper.newYear.isOpen,
  },
  btnOptional: {
    caption: '自选',
    tap: 'onBtnOptional',
    panel: PanelConfigs.optionalCompensation,
    when: () => upper.optionalCompensation.isShowOptionalBtn(),
  },
  mallCardAward: {
    caption: '月卡',
    tap: 'onBtCardAward',
    /** A player who has a card takes its reward, others see what it brings. */
    get panel() {
      return gg.userMgr.isPayCard() ? PanelConfigs.mallCardAward : PanelConfigs.ShopEntrance;
    },
    when: () => pays() && isOpen(ProStuck.MONTCH_CARD),
  },
  btnTTEnter: {
    caption: '侧边栏',
    tap: 'onTTEnter',
    panel: PanelConfigs.ttRewardWindow,
    when: () => single(Sidebar).isThere && !gg.userMgr.isRewardTT(),
  },
  btnVip: { caption: '客服', tap: 'onBtnVip', panel: PanelConfigs.vipCustomerService, when: isInvitedByService },
} as const satisfies Record<string, LobbyButton>;

/** Along the lower edge: what the player does between two runs. */
const garden = {
  btnMall: { caption: '商城', tap: 'onBtMall', panel: PanelConfigs.ShopEntrance, when: pays },
  zhaomu: {
    caption: '召唤',
    tap: 'onBtDrawCard',
    panel: PanelConfigs.drawCard,
    when: () => isOpen(ProStuck.MainLottery),
  },
  btnCardView: { caption: '养成', tap: 'onBtCardView', panel: PanelConfigs.cultivateNew },
  biandui: { caption: '编队', tap: 'onBtTeamEditorChoose', panel: PanelConfigs.teamEditorChoose },
  btnTask: { caption: '任务', tap: 'onTask', panel: PanelConfigs.task },
  btGba: { caption: '流派', tap: 'onBtGba', panel: PanelConfigs.gba },
  btnDispatch: {
    caption: '探险',
    tap: 'onBtDispatchTask',
    panel: PanelConfigs.dispatch,
    when: () => DispatchMgr.Inst.isUnlock(),
  },
} as const satisfies Record<string, LobbyButton>;

/** At the right edge: trophies, leaderboards and passes. */
const honours = {
  btnTrophy: {
    caption: '奖杯',
    tap: 'onBtnPveTrophy',
    panel: PanelConfigs.trophyReward,
    when: () => pays() && isTrophyRoadOpen(),
  },
  btnRank: { caption: '排行', tap: 'onBtnRank', panel: PanelConfigs.leaderboards },
  btnBaodian: {
    caption: '通行证',
    tap: 'onBtnBaodian',
    panel: PanelConfigs.ValuableBookEntrance,
    when: () => events.btnRisingStar.when() || events.btnMeleeRank.when(),
  },
} as const satisfies Record<string, LobbyButton>;

/** In the drawer: what is seldom needed. */
const others = {
  btnTest: { caption: '教学', tap: 'onBtnTest', panel: PanelConfigs.TeachMain },
  toTestGame: { caption: '训练场', tap: 'onBtnGoToTest', panel: PanelConfigs.GameView_Test },
  miniGameMain: { caption: '小游戏', tap: 'onBtnMiniGame', panel: PanelConfigs.miniGameMain },
  gl: {
    caption: '攻略',
    tap: 'onBtnGongLve',
    panel: PanelConfigs.groupTeach,
    when: () => vq_adapter.inst.onWx(),
  },
  gongGao: { caption: '公告', tap: 'onGongGaoBtn', panel: PanelConfigs.gongGao },
  gameGroup: {
    caption: '游戏圈',
    tap: 'onBtnKefuGroup',
    get panel() {
      return communityPanel();
    },
    // Browsers have no groups and no service.
    when: () => !platform.isWeb && !vq_adapter.inst.onQQ() && !vq_adapter.inst.onHuaWei(),
  },
  feadBackBtn: {
    caption: '反馈',
    tap: 'onBtnFeedback',
    panel: PanelConfigs.FeadBack,
    when: () => FeadBackMgr.Inst.isOffered,
  },
} as const satisfies Record<string, LobbyButton>;

export const groups = { activities, events, garden, honours, others };

export const buttons = { ...activities, ...events, ...garden, ...honours, ...others };
export type ButtonName = keyof typeof buttons;
export const names = Object.keys(buttons) as ButtonName[];

export const isOffered = (name: ButtonName): boolean => {
  const { when }: LobbyButton = buttons[name];
  return when?.() ?? true;
};

import { ActionPlant } from '#src/enums/ActionPlant';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ProStuck } from '#src/enums/run';
import {
  ContinuousRechargeTier,
  ContinuousRechargRequest,
} from '#src/features/rewards/activities/fiveDays/ContinuousRechargRequest';
import { isLimitOpen } from '#src/features/rewards/activities/limitPages';
import { TimeLimitActivityMgr } from '#src/features/rewards/activities/TimeLimitActivityMgr';
import { ShipmasterTreasureMgr } from '#src/features/rewards/activities/treasure/ShipmasterTreasureMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { playerKey } from '#src/framework/storage/playerKey';
import { readMap } from '#src/framework/storage/storedMap';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';
import { isAlone } from './hints';

/** How the player has come to the lobby. */
export interface Arrival {
  /** `start`: the lobby has opened, and not after a run; `page`: a page above it has closed. */
  from: 'start' | 'run' | 'page';
  /** The lobby was opened after a run, even if the player now comes from a page. */
  isAfterRun: boolean;
}

/** Returns true if it opened a panel. */
type Greeting = (arrival: Arrival) => boolean;

function open<D>(panel: PanelRecord<D>, data?: NoInfer<D>, useOrder = true): boolean {
  ViewMgr.Inst.showResViewWindow(panel, null, data, useOrder);
  return true;
}

// Plants on trial

/** The packs with which plants can be kept after their trial. */
const packs: Readonly<Record<number, number>> = {
  [ActionPlant.pear]: 1137,
  [ActionPlant.taozi]: 1055,
  [ActionPlant.pitaya]: 1134,
  [ActionPlant.copy]: 1140,
};
const isBought = (plant: number): boolean => gg.userMgr.isPayedFirstCharge(packs[plant]);

const trials = [
  [ActionPlant.pitaya, '新手福利-火龙果已结束，您可以永久购买哦！', ReportDef.ver2_9_1Port01],
  [ActionPlant.taozi, '您的桃太郎体验卡已到期，可以永久购买哦！', ReportDef.ver2_9_2Port01],
  [ActionPlant.pear, '您的鸭梨体验卡已到期，可以永久购买哦！', ReportDef.ver2_9_0Port01],
] as const;

const endedTrial: Greeting = ({ isAfterRun }) => {
  const { gameMgr, userMgr } = gg;
  const ended = trials.find(
    ([plant]) => gameMgr.isHaveExpireTimeCard(plant) && !isBought(plant) && !userMgr.getOwnPlant(plant),
  );
  if (!isAfterRun || !ended || !open(PanelConfigs.firstCharge, { id: ended[0] })) return false;
  gg.tzUtils.showToast(ended[1]);
  ReportMgr.inst.reportEvent(ended[2]);
  return true;
};

// Modes that have opened

const isNew = (key: string): boolean => !Number(gg.storage.getItem(key));

type Invitation = readonly [feature: ProStuck, key: string, panel: PanelRecord];

const towerInvitation: Invitation = [ProStuck.Tower, 'motoInvitePop', PanelConfigs.towerInvite];
const invitations: readonly Invitation[] = [
  [ProStuck.BattleSolo, 'popBattle1v1Invite', PanelConfigs.pvpSoloInviteBook],
  [ProStuck.PeakGame, 'popPeakInvite', PanelConfigs.peakInvite],
  [ProStuck.World_Boss, 'popWorldBossInvite', PanelConfigs.WorldBossInvite],
  towerInvitation,
];

/** Invites the player to a mode that has opened, once. */
function invite([feature, key, panel]: Invitation): boolean {
  if (!isNew(key) || !isOpen(feature) || !open(panel)) return false;
  gg.storage.setItem(key, '1');
  return true;
}

const SEASON = 'pvp_IsPop_Season';

function arenaInvitation(): boolean {
  const season = String(gg.userMgr.getCurrentSeaon());
  const isFirst = isNew('pvp_IsPop_S1');
  if (isNew(SEASON)) gg.storage.setItem(SEASON, season);
  const isDue = isFirst || gg.storage.getItem(SEASON) !== season;
  const panel = isFirst ? PanelConfigs.pvpInviteBook : PanelConfigs.pvpNewSeason;
  if (!isDue || !isOpen(ProStuck.PVP) || !open(panel)) return false;
  gg.storage.setItem('pvp_IsPop_S1', '1');
  gg.storage.setItem(SEASON, season);
  return true;
}

const invitation: Greeting = () => arenaInvitation() || invitations.some(invite);

// News and offers

const ANNOUNCED_AFTER = 4;

const announcement: Greeting = ({ from }) => {
  const { userMgr } = gg;
  const isKnown = userMgr.getPopGongGaoVersion() === platform.version;
  const isDue = from === 'start' && userMgr.getAllRoundNum() > ANNOUNCED_AFTER && !isKnown;
  if (!isDue || !vq_common.config.ums_GongGaoContent || !open(PanelConfigs.gongGao, { isGongGao: true })) return false;
  userMgr.setPopGongGaoVersion(platform.version);
  return true;
};

const recharge: Greeting = () =>
  upper.recharge.isInitiativeOpenActivityWin() &&
  gg.userMgr.getCup() >= (gg.gameMgr.getGlobalConfg(GlobalSetting.rechargeOffer)?.unlock ?? 0) &&
  open(PanelConfigs.rechargeActivity);

const SEEN_WEEK = 'meleeOpenRankPop';

/**
 * Tells the player what is new in the newcomers' contest, or else that the ranked weeks have begun or the tower is open.
 * True only for the contest: after the other two, more may greet the player.
 */
export function tellOfRanking(): boolean {
  const ranking = MeleeRankActivityMgr.INST;
  if (ranking.checkRisingStarOpen(true).isPop) return true;
  if (isNew(SEEN_WEEK) && ranking.isWeekOpen) {
    open(PanelConfigs.RisingWeekStart);
    gg.storage.setItem(SEEN_WEEK, String(vq_common.servertime.now));
  } else invite(towerInvitation);
  return false;
}

const SEEN_CHAPTERS = 'ChapterGiftsMap';

const chapterGifts: Greeting = ({ from }) => {
  const seen = readMap<string>(SEEN_CHAPTERS);
  const fresh = gg.userMgr.getChapterGifts().filter(({ id }) => !(id in seen));
  if (from !== 'run' || fresh.length === 0 || !open(PanelConfigs.chapterGifts, { sortType: 0 }, false)) return false;
  for (const { id } of fresh) seen[id] = '1';
  gg.storage.setItem(SEEN_CHAPTERS, JSON.stringify(seen));
  return true;
};

const DAILY_FROM = 500;

/** True at most once a day for each offer, whether that then opens or not. */
function isFirstToday(offer: string): boolean {
  const key = playerKey(offer);
  const { now } = vq_common.servertime;
  if (TimeUtils.IsSameDay(Number(gg.storage.getItem(key)), now)) return false;
  gg.storage.setItem(key, String(now));
  return true;
}

const daily: Greeting = ({ from }) => {
  const { userMgr } = gg;
  if (from !== 'start' || userMgr.getCup() < DAILY_FROM) return false;
  const [plant] = userMgr.fitstChargeGetNotBuy();
  return (
    (isFirstToday('FisrstCharge_PopNormal') &&
      plant !== undefined &&
      !isBought(plant) &&
      open(PanelConfigs.firstCharge, { id: plant })) ||
    (isFirstToday('NormalCard_PopNormal') && !userMgr.isPayNormalCard() && open(PanelConfigs.normalCardPopup)) ||
    (isFirstToday('LifeCard_PopNormal') && !userMgr.isPayLifeCard() && open(PanelConfigs.lifetime))
  );
};

/** The first one that has something to say greets the player, and no other. */
export const greetings: readonly Greeting[] = [
  endedTrial,
  invitation,
  announcement,
  recharge,
  tellOfRanking,
  chapterGifts,
  daily,
];

const openLimit = (type: EWelfareCenterActivity): boolean =>
  isAlone() && isLimitOpen(type) && open(PanelConfigs.welfareCenter, { type });

/** Offers that take turns on this device. One that the player has bought already isn't shown. */
const rotating: readonly (() => boolean | Promise<boolean>)[] = [
  () => {
    const plant = Object.keys(packs)
      .map(Number)
      .find((id) => !isBought(id));
    return plant !== undefined && open(PanelConfigs.firstCharge, { id: plant });
  },
  async () => {
    const fiveDays = ContinuousRechargRequest.getInstance();
    if (!isLimitOpen(EWelfareCenterActivity.ContinuousRecharge) || !(await fiveDays.load())) return false;
    const today = fiveDays.daysOf(ContinuousRechargeTier.AdvanceRecharge);
    return !today?.isBoughtToday && openLimit(EWelfareCenterActivity.ContinuousRecharge);
  },
  async () =>
    isLimitOpen(EWelfareCenterActivity.ShipmasterTreasure) &&
    (await ShipmasterTreasureMgr.Inst.allGiftIsBuyOver()) === false &&
    openLimit(EWelfareCenterActivity.ShipmasterTreasure),
];

const ROTATION = 'TimeLimit7Index';

/** Offers after a certain number of runs. */
const afterRuns: Readonly<Record<number, () => boolean | Promise<boolean>>> = {
  8: () => {
    if (!TimeLimitActivityMgr.Inst.isOpenLimitTimeAcitvity()) return false;
    const turn = Number(gg.storage.getItem(ROTATION)) % rotating.length;
    gg.storage.setItem(ROTATION, String((turn + 1) % rotating.length));
    return rotating[turn]!();
  },
  12: () =>
    TimeLimitActivityMgr.Inst.isOpenLimitTimeAcitvity() &&
    isLimitOpen(EWelfareCenterActivity.RoadGrowth) &&
    !gg.userMgr.getServerData().xsHeroesRoadPlayerState &&
    isNew('openPlantAscendBuy') &&
    open(PanelConfigs.plantAscendBuy),
};

export const offerAfterRun = async (): Promise<boolean> => (await afterRuns[gg.userMgr.getAllRoundNum()]?.()) ?? false;

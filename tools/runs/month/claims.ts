import { ERewardTypes, RoadWay } from '#src/enums/rewards';
import { ProStuck } from '#src/enums/run';
import { DayType, ERewardState } from '#src/enums/states';
import { TaskKind } from '#src/enums/TaskType';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import { TrackKind } from '#src/features/collection/strategyBook/rewardTrack';
import { arenaPass } from '#src/features/modes/arena/season/arenaPass';
import { adventureBook } from '#src/features/modes/books/adventureBook';
import { towerBook } from '#src/features/modes/books/towerBook';
import { bossBook } from '#src/features/modes/bosses/book/bossBook';
import { roomsPass } from '#src/features/modes/rooms/season/roomsPass';
import { Pass } from '#src/features/modes/seasons/pass/Pass';
import type { PassSource } from '#src/features/modes/seasons/pass/PassMode';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { NewcomerReward, NewPlayerTaskNewMgr } from '#src/features/rewards/newcomers/NewPlayerTaskNewMgr';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { RewardState, Road } from '#src/features/rewards/trophies/Road';
import { freeRewards } from '#src/features/rewards/trophies/steps';
import { ESevenDayGiftTaskType, SevenDayGiftMgr } from '#src/features/rewards/week/SevenDayGiftMgr';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { buy } from '#src/features/shop/buying/buy';
import { cardOffers, sellCard } from '#src/features/shop/cards/cardOffers';
import { guestOf } from '#src/framework/data/guests';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { plantOf } from './choices';
import { events } from './events';

const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;
/** Leaves out plants that are lent for some runs only: the game's own page hands them out. */
const own = (rewards: readonly ServerReward[] = []): ServerReward[] => rewards.filter((reward) => !guestOf(reward));
const take = (rewards: readonly ServerReward[] | null | undefined): void => {
  if (rewards?.length) ViewMgr.Inst.getRewardWin(rewards, 'month');
};

async function mail(): Promise<void> {
  await MailMgr.Inst.requestData();
  for (let next = MailMgr.Inst.canMail(); next; next = MailMgr.Inst.canMail())
    if (!(await MailMgr.Inst.receiveMail(next.mailId))) return;
}

async function signIn(): Promise<void> {
  const record = await lookUp('signIn/homePageV1', {});
  if (!record) return;
  const welfare = WelfareCenterMgr.Inst;
  welfare.signData = record;
  for (const [day, { signType }] of Object.entries(gg.gameMgr.getSignShowData(record).signData)) {
    const isToday = signType === DayType.CURDAY;
    if (!isToday && signType !== DayType.CANSIGN) continue;
    await buy({
      price: 'free',
      take: () => (isToday ? claim('signIn/signInV1', {}) : claim('signIn/supplementarySignInV1', { days: day })),
      bought: () => welfare.setSignDay(Number(day)),
    });
  }
}

async function tasks(): Promise<void> {
  const book = TaskMgr.Inst;
  for (const kind of [TaskKind.daily, TaskKind.weekly, TaskKind.achievement])
    for (const row of book.rowsOf(kind)) while (book.isWaiting(row) && (await book.toServerReceiveTaskReward(row.id)));
  if (book.canOpenBox) await book.getDailyTaskExpReward();
}

/** Claims the gifts of a newcomer's first week. */
async function week(): Promise<void> {
  const { Inst: book } = SevenDayGiftMgr;
  await book.look();
  if (!book.openActivity()) return;
  const { integral, normal } = ESevenDayGiftTaskType;
  for (let day = 1; day <= book.activityTime.offDay; day++)
    for (const row of book.getSevenDayTaskConfig(day))
      if (book.getTaskState(normal, row) === ERewardState.canGet) take((await book.getSevenDayReward(row.id))?.rewards);
  for (const box of book.boxes)
    if (book.getTaskState(integral, box) === ERewardState.canGet)
      take((await book.getSevenDayIntegralReward(box.id))?.rewards);
}

async function newcomer(): Promise<void> {
  const { Inst: book } = NewPlayerTaskNewMgr;
  const { stage, task } = NewcomerReward;
  if (!book.isShowNewPlayerBtn()) return;
  for (const { id } of book.tasks)
    if (book.isCanReceived(id, task)) take(own((await book.getTaskReward(id, task))?.rewardInfoBeans));
  const now = book.currentStage;
  if (now && book.isCanReceived(now.id, stage)) {
    const plant = now.finallyRewardList.map(plantOf).find(Boolean);
    take(own((await book.getTaskReward(now.id, stage, plant))?.rewardInfoBeans));
  }
}

async function plants(): Promise<void> {
  const { Inst: book } = CultivateMgr;
  for (const id of Object.keys(book.userGetPlantData).map(Number)) {
    const steps = serverTables.allConfigData.proficientConfig.slice(0, book.getCardProficient(id).index);
    for (const step of steps)
      if (!book.cardProficientRewardStateMap[id]?.includes(step.id))
        take(await book.receiveProficientReward(id, step.id));
  }
  const { Inst: guide } = GbaMgr;
  for (const set of guide.configArr)
    for (const step of guide.getRewardTrack(set))
      if (step.status === ERewardState.canGet)
        take(
          step.dataType === TrackKind.plants
            ? await guide.requestAward(set.id, step.boxId)
            : await guide.requestStarAward(set.id, step.boxId),
        );
}

async function road(): Promise<void> {
  const home = gg.userMgr.getAllRoundNum() >= 3 ? await lookUp('cup/homePageV1', {}) : null;
  const way = home && new Road(home);
  for (const step of way?.steps ?? [])
    for (const reward of freeRewards(step)) {
      if (reward.way !== RoadWay.free || way!.stateOf(step, reward) !== RewardState.ready) continue;
      await buy({
        price: 'free',
        take: () => claim('cup/getCupFreeRewardV2', { id: step.level, rewardId: reward.way }),
        bought: (reply) => {
          way!.home.pveScoreRewardStateMap = reply.pveScoreRewardStateMap;
        },
      });
    }
}

async function welfare(): Promise<void> {
  const { Inst: center } = WelfareCenterMgr;
  await center.getFlRaffleTicketHomePage();
  while (center.getTenwinRedPoint()) {
    const row = center.getWinRewardConfig().find((one) => center.getTenRewardState(one) === ERewardState.canGet);
    const reward = row && (await center.getTenWinReward(row.id));
    if (!reward) break;
    take([reward]);
  }
  const levels = isOpen(ProStuck.Level_Pack) ? await lookUp('userInfo/getRedPointDataV1', {}) : null;
  if (levels?.data.levelPackageRewardsNotReceived) {
    const reply = await claim('levelPackage/getRewardsV1', {});
    take(
      Object.entries(reply?.rewards ?? {}).map(([id, rewardNum]) => ({
        rewardType: ERewardTypes.props,
        detailRewardType: Number(id),
        rewardNum,
      })),
    );
  }
  for (const card of cardOffers) if (card.canTake()) await sellCard(card, { redraw() {} }, ViewMgr.Inst.MainUICode!);
}

const passes: readonly [feature: ProStuck, pass: PassSource][] = [
  [ProStuck.LuanDouBook, adventureBook],
  [ProStuck.ChallengeBoss, bossBook],
  [ProStuck.Tower, towerBook],
  [ProStuck.PVP, roomsPass],
  [ProStuck.BattleSolo, arenaPass],
];

async function books(): Promise<void> {
  for (const [feature, source] of passes) {
    const home = isOpen(feature) ? await source.ask() : null;
    if (!home) continue;
    const pass = new Pass(source, home);
    for (const { chosen, isPaid, reward, step } of pass.ready) {
      const plant = chosen ? 0 : plantOf(reward);
      if (plant) await source.choose(isPaid, step.id, plant);
    }
    if (pass.ready.length > 0) take((await source.claim())?.rewards);
  }
}

/** All that the game's pages offer to take for nothing. */
export const claims = { mail, signIn, tasks, week, newcomer, plants, road, welfare, books, ...events };

/** Those of the claims whose rewards come by mail if they aren't taken in time. */
export const mailed: readonly string[] = [
  'week',
  'books',
  'newYear',
  'hero',
  'recharge',
] satisfies (keyof typeof claims)[];

import { Ecurrency } from '#src/enums/Ecurrency';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { readJson } from '#src/framework/data/readJson';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { single } from '#src/framework/single';
import { playerKey } from '#src/framework/storage/playerKey';
import type { ServerReply } from '#src/network/messages/http';
import type { RequestReply } from '#src/network/messages/requests/index';
import { isInRecord } from '#src/network/requests/booked';
import { DrawCardRequest } from '#src/network/requests/drawCards';
import { platform } from '#src/platform/records/current';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { serverTables } from '#src/tables/server/index';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import { DrawCardPoolType } from './pools';

export const TEN = 10;
/** Storage key: how many draws of ten for diamonds were made since the last single one. */
const TEN_DRAWS = 'localTenDrawCount';

export interface Cost {
  type: Ecurrency;
  num: number;
}

export interface Draw {
  pool: DrawCardPoolType;
  count: number;
  cost: Cost;
}

/** A draw that isn't answered yet, as this device stores it. `id` is that of its request. */
interface KeptDraw extends Draw {
  id: string;
}

const keptKey = (): string => playerKey('unansweredDraw');

type DrawReply = RequestReply<'card/drawCardV1'>;

/** The server's answer to a draw, and what the draw costs. */
export type Outcome = { cost: Cost } & (
  | { reply: DrawReply; refusal?: undefined }
  | { reply?: undefined; refusal: ServerReply }
);

/** Ids of the reports about the click, the drawn plants and a refusal, by "pool|count". */
const reports: Readonly<Record<string, readonly [asked: number, drawn: number, refused: number]>> = {
  '1|1': [ReportDef.P4002, ReportDef.P4003, ReportDef.P4004],
  '1|10': [ReportDef.P4005, ReportDef.P4006, ReportDef.P4007],
  '2|1': [ReportDef.P4101, ReportDef.P4102, ReportDef.P4103],
  '2|10': [ReportDef.P4104, ReportDef.P4105, ReportDef.P4106],
};

/** Returns what a draw costs: a ticket, if the player has one that fits, otherwise the whole price. */
export function costOf(pool: DrawCardPoolType, count: number): Cost {
  const { DiamondOneDrawTicket, DiamondTenDrawTicket, Jewel, Seed } = Ecurrency;
  const ticket = count === TEN ? DiamondTenDrawTicket : DiamondOneDrawTicket;
  if (pool === DrawCardPoolType.Diamond && gg.userMgr.holding(ticket) > 0) return { type: ticket, num: 1 };
  const each = serverTables.allConfigData.drawCardConfig.find(({ id }) => id === pool)?.cost[1] ?? 0;
  const factor = count === TEN ? (gg.userMgr.getServerData().drawCardDiscount[pool - 1] ?? 1) : 1;
  return { type: pool === DrawCardPoolType.Diamond ? Jewel : Seed, num: each * count * factor };
}

/**
 * One draw at a time. It goes on when the player leaves the tree, and the plants are credited whenever the answer
 * comes.
 */
export class Draws {
  static get Inst(): Draws {
    return single(Draws);
  }

  /** The draw whose plants the player hasn't seen yet, answered or not; null if there is none. */
  running: Promise<Outcome> | null = null;

  start(draw: Draw): Promise<Outcome> {
    if (this.running) return this.running;
    const kept: KeptDraw = { ...draw, id: newRequestId() };
    gg.storage.setItem(keptKey(), JSON.stringify(kept));
    this.running = this._ask(kept);
    return this.running;
  }

  /**
   * Returns the draw that the player hasn't seen yet, also if it was begun before the game was closed: otherwise they
   * would have paid for plants that they never see. Null if there is none.
   */
  resume(): Promise<Outcome> | null {
    const left = readJson<KeptDraw>(gg.storage.getItem(keptKey()) ?? '');
    // The server answers a repeated request as it did the first time. If the first one never arrived, a draw of 0 plants
    // is refused, so that the player doesn't pay for a draw that they no longer expect.
    if (left) this.running ??= this._ask(left, 0);
    return this.running;
  }

  private async _ask(draw: KeptDraw, drawCardNum = draw.count): Promise<Outcome> {
    const { pool, count, cost, id } = draw;
    const [asked, drawn, refused] = reports[`${pool}|${count}`]!;
    // The lesson's own step tells of its draw.
    const isTold = upper.guide.getGuideStep() !== 0;
    const { newUserReport174, newUserReport175 } = ReportDef;
    vq_common.mpsdk.reportEvent(asked, ReportDef.getUserLevelPlantDes());
    if (isTold) gg.userMgr.newUserReport(newUserReport174, platform.version, ReportDef.getDiamondDes());
    const outcome = await new Promise<Outcome>((resolve) =>
      DrawCardRequest.getInstance().reqGetRewards(
        { cardPoolId: pool, drawCardNum },
        (reply) => resolve({ cost, reply }),
        (refusal) => resolve({ cost, refusal }),
        false,
        id,
      ),
    );
    if (outcome.refusal) this.running = null;
    gg.storage.removeItem(keptKey());
    if (outcome.reply) {
      book(draw, outcome.reply);
      const ids = outcome.reply.drawCardResult.map(({ rewardDetailType }) => rewardDetailType);
      ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port18, ids.join('_'));
      vq_common.mpsdk.reportEvent(drawn, ids.join('_'));
      if (isTold) gg.userMgr.newUserReport(newUserReport175, platform.version, String(ids[0] ?? ''));
    } else vq_common.mpsdk.reportEvent(refused, ReportDef.getUserLevelPlantDes());
    return outcome;
  }
}

const counts = [
  'drawCardFloorsDataMap',
  'dChooseGiftRewardStateMap',
  'gChooseGiftRewardStateMap',
  'chooseGiftProgressMap',
] as const;

/** Books in the player's record what the server has given and taken, and counts the draw. */
function book({ pool, count, cost }: Draw, reply: DrawReply): void {
  if (!isInRecord(reply)) {
    const record = gg.userMgr.getServerData();
    for (const name of counts) if (reply[name]) Object.assign(record, { [name]: reply[name] });
    CultivateMgr.Inst.addPlants(reply.drawCardResult);
    gg.userMgr.changeCurrency(-cost.num, cost.type, false, null, false, '抽卡');
    gg.userMgr.addDrawCardTime(pool, count);
  }
  gg.gameMgr.cardReportTD(reply.drawCardResult, '抽卡');
  did('plantsDrawn', reply.drawCardResult.length, cost.type === Ecurrency.Seed);
  if (pool !== DrawCardPoolType.Diamond) return;
  const before = Number(gg.storage.getItem(TEN_DRAWS) ?? 0);
  gg.storage.setItem(TEN_DRAWS, count === TEN ? String(before + 1) : '0');
  gg.eventManager.emit('diamonds');
}

import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import {
  type FeadBackChatData,
  type FeadBackHistoryChatData,
  type FeadBackRedData,
  FeadBackSmallType,
  readMarks,
  readMessages,
  readTickets,
  site,
} from './tickets';

const MUTED = 1;
const PAGE_SIZE = 50;
const TICKETS_A_DAY = 5;
const MESSAGES_A_DAY = 6;

const titles: Readonly<Record<number, string>> = {
  [FeadBackSmallType.FunctionError]: '功能异常',
  [FeadBackSmallType.PaymentIssues]: '支付问题',
  [FeadBackSmallType.GameDropFrame]: '游戏卡顿',
  [FeadBackSmallType.Other]: '其他',
};

interface Message {
  type: FeadBackSmallType;
  desc: string;
  photo: string | null;
}

/** The player's tickets at the customer service, and how many can be written in a day. */
export class FeadBackMgr {
  static get Inst(): FeadBackMgr {
    return single(FeadBackMgr);
  }

  orderRedData: FeadBackRedData[] = [];
  private _isMuted = 0;

  /** Only offered on WeChat: pictures and the service's own page need it. */
  get isOffered(): boolean {
    return !!site.address && vq_adapter.inst.onWx() && vq_common.config.getFeadBackOpen();
  }

  get orderLimit(): number {
    return vq_common.config.getFeadBackOrderNum() ?? TICKETS_A_DAY;
  }

  get chatLimit(): number {
    return vq_common.config.getFeadBackChatNum() ?? MESSAGES_A_DAY;
  }

  isMuted(): boolean {
    return this._isMuted === MUTED;
  }

  getTitleName(type: FeadBackSmallType): string {
    return titles[type] ?? '';
  }

  /** Resets the day's counts on a new day. */
  getFeadBackLimitData(): void {
    const { userMgr } = gg;
    const { now } = vq_common.servertime;
    if (TimeUtils.IsSameDay(userMgr.feadBackTime, now)) return;
    userMgr.feadBackTime = now;
    userMgr.feadBackOrderNum = 0;
    userMgr.clearFeadBackChatMap();
    userMgr.saveData();
  }

  // What the customer service has written and the player hasn't seen

  feadBackHasRed(): boolean {
    return this.orderRedData.some((mark) => mark.new === 1);
  }

  feadBackHistoryHasRed(key: string): boolean {
    return this.orderRedData.some((mark) => mark.key === key && mark.new === 1);
  }

  setFeadBackHistoryRedData(key: string, value: number): void {
    const mark = this.orderRedData.find((one) => one.key === key && one.new === 1);
    if (mark) mark.new = value;
  }

  async getOrderNewMessage(): Promise<void> {
    const answer = await site.ask('tie/mark');
    if (!answer) return;
    this.orderRedData = readMarks(answer.list);
    gg.eventManager.emit('OnUpdateRedPot', {});
  }

  // The site: null is a failure, which leaves everything as it was

  async getMutedStatus(): Promise<void> {
    const answer = await site.ask('player/ban');
    if (answer) this._isMuted = Number(answer.ban);
  }

  async getOrderAllHistory(page: number): Promise<FeadBackHistoryChatData[] | null> {
    const answer = await site.ask('tie/history', { page });
    return answer && readTickets(answer.list);
  }

  async getOrderHistory(key: string): Promise<FeadBackChatData[] | null> {
    const answer = await site.ask('tie/detail', { key, page: 1, page_size: PAGE_SIZE });
    return answer && readMessages(answer.list);
  }

  /** Opens a ticket; resolves with its key. */
  async sendQuestion({ type, desc, photo }: Message): Promise<string | null> {
    const answer = await site.tell('tie/question', {
      title: this.getTitleName(type),
      type: String(type),
      desc,
      photo,
    });
    if (!answer?.key) return null;
    const key = String(answer.key);
    gg.userMgr.feadBackOrderNum++;
    this._count(key);
    return key;
  }

  /** Adds a message to a ticket. */
  async sendQuestionAgain(key: string, { desc, photo }: Message): Promise<boolean> {
    const answer = await site.tell('answers/append', { key, desc, photo });
    if (answer) this._count(key);
    return !!answer;
  }

  private _count(key: string): void {
    const { userMgr } = gg;
    userMgr.setFeadBackChatMapNum(key, userMgr.getFeadBackChatMapNum(key) + 1);
    userMgr.saveData();
  }
}

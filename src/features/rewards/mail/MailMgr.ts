import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { MailRecord } from '#src/network/messages/requests/mail';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { RuneMgr } from '#src/player/runes/RuneMgr';

/** The player's mailbox, one mail after the other. */
export class MailMgr {
  static get Inst(): MailMgr {
    return single(MailMgr);
  }

  private _mails: readonly MailRecord[] = [];
  /** Mail whose rewards are being taken: further calls share the same promise. */
  private readonly _taking = new Map<number, Promise<boolean>>();
  /** Mail that was taken: an answer that was on its way meanwhile still lists it. */
  private readonly _taken = new Set<number>();

  /** Asks for the mail that the server has now. False when it doesn't answer; everything stays as it was then. */
  async requestData(): Promise<boolean> {
    const reply = await lookUp('mail/mailHomeV1', {});
    if (reply) this._keep(reply.mailMap ?? []);
    return !!reply;
  }

  private _keep(mails: readonly MailRecord[]): void {
    this._mails = mails.filter(({ mailId }) => !this._taken.has(mailId)).sort((a, b) => a.mailId - b.mailId);
    gg.eventManager.emit('UpdateMailState');
  }

  /** Returns the oldest mail whose rewards can be taken; null if there is none. */
  canMail(): MailRecord | null {
    return this._mails.find((mail) => mail.state === 1 && !isLate(mail)) ?? null;
  }

  receiveMail(mailId: number): Promise<boolean> {
    const taking = this._taking.get(mailId) ?? this._take(mailId).finally(() => this._taking.delete(mailId));
    this._taking.set(mailId, taking);
    return taking;
  }

  private async _take(mailId: number): Promise<boolean> {
    const mail = this._mails.find((one) => one.mailId === mailId);
    if (!mail || isLate(mail)) {
      gg.tzUtils.showToast(mail ? '该邮件已过期' : '该邮件不存在');
      return false;
    }
    const reply = await claim('mail/receiveMailV1', { mailId });
    if (!reply?.rewards.length) {
      void this.requestData();
      return false;
    }
    this._taken.add(mailId);
    this._keep(this._mails);
    gg.gameMgr.getRewardTip(reply.rewards, '邮件');
    gg.userMgr.addGrounds(reply.rewards);
    if (reply.runeList) RuneMgr.INST.addUserRune(reply.runeList);
    return true;
  }
}

const isLate = ({ expiryTime = 0 }: MailRecord): boolean => expiryTime <= vq_common.servertime.now;

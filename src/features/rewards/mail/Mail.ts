import { RichText, VirtualList } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { MailMgr } from './MailMgr';

/** Shows the oldest mail with something in it. */
export class Mail extends PopupPanel {
  static override readonly className: string = 'Mail';
  protected override readonly panel = PanelConfigs.mail;

  private _mailId = 0;

  protected override fill(): void {
    const mail = MailMgr.Inst.canMail();
    if (!mail) {
      gg.tzUtils.showToast('没有新的邮件');
      this.closeWindow();
      return;
    }
    this._mailId = mail.mailId;
    setText(this.$('_name'), mail.mailTitle);
    this.$('_text', RichText)!.text = `<b>${mail.mailContent.replaceAll('\\n', '\n')}</b>`;
    setText(this.$('_date'), TimeUtils.getYMD(mail.createTime));
    fillRewards(this.$('_rewards', VirtualList), mail.rewardInfoBeans);
  }

  async _onBtReceive(): Promise<void> {
    if (this.isClosing) return;
    // If the server doesn't answer, the player can still close the window.
    await MailMgr.Inst.receiveMail(this._mailId);
    this.closeWhenDone();
  }
}

import { EditBox } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ServerReply } from '#src/network/messages/http';
import { CODE_USED } from '#src/network/messages/requests/giftCode';
import type { RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { open } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GiftCode: undefined;
  }
}

const WRONG = '请输入正确礼包码';

type Gift = RequestReply<'giftCode/getGiftCodeRewardV1'>;

/** Lets the player exchange a code for a gift. */
export class GiftCode extends PopupPanel<undefined> {
  static override readonly className: string = 'GiftCode';
  protected override readonly panel = PanelConfigs.GiftCode;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'none';

  protected override fill(): void {}

  private get _field(): EditBox {
    return this.$('_code', EditBox)!;
  }

  async _onBtSubmit(): Promise<void> {
    // Keyboards of phones add a space after a word, and copied codes may bring one along.
    const code = this._field.text.trim();
    if (!code) gg.tzUtils.showToast('请输入礼包码');
    else if (!/^[A-Za-z0-9]+$/.test(code)) gg.tzUtils.showToast(WRONG);
    else {
      const gift = await redeem(code);
      if (this.isValid) this._field.text = '';
      if (gift) show(gift);
    }
  }

  _onBtCancel(): void {
    this.closeWindow();
  }

  _onBtDelete(): void {
    this._field.text = '';
  }
}

function show({ giftDrawColor, giftDrawSpecial, rewards, rewardType, runeList }: Gift): void {
  // The windows below don't credit these.
  gg.userMgr.addGrounds(rewards);
  RuneMgr.INST.addUserRune(runeList);
  const give = (): void =>
    open(PanelConfigs.commonGotTips, null, { isNewData: true, data: rewards, source: '兑换码' }, false);
  const box = { rewards, boxColor: giftDrawColor, giftDrawSpecial };
  // The code is used up, also when the box can't be loaded.
  if (rewardType) open(PanelConfigs.BlindBox, (error) => error && give(), box, false);
  else give();
}

/**
 * Redeems a code; null when the server refuses. The player is told that the code is wrong; for a used code the server's
 * own message is shown.
 */
const redeem = (code: string): Promise<Gift | null> =>
  new Promise((resolve) => {
    const refused = ({ error, msg }: ServerReply): void => {
      gg.tzUtils.showToast((error === CODE_USED && msg) || WRONG);
      resolve(null);
    };
    CommonRequest.getInstance().toRequest('giftCode/getGiftCodeRewardV1', { code }, resolve, refused, false);
  });

import { EditBox, services } from '#engine';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { StrogeDef } from '#src/framework/storage/StrogeDef';
import { postJson } from '#src/network/http/send';
import { playerRef } from '#src/platform/account/playerRef';
import { platform } from '#src/platform/records/current';
import { BaseClass } from '#src/ui/base/BaseClass';
import { showForSure } from '../login/showForSure';
import { ViewMgr } from '../navigation/ViewMgr';
import { isIdentityNumber, isRealName } from './identity';

interface IdentityReply {
  error: number;
  canPlayGame?: boolean;
}

/** Asks for the player's name and identity number, which the law wants to know before anybody plays. */
export class RealNameAuth extends BaseClass {
  static override readonly className: string = 'RealNameAuth';

  async _onBtAuth(): Promise<void> {
    const name = this._read('_nameEditBox', isRealName, '真实姓名', '名字');
    if (!name) return;
    const idCard = this._read('_idCardEditBox', isIdentityNumber, '身份证号码', '身份证号');
    if (!idCard) return;
    let reply: IdentityReply;
    try {
      const url = `${platform.serverURL}idCard/checkUserIdCardV1`;
      reply = (await postJson(url, { ...playerRef(), name, idCard })) as IdentityReply;
    } catch {
      gg.tzUtils.showToast('请输入正确的身份证号');
      return;
    }
    if (this.isValid) this._answered(reply);
  }

  /** Null when the player has to write again: the box then says what belongs into it, and is empty. */
  private _read(box: string, isGood: (text: string) => boolean, caption: string, what: string): string | null {
    const edit = this.$(box, EditBox)!;
    const { text } = edit;
    if (isGood(text)) return text;
    gg.tzUtils.showToast(text ? `请输入正确的${what}` : `请输入${what}`);
    if (text) Object.assign(edit, { text: '', placeholder: caption });
    return null;
  }

  private _answered({ error, canPlayGame }: IdentityReply): void {
    if (error !== 0) gg.tzUtils.showToast('请输入合法的身份信息');
    else if (canPlayGame !== true) ViewMgr.Inst.showResViewWindow(PanelConfigs.GameHealthAlerts);
    else {
      services.store.setItem(StrogeDef.isRealNameAuth, 'true');
      EventMgr.Inst.event('REAL_NAME_AUTH_SUCCESS');
      gg.panelRouter.hide({ panel: PanelConfigs.RealNameAuth });
    }
  }

  _onBtClose(): void {
    gg.panelRouter.hide({ panel: PanelConfigs.RealNameAuth });
    void showForSure(PanelConfigs.RealNameAuthDesc);
  }
}

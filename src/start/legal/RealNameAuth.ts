import { EditBox, services } from '#engine';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { StrogeDef } from '#src/framework/storage/StrogeDef';
import { playerRef } from '#src/platform/account/playerRef';
import { askEarly } from '#src/platform/server/askEarly';
import { BaseClass } from '#src/ui/base/BaseClass';
import { showForSure } from '../login/showForSure';
import { ViewMgr } from '../navigation/ViewMgr';
import { isIdentityNumber, isRealName } from './identity';

/** Asks for the player's name and identity number, which the law wants to know before anybody plays. */
export class RealNameAuth extends BaseClass {
  static override readonly className: string = 'RealNameAuth';

  async _onBtAuth(): Promise<void> {
    const name = this._read('_nameEditBox', isRealName, '真实姓名', '名字');
    if (!name) return;
    const idCard = this._read('_idCardEditBox', isIdentityNumber, '身份证号码', '身份证号');
    if (!idCard) return;
    const body = { ...playerRef(), name, idCard };
    const reply = await askEarly('idCard/checkUserIdCardV1', body).catch(() => null);
    if (!reply) gg.tzUtils.showToast('请输入正确的身份证号');
    else if (this.isValid) this._answered(reply);
  }

  /** Returns the text of an input field. Null if it isn't valid: the player is told so, and the field is emptied. */
  private _read(box: string, isGood: (text: string) => boolean, caption: string, what: string): string | null {
    const edit = this.$(box, EditBox)!;
    const { text } = edit;
    if (isGood(text)) return text;
    gg.tzUtils.showToast(text ? `请输入正确的${what}` : `请输入${what}`);
    if (text) Object.assign(edit, { text: '', placeholder: caption });
    return null;
  }

  private _answered({ error, canPlayGame }: { error: number; canPlayGame?: boolean }): void {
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

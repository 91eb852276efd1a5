import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { allLessons } from './lessons';

interface ResultData {
  result: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    TeachResult: ResultData;
  }
}

/** The end of a lesson. Both ways out lead back to the list. */
export class TeachResult extends BaseClass<ResultData> {
  static override readonly className: string = 'TeachResult';

  private _isLeaving = false;

  override show({ data, onShowed }: ShowRequest<ResultData>): void {
    onShowed();
    const { audioMgr, gameMgr, userMgr } = gg;
    const { result } = data;
    setText(this.$('_title'), result ? '学会了！' : '再试一次');
    setText(this.$('_text'), result ? '恭喜你学到一个厉害的技巧!' : '请跟着提示完成教学哦！');
    this.$('_won')!.active = result;
    this.$('_lost')!.active = !result;
    audioMgr?.playEffect(result ? 'game/sucess_eff' : 'game/fail_eff');
    const lesson = allLessons()[gameMgr.getTeachLv()];
    if (!lesson) return;
    if (!userMgr.getTeachLvIsSuccess(lesson.ID)) {
      const report = { teaching_result: result ? '胜利' : '失败', teaching_num: userMgr.getTeachLvNum(lesson.ID) };
      vq_common.mpsdk.tdReport('teaching_end', { teaching_id: lesson.ID, ...report });
    }
    if (result) userMgr.addTeachLv(lesson.ID);
  }

  _onBtBack(): void {
    this.backTeachLvView();
  }
  _onBtRestart(): void {
    this.backTeachLvView();
  }

  backTeachLvView(): void {
    if (this._isLeaving) return;
    this._isLeaving = true;
    const { eventManager, panelRouter, tzUtils } = gg;
    const left = new Promise<void>((done) => {
      const open = (): void => tzUtils.showCommonAni(true, done);
      tzUtils.showCommonAni(false, () => {
        panelRouter.hide({ panel: PanelConfigs.TeachResult });
        const inLobby = (): void => {
          eventManager.emit('OnUpdateRedPot', { teachLv: true });
          ViewMgr.Inst.showResViewWindow(PanelConfigs.TeachMain, open);
        };
        ViewMgr.Inst.backMain(inLobby, { isGameOver: false });
      });
    });
    void tzUtils.blockWhile(() => left);
  }
}

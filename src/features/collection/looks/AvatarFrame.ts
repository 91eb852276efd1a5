import { type ClickEvent, type Node, Sprite, VirtualList } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { setHeadFrame } from '#src/framework/loading/heads';
import { changeDragonBones, loadDragonData } from '#src/framework/loading/skeletons';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { HeadBox_Config } from '#src/tables/configs';
import type { HeadBoxRow } from '#src/tables/rows/index';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';

/** Frames around the player's picture. */
export class AvatarFrame extends PagePanel {
  static override readonly className: string = 'AvatarFrame';
  protected override readonly panel = PanelConfigs.AvatarFrame;

  private _own: readonly string[] = [];
  private _ends: Readonly<Record<string, number>> = {};
  private _chosen: HeadBoxRow | null = null;

  override async show(request: ShowRequest): Promise<void> {
    void this._load();
    await super.show(request);
  }

  protected override fill(): void {
    this.schedule(this._showTimeLeft, 1);
  }

  private async _load(): Promise<void> {
    const state = await gg.userMgr.getAvatarFrameData();
    if (!this.isValid) return;
    if (!state) {
      askLater(this._load, this);
      return;
    }
    this._own = state.userHeadBoxSet;
    this._ends = state.userHeadBoxExpireTimeMap ?? {};
    gg.userMgr.userWearHeadBoxId = state.userWearHeadBoxId ?? 0;
    gg.eventManager.emit('OnUpdateRedPot', { avatarFrameRed: false });
    this._chosen ??= this._rows()[0] ?? null;
    this._draw();
  }

  private _isOwn = ({ boxID }: HeadBoxRow): boolean => this._own.includes(String(boxID));

  private _rows(): HeadBoxRow[] {
    const order = (a: HeadBoxRow, b: HeadBoxRow): number =>
      Number(this._isOwn(b)) - Number(this._isOwn(a)) || a.boxID - b.boxID;
    return HeadBox_Config.GetDataList().toSorted(order);
  }

  private _draw(): void {
    const chosen = this._chosen;
    fillList(this.$('_frames', VirtualList), this._rows(), (cell, row) => {
      void setHeadFrame(row.boxID, cell.$('_icon', Sprite)!);
      showEffect(cell.$('_effect')!, row);
      cell.getComponent(BoxSwitch)!.index = row === chosen ? 1 : 0;
      cell.$('_locked')!.active = !this._isOwn(row);
      cell.$('_using')!.active = row.boxID === gg.userMgr.userWearHeadBoxId;
    });
    if (!chosen) return;
    void setHeadFrame(chosen.boxID, this.$('_frame', Sprite)!);
    showEffect(this.$('_headEffect')!, chosen);
    setText(this.$('_name'), chosen.boxName);
    setText(this.$('_way'), `获得途径：${chosen.text}`);
    this.$('_btWear')!.active = this._isOwn(chosen) && chosen.boxID !== gg.userMgr.userWearHeadBoxId;
    this._showTimeLeft();
  }

  private _showTimeLeft(): void {
    const end = this._chosen && this._ends[this._chosen.boxID];
    const label = this.$('_timeLeft')!;
    const left = end ? end - vq_common.servertime.now : 0;
    const isOver = !!end && left <= 0 && label.active;
    label.active = left > 0;
    if (left > 0) setText(label, `剩余${TimeUtils.getDHM(left)}`);
    if (isOver) void this._load();
  }

  _onBtFrame({ target }: ClickEvent): void {
    this._chosen = this.getJs(target, 0)?.getData<HeadBoxRow>() ?? this._chosen;
    this._draw();
  }

  async _onBtWear(): Promise<void> {
    if (!this._chosen) return;
    const reply = await claim('headBox/wearV1', { id: this._chosen.boxID });
    if (!reply) return;
    gg.userMgr.userWearHeadBoxId = reply.userWearHeadBoxId;
    gg.tzUtils.showToast('穿戴成功');
    if (this.isValid) this.closeWindow();
  }
}

/** Shows the animation that some frames have. */
function showEffect(node: Node, { effect }: HeadBoxRow): void {
  node.active = !!effect;
  node.data = effect;
  if (!effect) return;
  loadDragonData(`${BundleConfigs.AvatarFrame}/effects/${effect}_ske`, (data) => {
    if (node.isValid && node.data === effect) changeDragonBones(node, data);
  });
}

import { Button, type Node, ProgressBar, Sprite } from '#engine';
import { UnlockKind } from '#src/enums/run';
import { MINUTE, TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { open } from '#src/start/navigation/ViewMgr';
import type { GlobalRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { schoolPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { DispatchMgr } from './DispatchMgr';
import { DispatchPlantSke } from './DispatchPlantSke';

/** Up to this many rewards are shown large. */
const FEW = 3;

/** Returns the text of a locked card: what unlocks the mission. */
function lockText({ unlock, unlockType }: GlobalRow): string {
  if (unlockType === UnlockKind.level) return `Lv${unlock}解锁`;
  return unlockType === UnlockKind.trophies ? `${unlock}杯解锁` : '';
}

/** Whether a mission has worked long enough for a claim. */
export const isClaimable = (type: number): boolean => {
  const missions = DispatchMgr.Inst;
  const start = missions.getStartTime(type);
  return missions.isUlockDispatchType(type) && start > 0 && vq_common.servertime.now - start > MINUTE;
};

/** One mission: its landscape, its plants at work, and what they have earned. */
export class MissionCard extends BaseClass {
  static override readonly className: string = 'MissionCard';

  /** The mission's type: the school of its plants. */
  type = 0;
  private _isFull = false;

  override bind(): void {
    super.bind();
    // The tutorial finds the button by this name.
    const button = this.node.descendant('btnOpen')!.needComponent(Button);
    for (const handler of ['_onBtSound', '_onBtRaise', '_onBtDoubleClick']) this.bindEvent(button, handler, this);
  }

  draw(type: number, door: GlobalRow): void {
    this.type = type;
    const missions = DispatchMgr.Inst;
    const isOpen = missions.isUlockDispatchType(type);
    const start = missions.getStartTime(type);
    this.node.descendant('open')!.active = isOpen;
    this.node.descendant('notUnlock')!.active = !isOpen;
    this.node.descendant('notOpen')!.active = start === 0;
    this.node.descendant('started')!.active = start > 0;
    this.$('_frame', BoxSwitch)!.index = isOpen ? 0 : 1;
    void loadIconSprite(this.$('_school', Sprite), schoolPicture(type));
    this.$('_btInfo')!.active = isOpen;
    if (!isOpen) setText(this.$('_lock'), lockText(door));
    this._drawLayer(isOpen);
    this._isFull = false;
    if (start > 0) this.tick();
  }

  /** Shows the layer that decides what the mission earns: the last one passed, or the first one before any is. */
  private _drawLayer(isOpen: boolean): void {
    const missions = DispatchMgr.Inst;
    const layers = missions.getDispatchTypeListData(this.type);
    const shown = Math.min(Math.max(missions.getLayersMap(this.type), 1), layers.length);
    const layer = layers[shown - 1];
    const scene = this.$('_scene', DispatchPlantSke)!;
    scene.node.active = isOpen && !!layer;
    setText(this.$(isOpen ? '_name' : '_closedName'), layer?.name ?? '');
    setText(this.$('_layer'), `${shown}层`);
    if (!isOpen || !layer) return;
    const isWorking = vq_common.servertime.now < missions.getEndTime(this.type);
    scene.show(layer.background, isWorking ? { plants: missions.crewOf(this.type), boss: layer.bossshow } : null);
  }

  /** Called once a second to update the time that the mission has worked. False when it is full or nobody works. */
  tick(): boolean {
    const missions = DispatchMgr.Inst;
    const [start, end] = [missions.getStartTime(this.type), missions.getEndTime(this.type)];
    if (start === 0 || this._isFull) return false;
    const worked = vq_common.servertime.now - start;
    this.$('_glow')!.active = worked > MINUTE;
    this._isFull = start + worked >= end;
    const bar = this.$('_bar')!;
    bar.needComponent(ProgressBar).progress = this._isFull ? 1 : worked / (end - start);
    setText(bar, this._isFull ? '可领取' : `已挂机：${TimeUtils.getTimeHHMMSS0(worked)}`);
    if (!this._isFull) return true;
    missions.dispatchTimeOver(this.type);
    this._drawLayer(true);
    return false;
  }

  /** Hides what the mission has earned, unless that was touched, or the gift box: a double tap on it shows it, too. */
  hideBubble(touched: Node | null): void {
    const bubble = this.$('_bubble')!;
    if (![bubble, this.$('_btGift')!].some((part) => touched?.isInside(part))) bubble.active = false;
  }

  /** Shows what the mission has earned so far. */
  async _onBtGift(): Promise<void> {
    const rewards = await DispatchMgr.Inst.getDispatchRewardShowData(this.type);
    if (!this.isValid) return;
    if (rewards.length === 0) {
      gg.tzUtils.showToast('暂无奖励，过会再来');
      return;
    }
    this.$('_bubble')!.active = true;
    this.$('_rewards')!.scale = rewards.length > FEW ? 0.42 : 0.62;
    fillRewards(this.$('_rewards', CustomList), rewards);
  }

  _onBtInfo(): void {
    open(PanelConfigs.dispatchRewardShow, null, { type: this.type });
  }

  /** Leads to the fight for the next layer, which brings more. */
  _onBtRaise(): void {
    if (DispatchMgr.Inst.isLayersEnd(this.type)) gg.tzUtils.showToast('已提升到最大奖励');
    else open(PanelConfigs.dispatchSelectPlant, null, { type: this.type });
  }
}

import type { ClickEvent } from '#engine';
import type { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { PVPMgr } from '../PVPMgr';

interface TargetData {
  talent: RoomTalent;
  /** Called when the player has chosen. */
  chosen: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    JuJiZhiWangChoose: TargetData;
  }
}

/** Lets the player choose whom the sniper shoots at the beginning of the fight. */
export class JuJiZhiWangChoose extends PopupPanel<TargetData> {
  static override readonly className: string = 'JuJiZhiWangChoose';
  protected override readonly panel = PanelConfigs.JuJiZhiWangChoose;

  private _talent: RoomTalent | null = null;
  private _chosen: (() => void) | null = null;

  protected override fill(data?: TargetData): void {
    this._talent = data?.talent ?? null;
    this._chosen = data?.chosen ?? null;
    this._draw();
  }
  private _draw(): void {
    for (const [i, way] of this.$('_ways')!.children.entries()) {
      setText(way.need('harm'), `造成${this._talent?.numbers[0] ?? 0}点伤害`);
      way.getComponent(BoxSwitch)!.index = this._talent?.state.count === i + 1 ? 1 : 0;
    }
  }

  async _onBtWay(_event: ClickEvent, way: string): Promise<void> {
    const talent = this._talent;
    if (!talent || this.isClosing) return;
    const choice = Number(way);
    const isHeard = await gg.tzUtils.blockForAnswer(() => PVPMgr.Inst.setTalentOtherData(talent.id, choice));
    if (!isHeard) {
      gg.tzUtils.showToast('天赋选择失效');
      return;
    }
    talent.state.count = choice;
    this._chosen?.();
    if (!this.isValid) return;
    this._draw();
    this.closeWindow();
  }
}

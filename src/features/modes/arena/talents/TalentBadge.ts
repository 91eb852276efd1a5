import { Component, Layout, RichText, stopTweens, tween } from '#engine';
import { shineAround } from '#src/battle/screen/shineAround';
import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { describe, talentAt } from './talentWords';

export type ShownTalent = Pick<ArenaTalentSave, 'id' | 'lv'>;

/** A talent in the frame of its level: a tap tells what it does, the next one hides that. */
export class TalentBadge extends Component {
  static override readonly className: string = 'TalentBadge';

  override onLoad(): void {
    this.node.on('touchStart', this._toggle, this);
  }

  /** `saved` is the sunshine in the jar of a talent that saves some. */
  show(talent: ShownTalent | null, saved: number | null = null): void {
    const row = talent && talentAt(talent.id);
    const { node } = this;
    node.active = !!row;
    this.hideInfo();
    if (!row) return;
    for (const part of ['frame', 'glow']) node.need(part).getComponent(BoxSwitch)!.index = talent!.lv - 1;
    node.need('icon').active = true;
    loadIconSprite(node.need('icon'), gg.gameMgr.getPlantPicPath2(row.id, EIconPic.battleTalen) ?? '');
    const jar = node.need('jar');
    jar.active = saved !== null;
    jar.need('empty').active = !saved;
    jar.need('full').active = !!saved;
    setText(jar, saved ?? 0);
    setText(node.need('info/name'), `${row.name} Lv.${talent!.lv}`);
    node.need('info/content').needComponent(RichText).text = describe(row, talent!.lv, 24);
  }
  /** Empties the frame, as the next talent is being picked. */
  empty(): void {
    for (const part of ['icon', 'jar']) this.node.need(part).active = false;
    this.hideInfo();
  }
  /** Called when the talent has just been picked: it glows in the colour of its level. */
  shine(): void {
    const { node } = this;
    shineAround(node);
    stopTweens(node);
    node.scale = 0.4;
    tween(node).to(0.25, { scale: 1.25 }, 'backOut').to(0.2, { scale: 1 }).start();
  }
  hideInfo(): void {
    this.node.need('info').active = false;
  }

  private _toggle(): void {
    const info = this.node.need('info');
    info.active = !info.active;
    if (info.active) info.needComponent(Layout).updateNow();
  }
}

import { Button, type ClickEvent, Label, stopTweens, tween, VirtualList, WHITE } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { EmojiClient_Config } from '#src/tables/configs';
import type { EmojiClientRow } from '#src/tables/rows/player';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { PVPMgr } from '../PVPMgr';
import { emojiPicture } from './EmojiBar';

const GREY = 0xa0a0a0;
const BLACK = 0x000000;
const CHOSEN = 0xf88e1c;

/** All emojis, those of the player first. */
export class EmojiPrefab extends PopupPanel {
  static override readonly className: string = 'EmojiPrefab';
  protected override readonly panel = PanelConfigs.emoji;

  private _rows: readonly EmojiClientRow[] = [];
  private _chosen: EmojiClientRow | null = null;

  protected override fill(): void {
    const isOwn = ({ id }: EmojiClientRow): number => Number(PVPMgr.Inst.isEmojiUnlock(id));
    this._rows = EmojiClient_Config.GetDataList().toSorted((a, b) => isOwn(b) - isOwn(a) || a.id - b.id);
    this._choose(this._rows[0] ?? null);
  }

  private _choose(row: EmojiClientRow | null): void {
    this._chosen = row;
    fillList(this.$('_list', VirtualList), this._rows, (cell, one) => {
      const isOwn = PVPMgr.Inst.isEmojiUnlock(one.id);
      const isChosen = one === this._chosen;
      cell.getComponent(BoxSwitch)!.index = Number(isChosen);
      // Emojis that the player lacks can be looked at, too, but don't give way like a button.
      cell.getComponent(Button)!.pressedScale = isOwn ? 0.95 : 1;
      loadIconSprite(cell.$('_icon'), emojiPicture(one));
      cell.$('_icon')!.tint = isOwn ? WHITE : GREY;
      cell.$('_lock')!.active = !isOwn;
      cell.$('_mask')!.active = !isOwn;
      const name = cell.$('_name', Label)!;
      name.text = one.Name;
      name.color = isChosen ? CHOSEN : BLACK;
      name.outline = isChosen ? { color: WHITE, width: 5 } : null;
    });
    if (!row) return;
    const face = this.$('_face')!;
    loadIconSprite(face, emojiPicture(row));
    stopTweens(face);
    face.scale = 0.5;
    tween(face).to(0.4, { scale: 1 }, 'backOut').start();
    setText(this.$('_emojiName'), row.Name);
    setText(this.$('_words'), row.Text);
    setText(this.$('_sourceLabel'), row.Source);
    gg.audioMgr?.playEffect(`emoji/${row.EmojiSound}`);
  }

  _onBtItem({ target }: ClickEvent): void {
    const row = this.getJs(target, 0)?.getData<EmojiClientRow>();
    if (!row) return;
    this._choose(row);
    PVPMgr.Inst.report(ReportDef.ReportPvp508, row.id, PVPMgr.Inst.isEmojiUnlock(row.id) ? 1 : 0);
  }
}

import { type ClickEvent, stopTweens, tween, VirtualList } from '#engine';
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
      cell.getComponent(BoxSwitch)!.index = one === this._chosen ? 1 : 0;
      loadIconSprite(cell.$('_icon'), emojiPicture(one));
      cell.$('_icon')!.opacity = isOwn ? 255 : 120;
      cell.$('_lock')!.active = !isOwn;
      setText(cell.$('_name'), one.Name);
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

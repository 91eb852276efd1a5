import { RichText } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { RuneRow } from '#src/tables/rows/runes';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { strengthOf, wordsOf } from './runeFacts';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    runeInfo: RuneRow;
  }
}

/** What a rune is good for, as it is found. */
export class RuneInfo extends PopupPanel<RuneRow> {
  static override readonly className: string = 'RuneInfo';
  protected override readonly panel = PanelConfigs.runeInfo;

  protected override fill(rune?: RuneRow): void {
    if (!rune) return;
    const { id, name, quality } = rune;
    const { att, hp } = strengthOf(id, 1);
    this.$('_frame', BoxSwitch)!.index = quality;
    RuneMgr.INST.setRuneIcon(id, this.$('_icon'));
    setText(this.$('_name'), name);
    setText(this.$('_strength'), `攻击+${att}  生命+${hp}`);
    this.$('_words', RichText)!.text = wordsOf(id, 1);
    const count = RuneMgr.INST.owned.filter((own) => own.id === id).length;
    setText(this.$('_owned'), `拥有 ${count}`);
  }
}

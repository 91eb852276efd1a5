import { Component, Label, Layout } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { OwnedRune } from '#src/tables/rows/runes';
import { BoxSwitch } from '../cards/BoxSwitch';

/** The runes of a plant side by side, in the slots "0", "1", "2" … of its node. */
export class RuneComm extends Component {
  static override readonly className: string = 'RuneComm';

  updateUI(cardId: number, layoutOn = false): void {
    this.updateUIByRuneIDs(gg.userMgr.getUserCardRune(cardId) ?? [], layoutOn);
  }

  /** `runeIds` are the numbers of the player's own runes; runes that the player doesn't have are left out. */
  updateUIByRuneIDs(runeIds: readonly (number | string)[], layoutOn = false): void {
    const layout = this.getComponent(Layout);
    if (layout) layout.enabled = layoutOn;
    for (const slot of this.node.children) slot.active = false;
    const runes = runeIds.flatMap((id) => RuneMgr.INST.getRuneByIncrementId(id) ?? []);
    runes.forEach((rune, i) => void this._fill(String(i), rune));
  }

  private _fill(slotName: string, { id, quality, level }: OwnedRune): void {
    const slot = this.node.child(slotName);
    if (!slot) return;
    slot.active = true;
    for (const name of ['bg', 'levelBg']) slot.need(name).needComponent(BoxSwitch).index = quality - 1;
    slot.need('levelBg/level').needComponent(Label).text = String(level);
    loadIconSprite(slot.child('icon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.runeIcon) ?? '');
  }
}

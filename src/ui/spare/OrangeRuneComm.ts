import { Component, type Label, type RichText } from '#engine';
import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import { RuneComm } from '#src/ui/badges/RuneComm';

/** A rune at work in a fight. */
export interface BattleRune {
  runeData: { incrementId: number };
  config: { name: string };
  skillConfig: { skillMessage: string };
  /** The numbers that replace the "n" in the rune's text. */
  getskillData(): readonly unknown[];
}

/** One orange rune with its name and what it does. */
export class OrangeRuneComm extends Component {
  static override readonly className: string = 'OrangeRuneComm';
  static override readonly settings: readonly string[] = ['nameLabel', 'skill'];

  nameLabel!: Label;
  skill!: RichText;

  /** Shows a rune; null hides the card. */
  updateUI(rune: BattleRune | null): void {
    this.node.active = rune !== null;
    if (!rune) return;
    this.node.getComponentInChildren(RuneComm)?.updateUIByRuneIDs([rune.runeData.incrementId]);
    this.nameLabel.text = rune.config.name;
    const text = richStrCfgToColor(rune.skillConfig.skillMessage, '#', '#EE6D17');
    this.skill.text = richStrCfgToNSkill(text, rune.getskillData(), 'n');
  }
}

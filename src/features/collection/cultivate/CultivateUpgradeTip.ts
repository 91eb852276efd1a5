import { ClipPlayer, RichText } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fitText, setText } from '#src/ui/kit/fill';
import { CultivateMgr } from './CultivateMgr';
import { changeAt } from './words';

interface UpgradeData {
  plantId: number;
  /** True for a player in a hurry: most of the entrance is left out. */
  skipAni?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateUpgradeTip: UpgradeData;
  }
}

/** Seconds of the entrance, after which a tap closes the panel. */
export const ENTRANCE = 2.3;
/** Where the entrance goes on for a player in a hurry. */
const SHORTCUT = 1.3;
/** What is heard during the entrance, and after how many seconds. */
const sounds = [
  ['other/upgradeStar3', 0.5],
  ['other/starShow', 1.7],
  ['game/loveLose', 2.2],
] as const;
/** After so many taps, the entrance is over. */
const IMPATIENT = 3;
const TEXT_HEIGHT = 80;
const colors = { nomalColor: '#D1F3FF', tagColor: '#ffe7b4' };

/** Shows that a plant has reached its next star. */
export class CultivateUpgradeTip extends PopupPanel<UpgradeData> {
  static override readonly className: string = 'CultivateUpgradeTip';
  protected override readonly panel = PanelConfigs.cultivateUpgradeTip;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'fade';

  private _taps = 0;

  override onLoad(): void {
    this.node.on('touchStartCapture', () => this._onTouch());
  }

  protected override fill(data?: UpgradeData): void {
    gg.audioMgr?.playEffect('other/show01');
    for (const [sound, at] of sounds) this.scheduleOnce(() => gg.audioMgr?.playEffect(sound), at);
    this.$('_hint')!.active = false;
    this.scheduleOnce(this._showHint, ENTRANCE);
    if (data?.skipAni) this._skipTo(SHORTCUT);
    const level = (data && gg.userMgr.getOwnPlant(data.plantId)?.level) ?? 0;
    if (data && level > 1) this._tell(data.plantId, level);
  }

  private _tell(plantId: number, level: number): void {
    const cultivate = CultivateMgr.Inst;
    const skinId = gg.userMgr.getCurrPlantSkin(plantId);
    cultivate.loadPlantDragonOrImg({ cardId: plantId, skinId }, this.$('_plant')!, (living) => living?.play('idle', 0));
    setText(this.$('_name'), cultivate.getPlantOrSkinName(plantId));
    const strengthAt = (cultivateLV: number) => gg.gameMgr.calcPlantAttHp({ cultivateLV }, false, plantId);
    const [before, now] = [strengthAt(level - 1), strengthAt(level)];
    const change = (name: string, from: number, to: number): void => {
      const row = this.$(name)!;
      setText(row.need('from'), from);
      setText(row.need('to'), to);
    };
    change('_stars', level - 2, level - 1);
    change('_attack', before.att, now.att);
    change('_health', before.hp, now.hp);
    const text = this.$('_change', RichText)!;
    text.text = changeAt(plantId, level, colors).text;
    fitText(text, TEXT_HEIGHT);
  }

  private _showHint(): void {
    this.$('_hint')!.active = true;
  }

  private _skipTo(seconds: number): void {
    this._taps = IMPATIENT;
    this.node.need('content').needComponent(ClipPlayer).play(0, { from: seconds });
    // A timer of its own, as the hint may be due earlier.
    this.scheduleOnce(() => this._showHint(), ENTRANCE - SHORTCUT);
  }

  private _onTouch(): void {
    if (this.isClosing) return;
    this._onBtSound();
    if (this.$('_hint')!.active) this.closeWindow();
    else if (++this._taps === IMPATIENT) this._skipTo(ENTRANCE);
  }
}

import { type Box, Button, type Label, type Node, type Sprite, stopTweens, tween } from '#engine';
import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { cellStyle, colorName, tierPicture } from '#src/ui/kit/cards';
import { fitCount } from '#src/ui/kit/legible';
import { color } from '#src/ui/kit/look';
import { describeAward } from './awardFacts';

/** Only rewards of these kinds are marked as a bonus. */
const extras: readonly EAwardType[] = [EAwardType.PLANT, EAwardType.GOLD, EAwardType.JEWEL];

/** A cell of the reward popup. It may show one reward after the other. */
export class AwardCell extends BaseClass {
  static override readonly className: string = 'AwardCell';
  static override readonly settings: readonly string[] = [
    'face',
    'plate',
    'icon',
    'tier',
    'labName',
    'labNum',
    'newMark',
    'extraMark',
  ];

  /** The visible part, which grows when the reward appears; the cell itself keeps its place. */
  face!: Node;
  plate!: Box;
  icon!: Sprite;
  tier!: Sprite;
  labName!: Label;
  labNum!: Label;
  newMark!: Node;
  extraMark!: Node;

  private _item: AwardItem | null = null;

  setAward(item: AwardItem): void {
    this._item = item;
    clearPicture(this.icon);
    clearPicture(this.tier);
    this.plate.style = cellStyle(0);
    this.labName.text = '';
    colorName(this.labName, 0, color.ink);
    // The name of a plant tells its count.
    this.labNum.text = item.type === EAwardType.PLANT ? '' : `x${item.num}`;
    fitCount(this.labNum);
    this.newMark.active = false;
    this.extraMark.active = item.isExtra === true && extras.includes(item.type);
    // Only plants open a window; a tap on any other reward closes the popup, like a tap beside it.
    this.face.needComponent(Button).enabled = item.type === EAwardType.PLANT;
    describeAward(item, ({ name, picture, quality, isPlant, tier, isNew }) => {
      if (!this.isValid || this._item !== item) return;
      this.labName.text = isPlant ? `${name}x${item.num}` : name;
      if (isPlant) colorName(this.labName, quality, color.ink);
      this.plate.style = cellStyle(quality);
      this.newMark.active = isNew === true;
      if (picture) loadIconSprite(this.icon, picture);
      if (tier) loadIconSprite(this.tier, tierPicture(tier));
    });
  }

  appear(delay: number, onAppear: () => void): void {
    const { face } = this;
    stopTweens(face);
    face.opacity = 0;
    tween(face)
      .delay(delay)
      .call(() => {
        face.opacity = 255;
        face.scale = 0.4;
        onAppear();
      })
      .to(0.25, { scale: 1 }, 'backOut')
      .inRealTime()
      .start();
  }

  _onBtPlant(): void {
    if (this._item?.cardid)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: this._item.cardid });
  }
}

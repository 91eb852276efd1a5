import { Component, instantiate, Label, type Node } from '#engine';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';
import { Card_Level_Config } from '#src/tables/configs';
import { BoxSwitch } from '../cards/BoxSwitch';
import { keepLegible } from '../kit/legible';
import { textSize } from '../kit/look';

export enum StarCom_Style {
  /** Writes the level on the star. */
  style1 = 0,
  /** Writes the level beside the star. */
  style2 = 1,
  /** As `style2`, on a plate in the colour of the plant's rarity; needs `cardId`. */
  style3 = 2,
}

const NAME = 'starCom';
/** The width that a level may take on the star. */
const STAR = 26;

/** The star level of a plant. */
export class StarComm extends Component {
  static override readonly className: string = 'StarComm';
  static override readonly settings: readonly string[] = ['selShowType', 'showGourp'];

  selShowType = StarCom_Style.style1;
  /** The node to which the star is added. */
  showGourp!: Node;
  cardId: number | null = null;
  private _level = 0;
  private _loading: Promise<void> | null = null;

  get level(): number {
    return this._level;
  }
  set level(value: number) {
    if (typeof value !== 'number' || Number.isNaN(value)) return;
    this._level = Math.max(0, value);
    this._show();
  }

  /** Removes the sample star that a prefab may hold. */
  override onLoad(): void {
    for (const child of [...this.showGourp.children]) if (child.name !== NAME) child.destroy();
  }

  private _show(): void {
    const star = this.showGourp.child(NAME);
    if (star) this._fill(star);
    else this._loading ??= this._load();
  }

  private async _load(): Promise<void> {
    const prefab = await loadBundleConfig(prefabs.starCom, 'prefab');
    this._loading = null;
    if (!prefab || !this.isValid) return;
    this._fill(this.showGourp.addChild(instantiate(prefab)));
  }

  private _fill(star: Node): void {
    star.active = true;
    star.children.forEach((look, style) => {
      look.active = style === this.selShowType;
    });
    const look = star.children[this.selShowType];
    const label = look?.getComponentInChildren(Label);
    if (label) label.text = String(this._level);
    if (label && this.selShowType === StarCom_Style.style1) keepLegible(label, textSize.tiny, STAR);
    const plate = this.selShowType === StarCom_Style.style3 && look?.descendant('bg1')?.getComponent(BoxSwitch);
    if (plate) this._colour(plate);
  }

  private _colour(plate: BoxSwitch): void {
    const quality = this.cardId && Card_Level_Config.getDataByCardId(this.cardId)?.quality;
    if (quality) plate.index = quality - 1;
    else if (this.cardId) console.error('错误的植物cardId: ', this.cardId);
    else console.error('样式带底板的星级显示需要传入植物cardId!');
  }
}

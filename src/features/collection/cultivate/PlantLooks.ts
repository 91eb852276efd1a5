import type { ClickEvent } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { paintButton, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';

interface Look {
  /** 0 for the plant's own look. */
  id: number;
  name: string;
  lockStar: number;
}

const PLAIN: Look = { id: 0, name: '默认', lockStar: 0 };

const isOwn = (skinId: number): boolean => skinId === 0 || !!gg.userMgr.IsHavePlantSkin(skinId);

/** The looks of a plant: one is looked at, one is worn. */
export class PlantLooks extends BaseClass {
  static override readonly className: string = 'PlantLooks';

  private _plantId = 0;
  private _looks: Look[] = [];
  private _selected = 0;
  private _showLook: (skinId: number) => void = () => {};

  setPlant(plantId: number, show: (skinId: number) => void): void {
    this._plantId = plantId;
    this._showLook = show;
    const more = plantTool().getPlantSkinAllCfg(plantId);
    this._looks = [PLAIN, ...more.filter(({ psdId }) => String(psdId) !== '-1')];
    this._select(gg.userMgr.getCurrPlantSkin(plantId));
  }

  private _select(skinId: number): void {
    this._selected = skinId;
    this._showLook(skinId);
    this.refresh();
  }

  /** The look that the player looks at. */
  get selected(): number {
    return this._selected;
  }

  refresh(): void {
    const { userMgr } = gg;
    const worn = userMgr.getCurrPlantSkin(this._plantId);
    this.node.active = this._looks.length > 1;
    this.$('_list', CustomList)!.setList(this._looks, (cell, { id, lockStar, name }) => {
      if (!cell) return;
      const isOwned = isOwn(id);
      const isSelected = id === this._selected;
      cell.getComponent(BoxSwitch)!.index = isSelected ? 1 : 0;
      loadIconSprite(cell.$('_look'), gg.gameMgr.getPlantPicPath2(this._plantId, EIconPic.plant_cardView, id) ?? '');
      cell.$('_look')!.opacity = isOwned ? 255 : 130;
      setText(cell.$('_name'), name);
      const wear = cell.$('_btWear')!;
      wear.active = isSelected && id !== worn;
      paintButton(wear, isOwned ? 'green' : 'gray');
      const state = id === worn ? '使用中' : isOwned ? '' : lockStar > 0 ? `${lockStar}星解锁` : '未获得';
      setText(cell.$('_state'), wear.active ? '' : state);
    });
  }

  _onBtLook({ target }: ClickEvent): void {
    const look = this.getJs(target, 0)?.getData<Look>();
    if (look) this._turnTo(look.id);
  }

  /** Shows the look that the plant wears, and no longer the one that the player was looking at. */
  showWorn(): void {
    this._turnTo(gg.userMgr.getCurrPlantSkin(this._plantId));
  }

  private _turnTo(skinId: number): void {
    if (skinId === this._selected) return;
    vq_common.mpsdk.reportEvent(ReportDef.P5008, String(this._plantId), `${this._selected}_${skinId}`);
    this._select(skinId);
  }

  _onBtWear(): void {
    if (!isOwn(this._selected)) {
      gg.tzUtils.showToast('未解锁');
      return;
    }
    gg.userMgr.setCurrPlantSkin(this._plantId, this._selected);
    this.refresh();
    gg.eventManager.emit('CultivateSkinUpdate', this._plantId);
  }
}

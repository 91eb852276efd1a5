import { type ClickEvent, ToggleGroup, VirtualList } from '#engine';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { fillTile } from '#src/features/collection/looks/plantTile';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { CardConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, sayWhyEmpty } from '#src/ui/kit/fill';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GageChoosePlant: undefined;
  }
}

/** Chooses one of the player's plants to lend. */
export class GageChoosePlant extends PopupPanel<undefined> {
  static override readonly className: string = 'GageChoosePlant';
  protected override readonly panel = PanelConfigs.GageChoosePlant;

  private _own: readonly CardConfigRow[] = [];
  private _chosen: CardConfigRow | null = null;

  override onLoad(): void {
    this.$('_tabs')!.on('checked', this._onTab, this);
  }

  protected override fill(): void {
    this._own = CultivateMgr.Inst.getShowPlantData(0).hasGet;
    this._show();
  }

  private _onTab(): void {
    this._onBtSound();
    this._show();
  }

  private _show(): void {
    this._chosen = null;
    this._draw();
    this.$('_list', VirtualList)!.scroll.scrollToTop();
  }

  private _draw(): void {
    const rarity = this.$('_tabs', ToggleGroup)!.index + 1;
    const plants = this._own.filter(({ quality }) => quality === rarity);
    sayWhyEmpty(this.$('_note'), plants.length > 0 ? '' : '没有可出租的精灵');
    fillList(this.$('_list', VirtualList), plants, (cell, plant) => {
      fillTile(cell, { id: plant.id, level: gg.userMgr.getOwnPlant(plant.id)?.level ?? 1, line: plant.name });
      cell.$('_chosen')!.active = plant === this._chosen;
    });
  }

  _onBtPlant({ target }: ClickEvent): void {
    this._chosen = this.getData<CardConfigRow>(target.needComponent(BaseClass)) ?? null;
    this._draw();
  }

  _onBtConfirm(): void {
    if (this._chosen) ViewMgr.Inst.showResViewWindow(PanelConfigs.GageChoosePlantListing, null, this._chosen);
    else gg.tzUtils.showToast('请选择植物');
  }
}

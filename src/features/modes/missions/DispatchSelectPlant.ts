import { type ClickEvent, VirtualList } from '#engine';
import { ROW_SIZE } from '#src/battle/units/records';
import { fillTile } from '#src/features/collection/looks/plantTile';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { CardConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList } from '#src/ui/kit/fill';
import { DispatchMgr } from './DispatchMgr';

export interface PickerData {
  /** The mission's type: the school of its plants. */
  type: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    dispatchSelectPlant: PickerData;
  }
}

const levelOf = (id: number): number => gg.userMgr.getOwnPlant(id)?.level ?? 0;

function strengthOf(id: number): number {
  const { att, hp } = gg.gameMgr.getCultivatePlantInfo(id, levelOf(id));
  return att + hp;
}

/** Lets the player choose the plants that fight for a mission's next layer. */
export class DispatchSelectPlant extends PopupPanel<PickerData> {
  static override readonly className: string = 'DispatchSelectPlant';
  protected override readonly panel = PanelConfigs.dispatchSelectPlant;

  private _type = 0;
  private _plantListData: readonly CardConfigRow[] = [];
  /** An emptied place holds null. */
  private _selectPlantIds: (number | null)[] = [];

  protected override fill(data: PickerData): void {
    gg.audioMgr?.playEffect('other/show01');
    this._type = data.type;
    this._selectPlantIds = DispatchMgr.Inst.getBattlePlants(data.type);
    this._plantListData = gg.gameMgr.allConfigData.cardConfig
      .filter(({ id, type }) => type === data.type && id > 0 && levelOf(id) > 0)
      .toSorted((a, b) => strengthOf(b.id) - strengthOf(a.id));
    this._drawPlaces();
    this._drawList();
  }

  private _drawPlaces(): void {
    for (let i = 0; i < ROW_SIZE; i++) {
      const id = this._selectPlantIds[i];
      fillTile(this.$(`_btPlace#${i}`, BaseClass)!, id ? { id, level: levelOf(id) } : null);
    }
  }

  private _drawList(): void {
    fillList(this.$('_list', VirtualList), this._plantListData, (cell, { id }) => {
      fillTile(cell, { id, level: levelOf(id) });
      cell.$('_chosen')!.active = this._selectPlantIds.includes(id);
    });
  }

  private _redraw(): void {
    this._drawPlaces();
    this._drawList();
  }

  /** Empties the place. */
  _onBtPlace(_event: ClickEvent, place: string): void {
    if (!this._selectPlantIds[Number(place)]) return;
    this._selectPlantIds[Number(place)] = null;
    this._redraw();
  }

  _onBtPlant({ target }: ClickEvent): void {
    const { id } = this.getData<CardConfigRow>(target.needComponent(BaseClass))!;
    if (this._selectPlantIds.includes(id)) {
      gg.tzUtils.showToast('正在任务中');
      return;
    }
    const free = Array.from({ length: ROW_SIZE }, (_, i) => i).find((i) => !this._selectPlantIds[i]);
    if (free === undefined) gg.tzUtils.showToast('上阵精灵已满');
    else {
      this._selectPlantIds[free] = id;
      this._redraw();
    }
    ViewMgr.Inst.showNextGUide();
  }

  /** Starts the fight. The button waits for the server's verdict, so there is only one fight at a time. */
  async _onBtStart(): Promise<void> {
    if (this.isClosing) return;
    const missions = DispatchMgr.Inst;
    const type = this._type;
    if (missions.isLayersEnd(type)) {
      gg.tzUtils.showToast('已经是最后一层了');
      return;
    }
    const layers = missions.getLayersMap(type);
    const plantIds = this._selectPlantIds.filter((id) => id !== null && id !== undefined);
    missions.setBattlePlants(type, plantIds);
    const result = await missions.fight(type, plantIds);
    if (result === null || !this.isValid) return;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.GameFighting_dispatch, null, { type, layers, plantIds, result });
    this.closeWindow();
  }
}

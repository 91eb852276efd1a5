import { Button, Toggle, ToggleGroup } from '#engine';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRows } from '#src/player/plants/plantRows';
import type { CardConfigRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';

interface Choice {
  /** Rarity. */
  rewardID: number;
}

export interface AdvChooseCardData {
  data: Choice;
  /** Called with the chosen plant, which the caller credits. */
  callback: (data: Choice, reward: ServerReward) => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    advChooseCardPopup: AdvChooseCardData;
  }
}

const schoolNames = ['无派系', '果系', '花系', '壳系', '菜系'];
/** In the order of the tabs. */
const schools = [1, 2, 3, 4, 0];

/** Lets the player choose a plant of today's school. */
export class AdvChooseCardPopup extends PopupPanel<AdvChooseCardData> {
  static override readonly className: string = 'AdvChooseCardPopup';

  protected override readonly panel = PanelConfigs.advChooseCardPopup;
  private _data: AdvChooseCardData | undefined;

  override onLoad(): void {
    this.$('_toggleContainer')!.on('checked', this.onToggleChange, this);
  }

  private get _school(): number {
    return gg.userMgr.getServerData().pveChooseCardType ?? 0;
  }

  protected override fill(data?: AdvChooseCardData): void {
    this._data = data;
    if (!data) return;
    setText(this.$('_labType'), `今日可选：${schoolNames[this._school] ?? ''}`);
    const plants = plantRows().filter(({ id, quality }) => id > 0 && quality === data.data.rewardID);
    this._list.setList(plants, (_cell, { id }, _i, row) => {
      const cell = row.needComponent(MallAwardItem);
      cell.init({ type: IRewadItemType.plant, rewardID: id, num: 1 });
      // A tap on the picture chooses the plant.
      cell.$('_btAwardItem', Button)!.enabled = false;
    });
    const tab = this.$('_toggleContainer', ToggleGroup)!.toggles[schools.indexOf(this._school)]!;
    if (tab.checked) this.onToggleChange();
    else tab.checked = true;
  }

  private get _list(): CustomList {
    return this.$('_plants')!.descendant('content')!.needComponent(CustomList);
  }

  onToggleChange(): void {
    const tab = this.$('_toggleContainer', ToggleGroup)!.index;
    const school = schools[tab];
    for (const row of this._list.node.children) {
      row.needComponent(Toggle).checked = false;
      row.active = (row.data as CardConfigRow | undefined)?.type === school;
    }
    this.$('_btConfirm', Button)!.interactable = school === this._school;
    this.$('_btConfirm')!.opacity = school === this._school ? 255 : 130;
  }

  _onBtConfirm(): void {
    if (this.isClosing || !this._data) return;
    const chosen = this._list.node.children.find((row) => row.active && row.needComponent(Toggle).checked);
    const plant = chosen?.data as CardConfigRow | undefined;
    if (!plant) {
      gg.tzUtils.showToast('至少选择一个');
      return;
    }
    const { callback, data } = this._data;
    callback(data, { rewardType: ERewardTypes.card, detailRewardType: plant.id, rewardNum: 1 });
    this.closeWindow();
  }
}

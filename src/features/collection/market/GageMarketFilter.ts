import { type ClickEvent, EditBox, type Toggle, ToggleGroup, VirtualList } from '#engine';
import { type MarketFilterEntry, MarketFilterType } from '#src/enums/market';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { CardConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, setText } from '#src/ui/kit/fill';
import { chosenIn, filterGroups, withEntry } from './filters';

interface FilterData {
  filterData: readonly MarketFilterEntry[];
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GageMarketFilter: FilterData;
  }
}

/** Filters both the plants for rent and those for reservation, once the player confirms. */
export class GageMarketFilter extends PopupPanel<FilterData> {
  static override readonly className: string = 'GageMarketFilter';
  protected override readonly panel = PanelConfigs.GageMarketFilter;

  private _filterDataArray: readonly MarketFilterEntry[] = [];
  private _inputStr = '';

  override onLoad(): void {
    for (const { type, choices } of filterGroups) {
      this._group(type).node.on('checked', (toggle: Toggle) => {
        const [, data] = choices[toggle.node.siblingIndex - 1] ?? [];
        this._filterDataArray = withEntry(this._filterDataArray, type, data);
        this._onBtSound();
      });
    }
    const field = this.$('_search', EditBox)!.node;
    field.on('textChanged', (text) => (this._inputStr = text), this);
    field.on('textEnded', this._search, this);
  }

  protected override fill(data?: FilterData): void {
    this._filterDataArray = data?.filterData ?? [];
    this._drawGroups();
  }

  private _group(type: MarketFilterType): ToggleGroup {
    return this.$(`_group${type}`, ToggleGroup)!;
  }

  private _drawGroups(): void {
    for (const group of filterGroups) this._group(group.type).index = chosenIn(group, this._filterDataArray);
  }

  /**
   * Looks for plants by name. A whole name is chosen at once, a part of one brings suggestions; the previous choice is
   * dropped.
   */
  private _search(text: string): void {
    this._inputStr = text;
    this._filterDataArray = withEntry(this._filterDataArray, MarketFilterType.Plant, undefined);
    const cards = gg.gameMgr.allConfigData.cardConfig;
    const exact = text && cards.find(({ name }) => name === text);
    if (exact) this._choose(exact.id);
    this._suggest(!text || exact ? [] : cards.filter(({ id, name }) => id > 0 && name.includes(text)));
  }

  private _choose(plant: number): void {
    this._filterDataArray = withEntry(this._filterDataArray, MarketFilterType.Plant, plant);
  }

  private _suggest(cards: readonly CardConfigRow[]): void {
    this.$('_suggestions')!.active = cards.length > 0;
    fillList(this.$('_names', VirtualList), cards, (cell, { name }) => setText(cell.$('_name'), name));
  }

  _onBtName({ target }: ClickEvent): void {
    const { id, name } = this.getData<CardConfigRow>(target.needComponent(BaseClass))!;
    this.$('_search', EditBox)!.text = name;
    this._inputStr = name;
    this._choose(id);
    this._suggest([]);
  }

  _onBtConfirm(): void {
    const hasPlant = this._filterDataArray.some(({ type }) => type === MarketFilterType.Plant);
    if (this._inputStr && !hasPlant) {
      gg.tzUtils.showToast('请输入完整精灵名字！');
      return;
    }
    gg.eventManager.emit('ChallengeBossFilter', [...this._filterDataArray]);
    this.closeWindow();
  }

  _onBtClear(): void {
    this._filterDataArray = [];
    this._drawGroups();
    this.$('_search', EditBox)!.text = '';
    this._search('');
  }

  override _onBtClose(): void {
    if (!this.isClosing && this._filterDataArray.length === 0) gg.eventManager.emit('ChallengeBossFilter', []);
    super._onBtClose();
  }
}

import { Label, Sprite } from '#engine';
import { EShowType } from '#src/enums/EShowType';
import { EIconPic } from '#src/enums/pictures';
import { IRewadItemType } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { EmojiClient_Config, Talent_Config } from '#src/tables/configs';
import type { RuneRow } from '#src/tables/rows/runes';
import { openChoosePlantWin, openRewardChoice } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { BaseClass } from '../base/BaseClass';
import { BoxSwitch } from '../cards/BoxSwitch';
import { colorName } from '../kit/cards';
import { fitCount, fitName } from '../kit/legible';
import { withRune } from './runes';

/** One reward, with its kind as `IRewadItemType` names it. */
export interface MallAwardData {
  type: IRewadItemType;
  /**
   * Id of the item, plant, …; the rarity of a plant that the player chooses; for rewards without a kind, a picture's
   * path.
   */
  rewardID: number | string;
  num: number;
  /** Name of a reward without a kind. */
  name?: string;
  /** The reward that leaves the plant to the player: it says which ones they can choose. */
  open?: ServerReward;
  /** Quality of a rune that the player can choose. */
  quality?: number;
  /** `fixedNameColor`: a plant's name isn't written in the colour of its rarity. */
  other?: 'fixedNameColor';
  /** For the window that a tap on a plant opens: the screen behind it, and what runs before it leads elsewhere. */
  from?: number;
  jumpCB?: () => void;
}

const pictures = ['_spIconItem', '_spIconPlant', '_spIconCustom', '_spIconRune', '_spTalentIcon', '_runeIcon'];

/** A reward with its name below, as the mall, the passes and the choice popups list them. */
export class MallAwardItem extends BaseClass {
  static override readonly className: string = 'MallAwardItem';

  data: MallAwardData | null = null;
  /** Path of the picture that was requested last. */
  url = '';
  /** Called when the player taps a reward that leaves the plant to their choice. */
  clickChoose: ((data: MallAwardData) => void) | null = null;
  selCallback: ((plantId: number) => void) | null = null;
  private _nameColor: number | null = null;

  init(data: MallAwardData): void {
    this.clearUI();
    this.data = data;
    const fill = fills[data.type] ?? fillOther;
    fill(this, data, Number(data.rewardID));
  }

  clearUI(): void {
    this.url = '';
    for (const name of pictures) {
      const sprite = this.$(name, Sprite);
      if (sprite) clearPicture(sprite);
    }
    for (const name of ['_spTalentBg', '_runePlantHead']) this.reveal(name, false);
    this.write('_labNum', '');
    const name = this.$('_labName', Label);
    if (!name) return;
    name.text = '';
    // An earlier reward may have coloured the name.
    this._nameColor ??= name.color;
    colorName(name, 0, this._nameColor);
  }

  clearData(): void {
    this.clearUI();
    this.clickChoose = null;
  }

  loadSprite(sprite: Sprite | null, path: string): Promise<void> {
    this.url = path;
    return loadIconSprite(sprite, path);
  }

  _onBtAwardItem(): void {
    if (this.data) taps[this.data.type]?.(this, this.data, Number(this.data.rewardID));
  }

  openChoosePlantWin(): void {
    // A list may give the cell to another reward while the player chooses.
    const { data, selCallback } = this;
    if (!data) return;
    const callback = (plantId: number): void => {
      if (this.isValid && this.data === data) this.put('_spIconPlant', plantId, EIconPic.plant_head);
      selCallback?.(plantId);
    };
    if (data.open) openRewardChoice(data.open, { callback });
    else
      openChoosePlantWin({
        rarity: Number(data.rewardID),
        num: Number(data.num),
        callback,
        isSetMaskForNotMyPlant: true,
      });
  }

  // Helpers that `fills` uses to draw the kinds of rewards

  reveal(name: string, isShown: boolean): void {
    const node = this.$(name);
    if (node) node.active = isShown;
  }

  write(name: string, content: string): void {
    const label = this.$(name, Label);
    if (label) label.text = content;
  }

  plate(index: number, name = '_spBg'): void {
    const box = this.$(name, BoxSwitch);
    if (box) box.index = index;
  }

  put(name: string, id: number, kind: EIconPic): void {
    this.loadSprite(this.$(name, Sprite), gg.gameMgr.getPlantPicPath2(id, kind) ?? '');
  }

  /** Without a rarity, the name looks as the one before it. */
  title(name: string, rarity?: number): void {
    this.write('_labName', name);
    const label = this.$('_labName', Label);
    if (!label) return;
    if (rarity !== undefined) colorName(label, rarity);
    fitName(label, this.node.width);
  }

  count(): void {
    if (!this.data?.num) return;
    this.write('_labNum', `x${this.data.num}`);
    const label = this.$('_labNum', Label);
    if (label) fitCount(label);
  }
}

type Act = (cell: MallAwardItem, data: MallAwardData, id: number) => void;

const tables = () => gg.gameMgr.allConfigData;

const fills: Partial<Record<IRewadItemType, Act>> = {
  [IRewadItemType.prop]: (cell, _, id) => {
    const row = tables().itemConfig.find(({ itemId }) => itemId === id);
    if (!row) return;
    cell.put('_spIconItem', id, EIconPic.award_item);
    cell.plate(row.background - 1);
    cell.title(row.itemName, row.background);
    cell.count();
  },
  [IRewadItemType.plant]: (cell, { other }, id) => {
    const row = tables().cardConfig.find((card) => card.id === id);
    if (!row) return;
    cell.put('_spIconPlant', id, EIconPic.plant_head);
    cell.plate(row.quality + 2);
    cell.title(row.name, other === 'fixedNameColor' ? 0 : row.quality);
    cell.count();
  },
  [IRewadItemType.skin]: (cell, _, id) => {
    const row = tables().skinConfig.find((skin) => skin.id === id);
    if (!row) return;
    cell.put('_spIconPlant', id, EIconPic.plant_skin);
    cell.plate(0);
    cell.title(row.name);
    cell.count();
  },
  [IRewadItemType.chooseCard]: (cell, _, rarity) => {
    cell.plate(rarity + 2);
    cell.loadSprite(cell.$('_spIconPlant', Sprite), `resComm/textures/loadSp/optional${rarity}`);
  },
  [IRewadItemType.talent]: (cell, _, id) => {
    const row = Talent_Config.getDataByKey(id);
    if (!row) return;
    cell.title(row.name);
    cell.plate(0);
    cell.reveal('_spTalentBg', true);
    cell.plate(row.isactive, '_spTalentBg');
    cell.put('_spTalentIcon', id, EIconPic.talent);
  },
  [IRewadItemType.emoji]: (cell, _, id) => {
    cell.title(EmojiClient_Config.getDataByKey(id)?.Name ?? '');
    cell.plate(1);
    cell.put('_spIconItem', id, EIconPic.emoji);
  },
  [IRewadItemType.fightProp]: (cell, _, id) => {
    cell.plate(2);
    cell.loadSprite(cell.$('_spIconPlant', Sprite), gg.gameMgr.getFoodPicPath(id));
  },
  [IRewadItemType.rune]: (cell, data, id) => {
    cell.put('_spIconRune', id, EIconPic.runeIcon);
    cell.count();
    withRune(id, ({ name, quality }) => {
      if (!cell.isValid || cell.data !== data) return;
      cell.plate(quality - 1);
      cell.title(name, quality);
    });
  },
  [IRewadItemType.runeChoose]: (cell, data, id) => {
    cell.plate((data.quality ?? 1) - 1);
    cell.put('_spIconRune', id, EIconPic.runeIcon);
    withRune(id, ({ exclusive, name, quality }: RuneRow) => {
      if (!cell.isValid || cell.data !== data) return;
      cell.title(name, quality);
      if (exclusive <= 0) return;
      cell.reveal('_runePlantHead', true);
      cell.put('_runeIcon', exclusive, EIconPic.plant_head);
    });
  },
};

const fillOther: Act = (cell, { name, rewardID }) => {
  cell.plate(1);
  if (name) cell.title(name);
  const sprite = cell.$('_spIconCustom', Sprite);
  if (typeof rewardID !== 'string' || !sprite) return;
  cell.loadSprite(sprite, rewardID);
  cell.count();
};

const showItem =
  (type: EShowType): Act =>
  (_cell, _data, id) =>
    ViewMgr.Inst.showCommonItemInfoWindow({ showData: { type, id } });

const taps: Partial<Record<IRewadItemType, Act>> = {
  [IRewadItemType.prop]: showItem(EShowType.prop),
  [IRewadItemType.talent]: showItem(EShowType.talent),
  [IRewadItemType.emoji]: showItem(EShowType.emoji),
  [IRewadItemType.fightProp]: showItem(EShowType.fightProp),
  [IRewadItemType.rune]: (_cell, _data, id) =>
    withRune(id, (rune) => ViewMgr.Inst.showResViewWindow(PanelConfigs.runeInfo, null, rune)),
  [IRewadItemType.plant]: (_cell, { from, jumpCB }, cardId) =>
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId, from, jumpCB }),
  [IRewadItemType.chooseCard]: (cell, data) => {
    cell.clickChoose?.(data);
    cell.openChoosePlantWin();
  },
};

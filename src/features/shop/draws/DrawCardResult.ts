import { Label, Layout, stopTweens, tween } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { type DrawReward, drawRewardToItem } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { PlantRareType } from '#src/tables/rows/rarities';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { getSeriesIndex } from '#src/ui/cells/rewardRecords';
import { rarityColor } from '#src/ui/kit/look';
import { ESource } from '#src/ui/popups/CommonCardDetails/ESource';
import { isNewPlant } from '#src/ui/popups/CommonCardDetails/reveals';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { upper } from '#src/upper/index';

export interface DrawResultData {
  data: readonly DrawReward[];
  source?: ESource;
  /** Whether this panel has to credit the cards, as nobody has done so yet. */
  isUpdataUserData?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    drawCardResult: DrawResultData;
    pvpMallDrawCardResult: DrawResultData;
  }
}

const ROW = 5;
const OUTSIDE = 1280;
/** Seconds from one card to the next, and seconds that each card is on its way. */
const NEXT = 0.1;
const WAY = 0.8;
const SETTLE = 0.1;

/** Shows all cards of a full draw. */
export class DrawCardResult extends BaseClass<DrawResultData> {
  static override readonly className: string = 'DrawCardResult';

  protected readonly panel = PanelConfigs.drawCardResult;
  private _source = ESource.null;
  /** All cards are there, and nobody has closed the page yet. */
  private _canClose = false;

  override show({ data, onShowed }: ShowRequest<DrawResultData>): void {
    onShowed();
    if (!this.isValid || !data) return;
    gg.audioMgr?.playEffect('drawCard/shilianchouPage');
    const { data: cards, source = ESource.null, isUpdataUserData = false } = data;
    this._source = source;
    if (isUpdataUserData) gg.userMgr.batchUpdateCurrency(cards.map(drawRewardToItem), '盲盒十连');
    const copiesOf = (id: number): number => cards.filter((card) => card.rewardDetailType === id).length;
    const fill = (row: string, part: readonly DrawReward[]): void => {
      const list = this.$(row, CustomList)!;
      list.setList(part, (cell, { rewardDetailType: id }) => this._fillCard(cell!, id, isNewPlant(id, copiesOf(id))));
      this._slideIn(list, part.length);
    };
    fill('_row1', cards.slice(0, ROW));
    fill('_row2', cards.slice(ROW));
    this.scheduleOnce(this._allowClose, NEXT * ROW + WAY + 2 * SETTLE);
  }

  private _fillCard(cell: BaseClass, id: number, isNew: boolean): void {
    const plant = plantRow(id);
    if (!plant) return;
    const { name, quality, type } = plant;
    cell.$('_plate', BoxSwitch)!.index = quality - 1;
    cell.$('_name', Label)!.text = name;
    cell.$('_school', CustomSprite)!.index = getSeriesIndex(type);
    cell.$('_new')!.active = isNew;
    const isRanked = this._source === ESource.pvpMallDrawCard;
    const picture = isRanked ? EIconPic.plant_cultivate : EIconPic.plant_cardView;
    loadIconSprite(cell.$('_icon'), gg.gameMgr.getPlantPicPath2(id, picture) ?? '');
    cell.$('_light')!.tint = rarityColor(quality);
    cell.$('_gold')!.active = quality === PlantRareType.superRare;
  }

  /** Lets the cards slide in from the right, one after the other. */
  private _slideIn(list: CustomList, count: number): void {
    const layout = list.getComponent(Layout)!;
    layout.enabled = false;
    for (const [i, cell] of list.node.children.slice(0, count).entries()) {
      const x = cell.x;
      stopTweens(cell);
      cell.x = OUTSIDE;
      tween(cell)
        .delay(NEXT * (i + 1))
        .to(WAY, { x: x - 10 }, 'quadOut')
        .to(SETTLE, { x })
        .start();
    }
  }

  private _allowClose(): void {
    this._canClose = true;
    const tip = this.$('_tip')!;
    tip.active = true;
    tween(tip).to(0.3, { opacity: 255 }).start();
  }

  _onBtClose(): void | Promise<void> {
    if (!this._canClose) return;
    this._canClose = false;
    return fadeAway(this.panel).then(() => {
      if (this.panel !== PanelConfigs.drawCardResult) return;
      // Achievements of the draw are announced only once the plants were seen.
      upper.tasks.completeTaskTip();
      gg.eventManager.emit('UpdateDrawCardBoxShow');
    });
  }
}

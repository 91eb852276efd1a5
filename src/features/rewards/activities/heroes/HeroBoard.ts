import type { ClickEvent } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { readChoice } from '#src/tables/rows/plantChoice';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { LIGHT_SECONDS, PrizeBoard } from '../PrizeBoard';
import { playOut } from '../playOut';
import { ofPlant } from './HeroRoad';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const board = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;
const PAUSE = 0.5;

/** Crystals are paid for prizes, each of which comes once until the board is empty. */
export class HeroBoard extends BaseClass {
  static override readonly className: string = 'HeroBoard';

  private _isRunning = false;

  draw(): void {
    if (this._isRunning) return;
    const drawn = board().drawn;
    const cells = this.$('_board')!.children;
    this.$('_board', PrizeBoard)!.light([]);
    for (const [i, cell] of cells.entries()) {
      const row = board().prizes[i];
      cell.active = !!row;
      if (!row) continue;
      void gg.gameMgr.initRewadItem(
        { ...rewardCell(this._prizeOf(row.id, row.rewardInfoBean)), isPlantShowNum: true, scale: 0.9 },
        cell.need('rewardItemNew'),
      );
      cell.need('gone').active = drawn.includes(row.id);
      cell.need('shine').active = row.quality === 2;
    }
    const { all, one } = board().getCurrentCost();
    setText(this.$('_crystals'), board().getIntegral());
    this.$('_btOne', PriceButton)!.offer = { item: EAwardType.ancientCrystal, num: one };
    this.$('_btAll', PriceButton)!.offer = { item: EAwardType.ancientCrystal, num: all };
  }

  /** With the plant that the player has chosen for it. */
  private _prizeOf(id: number, reward: ServerReward): ServerReward {
    const pick = board().home?.heroesRoadDrawSelectPlantMap[id];
    return pick
      ? { ...reward, rewardType: ERewardTypes.card, detailRewardType: pick }
      : ofPlant(reward, board().getActivityChoosePlant());
  }

  /** Asks for the first plant that is still to be chosen. */
  private _asksForPlant(): boolean {
    const picks = board().home?.heroesRoadDrawSelectPlantMap ?? {};
    const row = board().prizes.find(
      ({ id, rewardInfoBean: { detailRewardType, rewardType } }) =>
        readChoice(rewardType, detailRewardType) && !picks[id],
    );
    if (!row) return false;
    gg.tzUtils.showToast('请先选择自选精灵');
    const { detailRewardType: itemId, rewardNum: itemNum, rewardType: itemType } = row.rewardInfoBean;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.CommonChosePlantPopup, null, {
      itemData: { itemId, itemNum, itemType },
      callback: async (plant) => {
        await board().selectHeroesRoadDrawPlant(row.id, plant);
        if (this.isValid) this.draw();
      },
    });
    return true;
  }

  _onBtOne(_event: ClickEvent): Promise<void> | void {
    return this._draw(1, board().getCurrentCost().one);
  }

  _onBtAll(_event: ClickEvent): Promise<void> | void {
    const { all, count } = board().getCurrentCost();
    return this._draw(count, all);
  }

  private _draw(count: number, cost: number): Promise<void> | void {
    if (this._isRunning) return;
    if (board().getIntegral() < cost) gg.tzUtils.showToast('成长结晶数量不足');
    else if (!this._asksForPlant()) {
      const open = board()
        .prizes.map(({ id }) => id - 1)
        .filter((slot) => !board().drawn.includes(slot + 1));
      return buy(
        {
          price: 'free',
          take: () => board().heroesRoadDraw(count),
          isSilent: true,
          bought: ({ rewardIds, rewards }) => void this._show(rewardIds, rewards, open),
        },
        this,
      );
    }
  }

  private async _show(ids: readonly number[], rewards: readonly ServerReward[], open: readonly number[]) {
    const isSingle = ids.length === 1 && open.length > 1;
    this._isRunning = true;
    if (this.isValid && isSingle) this.$('_board', PrizeBoard)!.run(ids[0]! - 1, open);
    else if (this.isValid) this.$('_board', PrizeBoard)!.light(open);
    const source = ids.length === 1 ? '精灵升星祈福抽一次奖励' : '精灵升星祈福抽全部奖励';
    await playOut((isSingle ? LIGHT_SECONDS : 1.1) + PAUSE, rewards, source);
    this._isRunning = false;
    if (this.isValid) this.draw();
  }
}

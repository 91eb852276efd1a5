import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import { plantRows } from '#src/player/plants/plantRows';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { type Choice, ChoicePopup } from '#src/ui/popups/CommonChosePlantPopup/ChoicePopup';
import { isOwned } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { DrawCardBox } from './DrawCardBox';
import { DrawCardPoolType, summonBoxes } from './pools';
import { boxState } from './summonPoints';

interface Opened {
  /** The box's number in `summonBoxes`. */
  boxType: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    drawCardBoxPopup: Opened;
  }
}

const looks = { locked: { locked: '召唤值不足' }, ready: 'claim', taken: 'taken' } as const;

/** A box that summon points open: the player picks an owned plant and gets copies of it. */
export class DrawCardBoxPopup extends ChoicePopup<Opened, number> {
  static override readonly className: string = 'DrawCardBoxPopup';

  protected override readonly panel = PanelConfigs.drawCardBoxPopup;

  protected override titleOf({ boxType }: Opened): string {
    return summonBoxes[boxType]!.rarity === PlantRareType.rare ? '自选稀有精灵' : '自选超稀有精灵';
  }

  protected override choicesOf({ boxType }: Opened): Choice<number>[] {
    const { rarity, copies } = summonBoxes[boxType]!;
    this.$('_btConfirm', PriceButton)!.offer = looks[boxState(boxType)];
    return plantsOfChoice(plantRows(), { rarity })
      .toSorted((a, b) => Number(isOwned(b.id)) - Number(isOwned(a.id)))
      .map(({ id }) => ({
        value: id,
        award: { type: IRewadItemType.plant, rewardID: id, num: copies },
        isClosed: !isOwned(id),
      }));
  }

  override _onBtConfirm(): void | Promise<void> {
    const state = this.data && boxState(this.data.boxType);
    if (state === 'ready') return super._onBtConfirm();
    gg.tzUtils.showToast(state === 'taken' ? '已领取' : '召唤值不足');
  }

  protected override async choose(cardId: number, { boxType }: Opened): Promise<boolean> {
    const { pool, position, copies } = summonBoxes[boxType]!;
    let isTaken = false;
    await buy({
      price: 'free',
      source: '自选宝箱',
      take: async () => {
        const reply = await claim('card/getChooseGiftRewardV1', { id: position, cardPoolId: pool, cardId });
        return reply && { ...reply, rewards: [{ itemType: ERewardTypes.card, itemId: cardId, itemNum: copies }] };
      },
      bought: ({ chooseGiftProgressMap, chooseGiftRewardStateMap }) => {
        isTaken = true;
        const name = pool === DrawCardPoolType.Seed ? 'gChooseGiftRewardStateMap' : 'dChooseGiftRewardStateMap';
        Object.assign(gg.userMgr.getServerData(), { chooseGiftProgressMap, [name]: chooseGiftRewardStateMap });
        DrawCardBox.instance?.initData(false);
        gg.eventManager.emit('OnUpdateRedPot', {});
      },
    });
    return isTaken;
  }
}

import { type ClickEvent, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { RechargeRow } from '#src/network/messages/requests/activity';
import { plantRow } from '#src/player/plants/plantRows';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { showLiving } from '#src/ui/cells/livingPlants';
import { tierPicture } from '#src/ui/kit/cards';
import { fillList, setText } from '#src/ui/kit/fill';
import { chooseReward } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { goMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { stepOffers } from '../step';
import { RechargePage } from './RechargePage';

const { alreadyGet, canGet, unmet } = ERewardState;
/** Colours of the sum that was paid. */
const [MISSING, REACHED] = ['#c98a00', '#b02fd0'];

/** Rewards for the sum that the player has paid in this round of the activity. */
export class RechargeTotalCom extends RechargePage {
  static override readonly className: string = 'RechargeTotalCom';

  /** Plants and runes that the player has chosen, by the place of their rewards in each row. */
  private readonly _choices = new Map<number, Map<number, number>>();
  private _isFirst = true;

  /** The plants that stand beside the list. */
  protected get heroes(): readonly number[] {
    return this.mgr.plants;
  }

  protected override draw(): void {
    const rows = this.mgr.rechargeConfig;
    fillList(this.$('_list', VirtualList), rows, (cell, row) => this._drawRow(cell, row));
    if (!this._isFirst) return;
    this._isFirst = false;
    for (const [i, cardId] of this.heroes.entries()) showLiving({ cardId }, this.$(`_hero${i}`)!);
    this.nameHero();
    const next = rows.findIndex((row) => this.mgr.getTotalGiftState(row) !== alreadyGet);
    this.$('_list', VirtualList)!.scrollToRow(Math.max(0, next));
  }

  /** Names the plant that the round is about. */
  protected nameHero(): void {
    const plant = plantRow(this.mgr.getActivityOnePlant() ?? 0);
    setText(this.$('_name'), plant?.name ?? '');
    if (plant) void loadIconSprite(this.$('_tier'), tierPicture(plant.rank));
  }

  private _drawRow(cell: BaseClass, row: RechargeRow): void {
    const { gearId, money, rewards } = row;
    const paid = this.mgr.rechargeActivityData?.rechargeNum ?? 0;
    const sum = `<color=${paid < money ? MISSING : REACHED}>${paid}</color>`;
    const bracket = `<color=${REACHED}>（</color>${sum}<color=${REACHED}>/${money}）</color>`;
    setText(cell.$('_text'), `<b>累计充值达到${money}元${bracket}</b>`);
    const chosen = this._choicesIn(gearId);
    const isLarge = (reward: ServerReward): boolean => row.specialShow === 1 && reward.rewardType === ERewardTypes.card;
    const shown = [...rewards.entries()];
    // The great plant leads, and the others follow it by their kinds.
    const rankOf = (reward: ServerReward): number => (isLarge(reward) ? 0 : reward.rewardType);
    if (row.specialShow === 1 && !this.isAboutRunes) shown.sort(([, a], [, b]) => rankOf(a) - rankOf(b));
    cell.$('_rewards', CustomList)!.setList(shown, (_cell, [i, reward], _place, node) => {
      const chooseCardCallback = (id: number) => void chosen.set(i, id);
      const data = { ...rewardCell(reward), isPlantShowNum: true, scale: isLarge(reward) ? 1.1 : 0.9 };
      void gg.gameMgr.initRewadItem({ ...data, chosen: chosen.get(i), chooseCardCallback }, node);
    });
    const state = this.mgr.getTotalGiftState(row);
    cell.$('_btGet', PriceButton)!.offer = state === unmet && this.isAboutRunes ? 'go' : stepOffers[state];
  }

  private _choicesIn(gearId: number): Map<number, number> {
    const choices = this._choices.get(gearId) ?? new Map<number, number>();
    this._choices.set(gearId, choices);
    return choices;
  }

  async _onBtGet({ target }: ClickEvent): Promise<void> {
    const row = this.getJs(target)?.getData<RechargeRow>();
    if (!row) return;
    const state = this.mgr.getTotalGiftState(row);
    if (state === unmet) this.goOn();
    if (state !== canGet) return;
    // In the panel around runes, the last choice also takes the rewards; elsewhere the next tap does.
    if (this.isAboutRunes && !(await this._choose(row))) return;
    const { gearId, rewards } = row;
    const chosen = this._choicesIn(gearId);
    const isMissing = rewards.some((reward, i) => leavesChoice(reward) && !chosen.has(i));
    await buy(
      {
        price: 'free',
        choose: isMissing ? () => void this._choose(row) : null,
        take: () => this.mgr.getRechargeReward(gearId, choiceOf(rewards, chosen)),
        source: '运营活动累计充值',
        bought: () => gg.userMgr.addGrounds(rewards),
      },
      this,
    );
  }

  /** Asks for one choice after the other. False when the player closes a popup without choosing. */
  private async _choose({ gearId, rewards }: RechargeRow): Promise<boolean> {
    const chosen = this._choicesIn(gearId);
    for (const [i, reward] of rewards.entries()) {
      if (!leavesChoice(reward) || chosen.has(i)) continue;
      const id = await chooseReward(reward);
      if (!id || !this.isValid) return false;
      chosen.set(i, id);
      this.draw();
    }
    return true;
  }

  /** Called from a row whose sum isn't reached yet. Only the panel around runes leads on from there, to the shop. */
  protected goOn(): void {
    if (this.isAboutRunes) this._onBtTopUp();
  }

  _onBtTopUp(): void {
    goMall(EShopMenuIndex.discount);
  }
}

/** The server expects a chosen plant by itself, and chosen runes by their quality. */
function choiceOf(rewards: readonly ServerReward[], chosen: ReadonlyMap<number, number>) {
  const selectIdMap: Record<string, number> = {};
  let plantId: number | undefined;
  for (const [i, id] of chosen) {
    const { detailRewardType, rewardType } = rewards[i]!;
    if (rewardType === ERewardTypes.runeChoose) selectIdMap[detailRewardType] = id;
    else plantId = id;
  }
  return { plantId, selectIdMap };
}

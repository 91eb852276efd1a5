import { Button, VirtualList } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { sweepIn } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import type { Told } from '#src/network/messages/requests/index';
import { ask } from '#src/network/requests/ask';
import { askLater } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { type LevelPackageRow, serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';

const { alreadyGet, canGet, unmet } = ERewardState;

const stateWords = { [unmet]: '未解锁', [canGet]: '解锁未领', [alreadyGet]: '解锁已领' } as const;

type Home = Told<'levelPackage/homepageV1'>;

const stateOf = (isReached: boolean, taken: Home['receivedFreeLevelMap'], id: number): ERewardState => {
  if (!isReached) return unmet;
  return Number(taken?.[id] ?? 0) ? alreadyGet : canGet;
};

/**
 * Rewards for the player's level: one for everybody, and one for players who have bought the package. A page of the
 * welfare centre.
 */
export class LevelPackage extends BaseClass {
  static override readonly className: string = 'LevelPackage';

  private _home: Home | null = null;
  /** Counts the questions to the server: an answer to an earlier one doesn't know what was taken since. */
  private _questions = 0;

  override show({ onShowed }: ShowRequest<unknown>): void {
    onShowed();
    gg.eventManager.on('TransskyUpdate', this._refresh, this);
    this._home = null;
    // The rows come with the answer, also when the player returns to this page.
    this.$('_list')!.active = false;
    void this._refresh();
  }

  private async _refresh(): Promise<void> {
    const question = ++this._questions;
    const home = await ask('levelPackage/homepageV1', {});
    if (question !== this._questions) return;
    if (!home) {
      if (this.isValid) askLater(this._refresh, this);
      return;
    }
    const isFirst = !this._home;
    this._keep(home);
    if (!isFirst || !this.isValid) return;
    const reached = serverTables.allConfigData.levelPackageConfig.filter(({ level }) => level <= home.userlevel).length;
    const list = this.$('_list', VirtualList)!;
    list.scrollToRow(Math.max(0, reached - 1));
    sweepIn(list);
  }

  private _keep(home: Home): void {
    gg.gameMgr.levelRewardHomeData = home;
    gg.eventManager.emit('OnUpdateRedPot', { levelPackage: gg.gameMgr.isCanLevelReward });
    this._home = home;
    if (this.isValid) this._draw(home);
  }

  private _draw(home: Home): void {
    setText(this.$('_level'), `当前等级 ${home.userlevel}`);
    const price = priceOf(GoodsId.levelPackage);
    const isPaid = home.payState === 1;
    this.$('_btPay', PriceButton)!.show(isPaid ? 'taken' : { yuan: price }, isPaid ? '已解锁' : `${price}元解锁`);
    const canTake = gg.gameMgr.isCanLevelReward;
    this.$('_btGet', PriceButton)!.show(canTake ? 'claim' : 'taken', '一键领取');
    this.$('_btGet', Button)!.interactable = canTake;
    const rows = serverTables.allConfigData.levelPackageConfig;
    this.$('_list')!.active = true;
    fillList(this.$('_list', VirtualList), rows, (cell, row) => this._drawRow(cell, row, home));
  }

  private _drawRow(cell: BaseClass, row: LevelPackageRow, home: Home): void {
    const { freeDiamonds, freeGold, id, level, payDiamond } = row;
    const isReached = level <= home.userlevel;
    setText(cell.$('_tag'), `${level}级`);
    const free = freeDiamonds ? [EAwardType.JEWEL, freeDiamonds] : [EAwardType.GOLD, freeGold];
    const freeState = stateOf(isReached, home.receivedFreeLevelMap, id);
    const paidState = stateOf(isReached && home.payState === 1, home.receivedPayLevelMap, id);
    cell.$('_lit')!.active = [freeState, paidState].includes(canGet);
    cell.$('_tag', BoxSwitch)!.index = freeState === canGet ? 1 : 0;
    drawReward(cell, '_free', free as [EAwardType, number], freeState);
    drawReward(cell, '_paid', [EAwardType.JEWEL, payDiamond], paidState);
    cell.$('_paid')!.opacity = home.payState === 1 ? 255 : 150;
  }

  _onBtGet(): Promise<void> {
    const take = async () => {
      const reply = await claim('levelPackage/getRewardsV1', {});
      return reply && { rewards: Object.entries(reply.rewards).map(([id, num]) => asReward(Number(id), num)) };
    };
    return buy({ price: 'free', take, source: '等级奖励', redraw: () => void this._refresh() }, this);
  }

  _onBtPay(): Promise<void> | void {
    const home = this._home;
    // The player doesn't pay before having seen the price.
    if (!home) return this._refresh();
    if (home.payState === 1) return;
    const bought = (): void => this._keep({ ...home, payState: 1 });
    return buy({ ...goodsSale({ goodsId: GoodsId.levelPackage }), bought, redraw: () => void this._refresh() }, this);
  }
}

const asReward = (itemId: number, itemNum: number) => ({ itemType: ERewardTypes.props, itemId, itemNum });

function drawReward(
  cell: BaseClass,
  name: string,
  [id, num]: readonly [EAwardType, number],
  state: ERewardState,
): void {
  const side = cell.$(name)!;
  const data = { type: ERewardTypes.props, rewardID: id, num };
  void gg.gameMgr.initRewadItem(data, side.need('reward').children[0]);
  side.need('lock').active = state === unmet;
  side.need('taken').active = state === alreadyGet;
  side.need('due').active = state === canGet;
  setText(side.need('state'), stateWords[state]);
}

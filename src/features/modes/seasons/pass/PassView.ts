import { type ClickEvent, VirtualList } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { getRewardShow, type ServerReward, toGoods } from '#src/framework/data/rewards';
import { sweepIn } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PassState } from '#src/network/messages/passes';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { PassStep } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { offerAgain } from '#src/ui/base/offerAgain';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { fillWay } from '../fillWay';
import { PrizeCell, type PrizeLooks, PrizeState } from '../PrizeCell';
import { Pass, type StepReward } from './Pass';
import type { PassSource } from './PassMode';
import type { PassReports } from './PassReports';

/** Pixels between two steps of the way. */
export const STEP = 176;
/** Widths of the marks on the way: that of a step, and that of the player. */
export const MEDAL = 84;
export const HERE = 52;

/** A page of the hub of all passes: free rewards above the way, those of the bought pass below. */
export abstract class PassView extends BaseClass<undefined> {
  static override readonly className: string = 'PassView';

  protected abstract readonly mode: PassSource;
  /** The main reward, for which players buy the pass. */
  protected abstract readonly gift: ServerReward | null;
  /**
   * Whether plants can be chosen before they are reached and paid for, and anew until they are taken. A claim then asks
   * for all that are still open.
   */
  protected readonly choosesFreely: boolean = false;
  /** When the steps sweep in: only as the page opens, each time that they load, or also after a claim. */
  protected readonly sweeps: 'once' | 'loaded' | 'always' = 'loaded';
  protected pass: Pass | null = null;
  /** Whether the steps have come in. */
  protected hasArrived = false;

  /** Tells the operators what the player does here. */
  protected get reports(): PassReports | null {
    return null;
  }

  /** Tells how long the pass still lasts; called each second. */
  protected abstract countTime(): void;

  /** The hub calls this without `request`. */
  override async show(request?: ShowRequest<undefined>): Promise<void> {
    this.countTime();
    this.schedule(this.countTime, 1);
    request?.onShowed();
    if (!this.isValid) return;
    gg.eventManager.on('TransskyUpdate', this.initDataPre, this);
    await this.initDataPre();
  }

  private get _list(): VirtualList {
    return this.$('_scrollView', VirtualList)!;
  }

  /** Fetches how the pass stands now. Without an answer, the page stays as it was until the server is back. */
  async initDataPre(): Promise<void> {
    offerAgain(this, false);
    const home = await this.mode.ask();
    if (!this.isValid) return;
    if (home) {
      const isOpening = !this.pass;
      this.pass = new Pass(this.mode, home);
      this.drawAtLevel(this.pass);
      if (isOpening || this.sweeps !== 'once') this._sweepIn();
    } else if (this.pass) askLater(this.initDataPre, this);
    offerAgain(this, !this.pass);
  }
  _onBtAgain(): Promise<void> {
    return this.initDataPre();
  }

  private _sweepIn(): void {
    this.scheduleOnce(() => {
      this.hasArrived = true;
    }, sweepIn(this._list));
  }

  /** Draws the page, and shows the steps around the player's level. */
  protected drawAtLevel(pass: Pass): void {
    this.draw(pass);
    this._list.scrollToRow(pass.next - 1);
  }

  protected draw(pass: Pass): void {
    this._drawGift();
    setText(this.$('_labLevel'), pass.home.level);
    setText(this.$('_here'), pass.home.level);
    const isWaiting = pass.ready.length > 0;
    this.mode.setWaiting(isWaiting);
    this.$('_spRedpot')!.active = isWaiting;
    this.$('_btGet')!.opacity = isWaiting ? 255 : 150;
    fillList(this._list, pass.steps, (row, step) => this._drawStep(pass, row, step));
  }

  private _drawStep(pass: Pass, row: BaseClass, step: PassStep): void {
    row.$('_medal', BoxSwitch)!.index = this.medalOf(step, pass.home.level);
    setText(row.$('_medal'), step.level);
    for (const isPaid of [false, true]) {
      const reward = pass.rewardOf(step, isPaid);
      const cell = row.$(isPaid ? '_pay' : '_free')!;
      cell.active = reward !== null;
      if (!reward) continue;
      const prize = cell.needComponent(PrizeCell);
      prize.saveData(reward);
      prize.draw({ ...reward, state: pass.stateOf(step, isPaid), ...this.looksOf(reward) });
    }
  }

  protected looksOf({ ground }: StepReward): PrizeLooks {
    return { isDarkAhead: true, shines: ground > 1 };
  }

  /** Returns the look of a step's medal: 0 while it is ahead, 1 once it is reached. */
  protected medalOf(step: PassStep, level: number): number {
    return level >= step.level ? 1 : 0;
  }

  // The way

  /** Redraws the golden part of the way and the player on it: the list scrolls, and the screen may change its size. */
  override update(): void {
    if (!this.pass) return;
    const { walked } = this.pass;
    const step = Math.floor(walked);
    const near = (MEDAL + HERE) / 2 / STEP;
    // At a step, its medal shows the level; between two steps, the player's mark covers neither medal.
    const between = walked === step ? 0 : Math.min(1 - near, Math.max(near, walked - step));
    const here = this.$('_here')!;
    here.active = between > 0;
    here.x = fillWay(this.$('_bar')!, this._list.scroll, STEP * (0.5 + step + between));
  }

  // The gift

  private _drawGift(): void {
    const { gift } = this;
    this.$('_btCard')!.active = !!gift;
    if (!gift) return;
    const kind = gift.rewardType === ERewardTypes.card ? EIconPic.plant_cardView : EIconPic.award_item;
    loadIconSprite(this.$('_gift'), gg.gameMgr.getPlantPicPath2(gift.detailRewardType, kind) ?? '');
  }
  _onBtCard(): void {
    const { detailRewardType: id = 0, rewardType } = this.gift ?? {};
    if (rewardType === ERewardTypes.card) this._tellPlant(id);
    else if (id) ViewMgr.Inst.showCommonItemInfoWindow({ showData: { type: 1, id } });
  }
  private _tellPlant(cardId: number): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId });
  }

  // Plants to choose

  /** Offers the choice of a plant, or describes it. */
  _onBtCell(event: ClickEvent): void {
    const tapped = this.getJs(event.target)?.getData<StepReward>();
    const { pass } = this;
    if (!tapped || !pass) return;
    const { chosen, isPaid, reward, step } = tapped;
    const isOpen = !chosen || (this.choosesFreely && pass.stateOf(step, isPaid) !== PrizeState.taken);
    if (leavesChoice(reward) && isOpen) this._onBtChoose(event);
    else {
      this.reports?.looked(pass.home, tapped);
      this._tellPlant(chosen || reward.detailRewardType);
    }
  }

  _onBtChoose({ target }: ClickEvent): void {
    const choice = this.getJs(target)?.getData<StepReward>();
    if (!choice || !this.pass) return;
    const refusal = this.choosesFreely ? '' : this.pass.refusalOf(choice);
    if (refusal) gg.tzUtils.showToast(refusal);
    else this._offer(choice);
  }

  private _offer(choice: StepReward): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpGatePassChoosePopup, null, {
      itemData: toGoods(choice.reward),
      callback: (plantId: number) => void this._choose(choice, plantId),
    });
  }

  private async _choose({ isPaid, step }: StepReward, plantId: number): Promise<void> {
    const { pass } = this;
    const tracks = await this.mode.choose(isPaid, step.id, plantId);
    if (!tracks || !pass) return;
    for (const [i, track] of [pass.home.free, pass.home.paid].entries()) Object.assign(track, tracks[i]);
    this.reports?.chosen(pass.home, step.id, plantId);
    if (this.isValid) this._answered(pass, () => this.draw(pass));
  }

  /** Draws the pass that an answer has changed. After a season's end, the page shows the next one by now. */
  private _answered(pass: Pass, draw: () => void): void {
    if (pass === this.pass) draw();
    else void this.initDataPre();
  }

  // Rewards

  _onBtGet(): Promise<void> | void {
    const { pass } = this;
    if (!pass) return this.initDataPre();
    if (pass.ready.length === 0) {
      gg.tzUtils.showToast('已全部领取');
      return;
    }
    const unchosen = (this.choosesFreely && pass.firstOpen) || pass.unchosen;
    if (unchosen) {
      this._list.scrollToRow(pass.steps.indexOf(unchosen.step));
      if (this.choosesFreely) this._offer(unchosen);
      else gg.tzUtils.showToast('请选择精灵');
      return;
    }
    return buy(
      {
        price: 'free',
        take: () => this.mode.claim(),
        isSilent: true,
        bought: ({ claimed, rewards }) => {
          for (const [i, track] of [pass.home.free, pass.home.paid].entries()) Object.assign(track, claimed[i]);
          if (claimed.length === 0) askLater(this.initDataPre, this);
          this._showRewards(pass, rewards);
        },
        redraw: () => this._answered(pass, () => this._drawTaken(pass)),
      },
      this,
    );
  }

  /** Shows the claimed rewards and, to a player without a pass, what it would have brought. */
  private _showRewards({ home, steps }: Pass, items: readonly ServerReward[]): void {
    // Another device has taken them.
    if (items.length === 0) return;
    this.reports?.claimed(items);
    const { permit: permitType, source } = this.mode;
    const missed = steps.flatMap(({ level, payRewardInfo }) =>
      payRewardInfo && level <= home.level ? [getRewardShow(payRewardInfo)] : [],
    );
    const shown =
      home.state === PassState.none
        ? { isNewData: true as const, items, source, permitType, permitData: missed }
        : { isNewData: true as const, data: items, source };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonGotTips, null, shown);
  }

  private _drawTaken(pass: Pass): void {
    this.drawAtLevel(pass);
    if (this.sweeps === 'always') this._sweepIn();
  }
}

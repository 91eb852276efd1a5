import { inviteRwdPlantIds } from '#src/enums/GameConfigs';
import { topic } from '../topic';

/** Month and lifetime cards, coupons, invites. */
export const cards = topic({
  isPayNormalCard(): boolean {
    return this.getServerData().monthlyCardState.normalMCState === 1;
  },

  isPayGoldCard(): boolean {
    return this.getServerData().monthlyCardState.goldenMCState === 1;
  },

  isPayCard(): boolean {
    return this.isPayNormalCard() || this.isPayGoldCard();
  },

  isPayLifeCard(): boolean {
    return this.getServerData().monthlyCardState.lifeTimeCardState === 1;
  },

  isPayMeleeBook(): boolean {
    return this.getServerData().monthlyCardState.meleeBookPayState === 1;
  },

  isCanNormalCardAward(): boolean {
    return this.isPayNormalCard() && this.getServerData().monthlyCardState.monthlyCardRecDailyRewardState === 0;
  },

  isCanGoldCardAward(): boolean {
    return this.isPayGoldCard() && this.getServerData().monthlyCardState.goldenMonthlyCardRecDailyRewardState === 0;
  },

  isCanCardAward(): boolean {
    return this.isCanNormalCardAward() || this.isCanGoldCardAward();
  },

  isCanLifeCardAward(): boolean {
    return this.isPayLifeCard() && this.getServerData().monthlyCardState.lifeTimeCardDailyRewardState === 0;
  },

  /** Whether one of the cards that the mall sells has a reward for the player today. */
  hasCardGift(): boolean {
    return this.isCanNormalCardAward() || this.isCanLifeCardAward();
  },

  isCouldAwardTowerShopFree(): boolean {
    return false;
  },

  /** Says whether a bit of the value is set; bits count from 1. */
  valueAtBit(value: number, bit: number): boolean {
    return ((value >> (bit - 1)) & 1) === 1;
  },

  get pvePassCoupon(): number {
    return this.getServerData().pvePassCoupon;
  },

  set pvePassCoupon(coupons: number) {
    this.getServerData().pvePassCoupon = coupons;
  },

  get demonTowerPassCoupon(): number {
    return this.getServerData().demonTowerPassCoupon;
  },

  set demonTowerPassCoupon(coupons: number) {
    this.getServerData().demonTowerPassCoupon = coupons;
  },

  /** Returns 1 once the tier's reward for invited friends was taken, else 0; tiers count from 1. */
  getInviteReward(tier: number): number {
    return Number(this.getServerData().friendsRewardMap[tier] ?? 0);
  },

  setInviteReward(tier: number): void {
    this.getServerData().friendsRewardMap[tier] = 1;
  },

  /** Returns how many invited friends a tier needs; here tiers count from 0. */
  getPlayerCount(index: number): number {
    return inviteRwdPlantIds.slice(0, index + 1).reduce((sum, [friends]) => sum + friends, 0);
  },

  get invitePlayers(): number {
    return this.data.invitePlayers;
  },

  set invitePlayers(count: number) {
    this.data.invitePlayers = count;
  },
});

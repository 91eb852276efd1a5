import type { ClickEvent } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { eSharePoint, inviteRwdPlantIds } from '#src/enums/GameConfigs';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { InvitedFriend } from '#src/network/messages/requests/friends';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { From } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';

/** Titles of the shared invitation, by the number of its picture. */
const titles = [
  '加入即刻获得超强伙伴 海盗番茄！',
  '有你的神秘宝箱，请注意查收！',
  '快帮帮我！点击立即助力好友获得超稀有伙伴！',
];
/** Tiers that have a row of their own; the others take turns in the last one. */
const OWN_ROWS = 2;
const PLANT = 2;

const isTaken = (tier: number): boolean => gg.userMgr.getInviteReward(tier + 1) === 1;
/** Number of invited friends that the tier before asks for; the friends of this tier come after them. */
const friendsBefore = (tier: number): number => (tier > 0 ? gg.userMgr.getPlayerCount(tier - 1) : 0);

/** Rewards for new players who came by the player's invitation. */
export class Invite extends PopupPanel {
  static override readonly className: string = 'Invite';
  protected override readonly panel = PanelConfigs.invite;

  private _friends: readonly InvitedFriend[] = [];

  protected override fill(): void {
    gg.eventManager.emit('OnInvitePlayer');
    gg.eventManager.emit('hideWXRankBtn');
    this._draw();
    void this._askFriends();
  }

  private async _askFriends(): Promise<void> {
    const reply = await lookUp('friends/homePageV1', {});
    if (!this.isValid) return;
    if (!reply) {
      askLater(this._askFriends, this);
      return;
    }
    gg.userMgr.getServerData().friendsRewardMap = { ...reply.friendsRewardMap };
    this._friends = reply.userFriends ?? [];
    this._draw();
  }

  private get _tiers(): number[] {
    const last = inviteRwdPlantIds.length - 1;
    const next = inviteRwdPlantIds.findIndex((_, tier) => tier >= OWN_ROWS && !isTaken(tier));
    return [0, 1, next < 0 ? last : next];
  }

  private _draw(): void {
    this.$('_tiers', CustomList)!.setList(this._tiers, (cell, tier) => this._showTier(cell!, tier));
    this.$('_btInvite#1')!.active = !isTaken(inviteRwdPlantIds.length - 1);
  }

  private _showTier(cell: BaseClass, tier: number): void {
    const [count, kind, id] = inviteRwdPlantIds[tier]!;
    const [before, needed] = [friendsBefore(tier), gg.userMgr.getPlayerCount(tier)];
    setText(cell.$('_name'), `邀请${needed}位好友`);
    const slots = Array.from({ length: count }, (_, i) => this._friends[before + i] ?? null);
    cell.$('_slots', CustomList)!.setList(slots, (slot, friend) => {
      slot!.$('_headIcon')!.active = friend !== null;
      slot!.$('_btSlot')!.active = friend === null;
      if (friend) this._showHead(slot!, friend);
    });
    const rewardType = kind === PLANT ? ERewardTypes.card : ERewardTypes.props;
    // The server decides how many there are.
    fillRewards(cell.$('_reward', CustomList), [{ rewardType, detailRewardType: id, rewardNum: 0 }]);
    const reached = Math.min(this._friends.length, needed);
    cell.$('_btAward', PriceButton)!.offer = isTaken(tier)
      ? 'taken'
      : reached === needed
        ? 'claim'
        : { locked: `${reached}/${needed}` };
  }

  /** A friend without a picture in the list may have one in the record on the server. */
  private _showHead(slot: BaseClass, friend: InvitedFriend): void {
    const head = slot.$('_headIcon', HeadIcon)!;
    void head.setData(friend.avatarUrl, 0);
    if (friend.avatarUrl) return;
    void vq_common.serverdata.getServerDataForUserID(friend.openId, (record) => {
      const { headIcon } = (record?.userinfo ?? {}) as { headIcon?: unknown };
      // The slot may show somebody else by now.
      if (slot.isValid && slot.getData() === friend && typeof headIcon === 'string') void head.setData(headIcon, 0);
    });
  }

  /** Shows the plant that invited friends bring. */
  _onBtFlower(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, {
      cardId: ActionPlant.yezi,
      from: From.gameResult,
    });
  }

  async _onBtAward({ target }: ClickEvent): Promise<void> {
    const tier = this.getJs(target)?.getData<number>();
    if (tier === undefined || tier === null || target.needComponent(PriceButton).offer !== 'claim') return;
    const reply = await claim('friends/getInviteFriendsRewardV1', { id: tier + 1 });
    if (!reply) return;
    const data = { isNewData: true, data: reply.rewards, source: '邀请新人' } as const;
    // Not in the order of popups: there the reward would wait until this window closes.
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonGotTips, null, data, false);
    gg.userMgr.setInviteReward(tier + 1);
    gg.userMgr.checkInviteRwd();
    if (this.isValid) this._draw();
  }

  /** An empty place shows the friend what they help to win there: the plant, or a chest. */
  _onBtSlot({ target }: ClickEvent): void {
    const [, kind] = inviteRwdPlantIds[this.getJs(target, 3)?.getData<number>() ?? 0]!;
    this._onBtInvite(undefined, kind === PLANT ? '3' : '2');
  }

  _onBtInvite(_event?: ClickEvent, picture = '1'): void {
    const tell = (): void => gg.tzUtils.showToast('新用户点击您分享的链接后，就算邀请成功啦！');
    vq_common.event.once('EVT_PLATFORM_ONSHOW', this, tell);
    vq_common.platform.shareAppMessage({
      serial: eSharePoint.invitePlayerShare,
      params: { inviteType: 0, userid: vq_common.mpsdk.openid },
      imageUrl: `${deployment.miniGames.pictureUrl}wxPic/share${picture}.png`,
      title: titles[Number(picture) - 1],
      imageUrlId: '0',
    });
  }

  override hide(request: HideRequest): void {
    super.hide(request);
    gg.eventManager.emit('OnInvitePlayer');
    gg.eventManager.emit('showWXRankBtn');
    gg.userMgr.saveData();
  }
}

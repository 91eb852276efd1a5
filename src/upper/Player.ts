import type { CardStates } from '#src/network/messages/requests/monthlyCard';
import type { GiftPackStates } from '#src/network/messages/requests/shopDelivery';
import type { vq_common_user_userinfo } from '#src/platform/adapters/requests';

/** What purchases change in the server's record of the player. */
export interface PurchaseRecord {
  monthlyCardState?: Partial<CardStates & GiftPackStates>;
  demonTowerPassCoupon?: number;
  pvePassCoupon?: number;
}

/** The player's record. */
export class Player {
  readonly gmAddInviteCount: readonly vq_common_user_userinfo[] = [];
  videoAward_videoCount = 0;

  getServerData(): PurchaseRecord {
    return {};
  }
  getTLServerData(): { maxPhysicalStrength: number; physicalStrengthAdRecoveryNum: number } {
    return { maxPhysicalStrength: 0, physicalStrengthAdRecoveryNum: 0 };
  }
  /** Rounds of the current run as text. */
  getReportRound2(): string {
    return '0';
  }
  isPayLifeCard(): boolean {
    return false;
  }
  getPropNum(_id: number): number {
    return 0;
  }
  addVideoCountPerDay(): void {}
  /** Tells the game server of a watched video; it raises the day's count when the server agrees. */
  addVideoCount_ForGuanYingHaoLi(): void {}
  /** Shares given today in place of a failed video. */
  getNoVideoShareTime(): number {
    return 0;
  }
  addNoViewShareTime(): void {}
}

import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { BossBookStep } from '#src/network/messages/requests/bossChallengePass';
import type { RequestReply } from '#src/network/messages/requests/index';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { ChallengeBossBook } from '#src/upper/ChallengeBoss';

type Home = RequestReply<'bossChallengePass/homePageV1'>;

/** The reward book of the boss challenge: the player's stars decide its level. */
export class BossBookMgr extends ChallengeBossBook {
  static get Inst(): BossBookMgr {
    return single(BossBookMgr);
  }

  steps: readonly BossBookStep[] = [];
  override challengeBossBookHomeData: Home | null = null;
  override bookRewardsNotReceived = false;

  /** Loads the book. False when the server doesn't answer; what was known stays. */
  async load(): Promise<boolean> {
    if (this.steps.length === 0) {
      const config = await lookUp('bossChallengePass/getConfigV1', {});
      if (!config) return askLater(this.load, this);
      this.steps = config.bossPassConfig.toSorted((a, b) => a.id - b.id);
    }
    const home = await lookUp('bossChallengePass/homePageV1', {});
    if (!home) return askLater(this.load, this);
    this.challengeBossBookHomeData = home;
    this.updateReceivedState();
    return true;
  }

  /** The level that the player's stars have reached; 0 before the first star. */
  get level(): number {
    const stars = this.challengeBossBookHomeData?.bossChallengeStarNum ?? 0;
    return this.steps.findLast(({ energy }) => stars > 0 && energy <= stars)?.level ?? 0;
  }

  override updateReceivedState(): void {
    const home = this.challengeBossBookHomeData;
    if (!home) return;
    const { level } = this;
    const isOpen = ({ id, rewards1: free, rewards2: paid }: BossBookStep): boolean =>
      (!!free?.rewardNum && !Number(home.bossPassFreeLevelMap[id] ?? 0)) ||
      (home.bossChallengePayState > 0 && !!paid?.rewardNum && !Number(home.bossPassPayLevelMap[id] ?? 0));
    this.setWaiting(this.steps.some((step) => step.level <= level && isOpen(step)));
  }

  setWaiting(isWaiting: boolean): void {
    this.bookRewardsNotReceived = isWaiting;
    gg.eventManager.emit('OnUpdateRedPot', { ChallengeBossBookRed: isWaiting });
  }
}

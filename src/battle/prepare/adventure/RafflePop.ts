import { Component, ProgressBar, touches, tween } from '#engine';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { RewardItemData } from '#src/ui/cells/RewardItemNew';
import { setProgress } from '#src/ui/kit/fill';
import type { RaffleGoal } from '#src/upper/WelfareCenter';

/** Seconds until a touch closes the news: the first ones may still be meant for something else. */
const READING = 0.5;

/** The cell of the next reward. A tap on it does nothing of its own. */
export function raffleCell(reward: ServerReward): RewardItemData {
  const { rewardNum } = reward;
  const count = rewardNum > 1 ? `x${rewardNum}` : '';
  return { ...rewardCell(reward), isClick: false, isPlantShowNum: true, count };
}

/** Shows after a victory how far the next reward is. It closes when the player touches the screen, wherever that is. */
export class RafflePop extends Component {
  static override readonly className: string = 'RafflePop';

  override onEnable(): void {
    this.scheduleOnce(this._letClose, READING);
  }
  /** A fight that begins ends the news, too: after it they would be old. */
  override onDisable(): void {
    this.unschedule(this._letClose);
    this.unschedule(this._close);
    touches.offTarget(this);
    this.node.active = false;
  }

  /** The bar grows by the last victory, which `done` includes. */
  tell({ done, need, reward }: RaffleGoal): void {
    this.node.active = true;
    gg.gameMgr.initRewadItem(raffleCell(reward), this.node.need('reward/rewardItemNew'));
    const wins = this.node.need('wins');
    setProgress(wins, done - 1, need);
    tween(wins.needComponent(ProgressBar))
      .to(0.3, { progress: done / need })
      .call(() => {
        setProgress(wins, done, need);
        gg.audioMgr?.playEffect('game/loveLose');
      })
      .start();
  }

  private _letClose(): void {
    touches.on('touchStart', this._closeSoon, this);
  }
  /** Waits for the next frame: a touch on the news would otherwise reach what lies below them. */
  private _closeSoon(): void {
    this.scheduleOnce(this._close);
  }
  private _close(): void {
    this.node.active = false;
  }
}

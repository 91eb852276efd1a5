import { ClipPlayer, convertPoint, tween, wait } from '#engine';
import { BoxColor } from '#src/enums/BoxColor';
import { DrawRewardType, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { ESource } from '#src/ui/popups/CommonCardDetails/ESource';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { BlindRing } from './BlindRing';
import { PRIZES, pathTo, timed } from './blindPath';

export interface BlindBoxData {
  /** The server has granted them; this panel's popup credits them. */
  rewards: readonly ServerReward[];
  boxColor?: number;
  /** 1 when they are plants that are shown like a draw. */
  giftDrawSpecial?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    BlindBox: BlindBoxData;
  }
}

const FLIGHT = 0.5;
const PAUSE_MS = 1000;

/** Makes the player curious before showing rewards that are granted already: a light chooses one of nine boxes. */
export class BlindBox extends PopupPanel<BlindBoxData> {
  static override readonly className: string = 'BlindBox';
  protected override readonly panel = PanelConfigs.BlindBox;
  /** The boxes have vanished already when the panel closes. */
  protected override readonly exit = 'none';

  private _data: BlindBoxData | null = null;

  protected override fill(data: BlindBoxData | undefined): void {
    if (!data?.rewards.length) {
      this.closeWindow();
      return;
    }
    this._data = data;
    gg.audioMgr?.playEffect('blindBox/boxScale', true);
  }

  async _onBtStart(): Promise<void> {
    const data = this._data;
    if (!data) return;
    this._data = null;
    this.$('_btStart')!.active = false;
    const box = Math.floor(Math.random() * PRIZES);
    const jumps = timed(pathTo(box));
    this.$('_ring', BlindRing)!.follow(jumps);
    await wait(jumps.at(-1)!.until * 1000);
    if (this.isValid) await this._open(box, data.boxColor);
    // Whatever has become of the panel, the rewards are the player's.
    this._showRewards(data);
  }

  private async _open(box: number, color: number = BoxColor.Green): Promise<void> {
    const prize = this.$('_prize')!;
    this.$('_words')!.active = false;
    this.$('_ring', BlindRing)!.light([]);
    for (const [i, node] of this.$('_ring')!.children.entries())
      if (i === box) tween(node).to(FLIGHT, convertPoint(prize, node.parent!), 'sineInOut').start();
      else tween(node).to(0.25, { opacity: 0 }).start();
    await wait((FLIGHT + 0.1) * 1000);
    gg.audioMgr?.playEffect('blindBox/boxOpen');
    await wait(150);
    if (!this.isValid) return;
    this.$('_ring')!.active = false;
    prize.active = true;
    this.$('_box', CustomSprite)!.index = (BoxColor[color] ? color : BoxColor.Green) - 1;
    // Waits for the clip's length, not for its end: that would never come if the panel closed.
    const clip = this.$('_prize', ClipPlayer)!;
    clip.play('opens');
    await wait(clip.lengthOf('opens') * 1000 + PAUSE_MS);
  }

  private _showRewards({ giftDrawSpecial, rewards }: BlindBoxData): void {
    const close = (): void => {
      if (this.isValid) this.closeWindow();
    };
    const gift = { isNewData: true, data: rewards, source: '兑换码' } as const;
    const give = (): void => ViewMgr.Inst.showResViewWindow(PanelConfigs.commonGotTips, null, gift, false, close);
    if (giftDrawSpecial === 1) {
      const data = rewards.map(({ detailRewardType: rewardDetailType, rewardNum }) => ({
        rewardType: DrawRewardType.plant,
        rewardDetailType,
        rewardNum,
      }));
      const draw = { data, source: ESource.drawCard, isUpdataUserData: true };
      // That page credits the plants: without it, the usual popup does.
      ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCardResult, (error) => error && give(), draw, false, close);
    } else give();
  }
}

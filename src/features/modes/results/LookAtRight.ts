import { copyNode } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { Scouted } from '#src/enums/Scouted';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { setText } from '#src/ui/kit/fill';
import { ItemOffer } from './ItemOffer';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    lookAtRight: undefined;
  }
}

/** The scout offers to look at the next opponent. */
export class LookAtRight extends ItemOffer<undefined> {
  static override readonly className: string = 'LookAtRight';

  protected override readonly panel = PanelConfigs.lookAtRight;

  protected override fill(data: undefined): void {
    super.fill(data);
    const { gameMgr } = gg;
    gameMgr.setLastPopRound(gameMgr.getRound());
    const isPaid = gameMgr.getIsFreeWatch();
    const video = this.$('_btVideo')!;
    setText(video, isPaid ? '看视频侦查' : '免费侦查');
    video.need('icon').active = isPaid;
    if (!isPaid) video.need('label').x = 0;
    this.showStock(isPaid ? EAwardType.lookRightCard : null, this.$('_btUse')!, video);
  }

  /** Whatever the answer, the scout then goes to the scout button. */
  protected override answer(tell?: () => void): void {
    super.answer(() => {
      gg.eventManager.emit('LookClose', copyNode(this.$('_lookIcon')!));
      tell?.();
    });
  }

  _onBtUse(): void {
    this.useItem(EAwardType.lookRightCard, () => this._look(Scouted.offerPaid));
  }

  _onBtVideo(): void {
    if (!gg.gameMgr.getIsFreeWatch()) {
      this.answer(() => this._look(Scouted.offerFree));
      return;
    }
    this.watchVideo(eVideoPoint.watchToPreRight, { granted: () => this._look(Scouted.offerPaid) });
  }

  private _look(how: Scouted): void {
    gg.gameMgr.setIsFreeWatch(true);
    gg.gameMgr.keepRun();
    gg.gameMgr.setTDData(how, 'scout_info');
    gg.eventManager.emit('WindowWatchRight', true);
  }

  /** Declines the offer: the preparation goes on with its next window. */
  override _onBtClose(): void {
    this.answer(() => {
      gg.gameMgr.setTDData(Scouted.offerDeclined, 'scout_info');
      gg.eventManager.emit('OrderWinHide');
    });
  }
}

import { GameFighting_Duel } from '#src/battle/fight/duel/GameFighting_Duel';
import type { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { Battle1v1Mgr } from './Battle1v1Mgr';
import { broughtBy, hideTalents, showSides } from './brought';
import type { Battle1v1FightData } from './records';

/** Seconds between the result and the sound for the lives that it costs. */
const LOSS_SEEN = 0.4;

/** A fight of a match in the arena. */
export class GameFighting_1v1Battle extends GameFighting_Duel {
  static override readonly className: string = 'GameFighting_1v1Battle';

  protected override readonly duel = Battle1v1Mgr.Inst;

  protected override get played(): Battle1v1FightData {
    return super.played as Battle1v1FightData;
  }

  override showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni5(isOpen, done);
  }
  override playFightBgm(): void {
    gg.audioMgr?.playBgm('game1v1/game1v1FightBgm');
  }
  override initHeadInfo(): void {
    super.initHeadInfo();
    showSides(this.node, this.seen(...broughtBy(this.played.record)));
  }

  override hideAllInfoWin(): void {
    super.hideAllInfoWin();
    hideTalents(this.node);
  }

  override playResultSkeAni(type: RoundResult, loss: number): boolean {
    if (loss > 0) this.scheduleOnce(() => void gg.audioMgr?.playEffect('game1v1/chongjibo'), LOSS_SEEN);
    return super.playResultSkeAni(type, loss);
  }
}

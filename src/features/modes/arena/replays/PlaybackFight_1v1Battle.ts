import { GameFighting_Replay } from '#src/battle/fight/duel/GameFighting_Replay';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { broughtBy, hideTalents, showSides } from '../match/brought';
import type { Battle1v1FightData } from '../match/records';
import { askReplay } from './askReplays';

interface ReplayData {
  first: Battle1v1FightData;
  /** 0 for a single fight that belongs to no stored match. */
  rounds: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    PlaybackFight_1v1Battle: ReplayData;
  }
}

/** Plays back a match that has ended, round by round. */
export class PlaybackFight_1v1Battle extends GameFighting_Replay<ReplayData> {
  static override readonly className: string = 'PlaybackFight_1v1Battle';

  protected override readonly panel = PanelConfigs.PlaybackFight_1v1Battle;
  private _rounds = 1;
  private _now: Battle1v1FightData | null = null;

  protected override begin(data?: ReplayData): void {
    if (!data) return;
    this._rounds = data.rounds;
    this._show(data.first);
  }
  private _show(fight: Battle1v1FightData): void {
    this._now = fight;
    this.play(fight);
  }

  override playFightBgm(): void {
    gg.audioMgr?.playBgm('game1v1/game1v1FightBgm');
  }
  override initHeadInfo(): void {
    super.initHeadInfo();
    showSides(this.node, broughtBy(this._now!.record));
  }

  override hideAllInfoWin(): void {
    super.hideAllInfoWin();
    hideTalents(this.node);
  }

  protected override over(): void {
    void this._next();
  }
  private async _next(): Promise<void> {
    const { id, round } = this._now!;
    const next = round < this._rounds ? await askReplay(id, round + 1) : null;
    if (!this.isValid) return;
    if (next) {
      this._show(next);
      return;
    }
    if (this._rounds) gg.tzUtils.showToast(round < this._rounds ? '回放已过期' : '比赛回放结束');
  }
}

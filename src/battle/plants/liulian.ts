import { KePlant, named, type Posture } from '#src/battle/units/kit';

/** Is angry while it has its shell: that gives it more attack. */
export class liulian extends named(KePlant, ['att']) {
  override skillTime = [];
  /** The attack that its shell gives it now. */
  private _anger = 0;
  get anger(): number {
    return this._anger;
  }

  override _getGuoKe(): void {
    if (this._anger === 0 && !this.isHaveSilence()) this._change(this.s.att);
  }
  override _showGuoKe(): number {
    this.sound('fruit/liulianhecheng');
    // In a computed fight, the gain is an action of its own, which shows it.
    if (!this.battle.isPlayingBack()) this.battle.stage.labels(this, 0, this._anger);
    return Math.max(this.playSkillSkeAni(), this.effect('shieldIn'));
  }
  override _showBare(): number {
    return this.isDie ? 0 : this.playSkillSkeAni('broken');
  }
  override _removeGuoKe(): void {
    this._change(-this._anger);
  }

  /** A computed fight tells by itself how its strength changes. */
  private _change(att: number): void {
    this._anger += att;
    if (att === 0 || this.battle.isPlayingBack()) return;
    const change = att < 0 ? -this.takeFromFrost(-att) : att;
    this.battle.recorder?.leaveOut(this, 0, change);
    this.addTempData(0, change);
  }

  /** Where a server keeps the strength of the fight, it keeps this, too. */
  override clearOther(): void {
    if (!this.battle.isFightFromServer()) this._anger = 0;
  }
  override getOtherData(): number {
    return this._anger;
  }
  override initOtherData(other: unknown): void {
    this._anger = typeof other === 'number' ? other : 0;
  }
  override get posture(): Posture | null {
    return this.isHaveGuoKeBuff() && !this.isShellDue ? 'angry' : null;
  }
}

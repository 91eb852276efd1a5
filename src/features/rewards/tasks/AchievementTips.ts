import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';

/** Achievements that are announced only after the animation of the draw or the upgrade, or once the lobby is open. */
const late: readonly number[] = [308, 309, 313];

/** Announces reached achievements, one after the other. */
export class AchievementTips {
  private readonly _ids: number[] = [];
  /** A late one that waits for `release`; the next such one takes its place. */
  private _late: number | null = null;
  private _isHeld = false;
  private _isTelling = false;

  add(id: number): void {
    if (late.includes(id)) this._late = id;
    else {
      this._ids.push(id);
      this._tellNext();
    }
  }

  /** Keeps all achievements back until `release` is called. */
  hold(): void {
    this._isHeld = true;
  }

  release(): void {
    this._isHeld = false;
    if (this._late !== null) this._ids.push(this._late);
    this._late = null;
    this._tellNext();
  }

  private _tellNext(): void {
    if (this._isTelling || this._isHeld) return;
    const id = this._ids.shift();
    if (id === undefined) return;
    this._isTelling = true;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.taskComplete, null, id, true, () => {
      this._isTelling = false;
      this._tellNext();
    });
  }
}

import { convertPoint, type Node, stopTweens, tween, type Vec2 } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { BattleScreen } from '#src/battle/screen/BattleScreen';
import type { PlantCategories } from '#src/enums/team';

/** Where panels show the helper or the talent of a side, or at least the player who has it. */
const TALENTS = {
  left: ['topHelpPlantNode', 'ownSide/talent', 'ui/left/plate'],
  right: ['otherSide/talent', 'ui/right/plate'],
} as const;

/** The battle screen on a panel that shows the bonds of both sides. */
export class FightScreen extends BattleScreen {
  static override readonly className: string = 'FightScreen';

  /** The ground, the heads and the buttons shake along. */
  protected override get _shaken(): Node {
    return this.node.parent!;
  }

  protected override _talentNode(isLeft: boolean): Node | null {
    const places = isLeft ? TALENTS.left : TALENTS.right;
    return places.map((path) => this.node.parent?.find(path)).find((node) => node?.activeInTree) ?? null;
  }

  override attach(battle: Battle): void {
    super.attach(battle);
    // The fight before may have been cut off while a talent was acting.
    for (const isLeft of [true, false]) this.glow(isLeft, false, 0);
  }
  glow(isLeft: boolean, isOn: boolean, seconds: number): void {
    const light = this.node.parent!.find(isLeft ? 'ui/left/glow' : 'ui/right/glow');
    if (!light) return;
    stopTweens(light);
    tween(light)
      .to(seconds, { opacity: isOn ? 255 : 0 })
      .start();
  }

  /** The badge of a bond that the side has. */
  private _badge(school: PlantCategories, isLeft: boolean): Node | null {
    const badge = this.node.parent?.find(`${isLeft ? 'trammelsLeft' : 'trammelsRight'}/${school}`);
    return badge?.active ? badge : null;
  }

  bondBegins(school: PlantCategories, isLeft: boolean): void {
    const badge = this._badge(school, isLeft);
    if (badge) tween(badge).to(0.1, { scale: 1.25 }, 'quadOut').to(0.2, { scale: 1 }, 'backOut').start();
  }

  /** Effects of a bond start at its badge. */
  protected override _bondStart(school: PlantCategories, isLeft: boolean): Vec2 {
    const badge = this._badge(school, isLeft);
    return badge ? convertPoint(badge, this._flying.layer) : super._bondStart(school, isLeft);
  }
}

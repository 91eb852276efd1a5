import { Skeleton, tween, WHITE } from '#engine';
import { skeletonOf } from '#src/battle/screen/UnitView';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

const clips: Readonly<Record<RoundResult, string>> = {
  [RoundResult.lost]: 'lose',
  [RoundResult.drawn]: 'equal',
  [RoundResult.won]: 'win',
};

/** The x of the heroes on the plate. A single hero stands in the middle. */
const HERO_PLACES = [-104, 106];
const GLOOM = 0xb4bccb;

/** How the fight ended, in large letters. */
export const result = topic({
  hideResultSke(): void {
    this.result_ske.node.active = false;
  },

  /** Shows the result. Returns whether the run may go on at once. */
  playResultSkeAni(type: RoundResult, livesShown: number): boolean {
    const { node } = this.result_ske;
    node.active = true;
    for (const name of Object.values(clips)) node.need(name).active = name === clips[type];
    node.need('under/share').active = vq_adapter.inst.onTt();
    this.result_ske.play(clips[type]);
    this._showHeroes(type);
    this._showLives(livesShown);
    return true;
  },

  /** Shares the film of this fight. */
  onShareClick(): void {
    vq_common.platform.shareRecordVideo({});
  },

  /** The first two units of the player's row stand on the plate. */
  _showHeroes(type: RoundResult): void {
    const { battle } = gg.gameMgr;
    const row = type === RoundResult.won ? battle.getAlivePlants(true) : battle.getAllPlants(true);
    const units = row.filter((unit) => unit && !unit.isClone());
    this.result_ske.node.need('heroes').children.forEach((node, i) => {
      const unit = units[i];
      node.active = !!unit;
      if (!unit) return;
      node.x = units.length > 1 ? HERO_PLACES[i]! : 0;
      const skeleton = node.needComponent(Skeleton);
      void loadBundleConfig(skeletonOf(unit), 'skeleton').then((data) => {
        skeleton.data = data;
      });
      const isSad = type === RoundResult.lost;
      node.tint = isSad ? GLOOM : WHITE;
      if (isSad) skeleton.play('lose', 0, 0.35);
      else skeleton.play('win', 0);
    });
  },

  /** The lives that the round has cost rise slowly. */
  _showLives(lives: number): void {
    const toast = this.node.need('toast');
    toast.active = lives > 0;
    if (lives <= 0) return;
    setText(toast.need('num'), `-${lives}`);
    toast.y = -260;
    tween(toast)
      .by(2, { y: 100 })
      .call(() => {
        toast.active = false;
      })
      .start();
  },
});

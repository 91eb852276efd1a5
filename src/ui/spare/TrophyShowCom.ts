import { Component, instantiate, once, Skeleton, Sprite } from '#engine';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';

/** Lets its picture appear with an effect that plays once in its place. */
export class TrophyShowCom extends Component {
  static override readonly className: string = 'TrophyShowCom';

  async playAni(done?: (() => void) | null, { opacity = 255, scale = 1 } = {}): Promise<void> {
    const picture = this.getComponent(Sprite);
    this.node.active = true;
    if (picture) picture.enabled = false;
    const finish = once(() => {
      this.node.active = true;
      if (picture) picture.enabled = true;
      done?.();
    }, this);

    const prefab = await loadBundleConfig(prefabs.jbShowEff1, 'prefab');
    const effect = prefab && this.isValid ? this.node.addChild(instantiate(prefab)) : null;
    const skeleton = effect?.getComponentInChildren(Skeleton);
    if (!effect || !skeleton) {
      effect?.destroy();
      finish();
      return;
    }
    effect.name = 'jbShowEff';
    effect.opacity = opacity || 255;
    effect.scale = scale || 1;
    gg.audioMgr?.playEffect('game/loveLose');
    skeleton.play('idle', 1, 1, () => {
      effect.destroy();
      finish();
    });
  }
}

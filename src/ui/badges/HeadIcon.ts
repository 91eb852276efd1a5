import { Component, Node, Skeleton, Sprite } from '#engine';
import { setHeadFrame, setHeadIcon } from '#src/framework/loading/heads';
import { loadRemoteDragonData } from '#src/framework/loading/skeletons';
import { platform } from '#src/platform/records/current';
import { HeadBox_Config } from '#src/tables/configs';

const EFFECT = 'dragonBones';

/** A player's head with its frame. */
export class HeadIcon extends Component {
  static override readonly className: string = 'HeadIcon';

  /** The head box whose animation is shown. */
  private _frameId = 0;

  /** Resolves when head and frame show. */
  async setData(avatarUrl: string | null | undefined, headBoxId: number | null | undefined): Promise<void> {
    const head = this.node.child('head')?.getComponent(Sprite);
    const shown = head && setHeadIcon(avatarUrl, head);
    await Promise.all([shown, this.setHeadBoxData(headBoxId, this.node.child('frame'))]);
  }

  /** Shows the frame around the head: the player's head box, or the plain frame without one. */
  setHeadBoxData(headBoxId: number | null | undefined, frameNode: Node | null): Promise<void> {
    const frame = frameNode?.getComponent(Sprite);
    const shown = frame ? setHeadFrame(headBoxId ?? 0, frame) : Promise.resolve();
    this._animate(headBoxId ?? 0);
    return shown;
  }

  private _animate(headBoxId: number): void {
    if (headBoxId === this._frameId) return;
    this._frameId = headBoxId;
    const effect = HeadBox_Config.getDataByKey(headBoxId, 'boxID')?.effect;
    const old = this.node.child(EFFECT);
    if (old) old.active = Boolean(effect);
    if (effect) this._play(effect, old ?? this._makeEffect());
  }

  private _makeEffect(): Node {
    const node = this.node.addChild(new Node(EFFECT));
    node.scale = 0.9;
    node.addComponent(Skeleton);
    return node;
  }

  private async _play(effect: string, node: Node): Promise<void> {
    const frameId = this._frameId;
    const skeleton = node.needComponent(Skeleton);
    // The previous head box's animation mustn't show while the new one loads.
    skeleton.data = null;
    const base = `${platform.cdnResUrl}resIconPic/headBox/effects/${effect}`;
    const data = await loadRemoteDragonData(base).catch(() => null);
    if (!data || !this.isValid || frameId !== this._frameId) return;
    skeleton.data = data;
    skeleton.armature = 'Armature';
    skeleton.play('idle', 0);
  }
}

import { director, instantiate, type Node, type NodeSpec, RichText, tween } from '#engine';
import { atEdge, box, icon, richText, text } from '#src/ui/kit/basic';
import { fitText } from '#src/ui/kit/fill';
import { boxes } from '#src/ui/kit/look';
import type { Watch } from './watching';

/** A `zIndex` above all panels. */
const IN_FRONT = 9999;
/** Seconds after a skill's arrival at which its effect is seen best. */
const FULL_BLOOM = 0.26;

/** A caption: the name of the plant or talent, and what it does. */
export const caption = (name: string, does: string, picture = ''): NodeSpec =>
  box('caption', { ...boxes.toast, radius: 22 }, { size: [1180, 82], extra: [atEdge({ bottom: 6, centerX: 0 })] }, [
    icon('icon', picture, { size: [64, 64], at: [-550, 0], active: picture !== '' }),
    text('name', name, {
      font: 30,
      align: 'left',
      box: [picture ? 150 : 190, 50],
      at: [picture ? -506 : -570, 0],
      outlined: true,
    }),
    richText('skill', does, { font: 22, width: 920, at: [-340, 0] }),
  ]);

export interface Play<W extends Watch> {
  watch: W;
  caption: NodeSpec;
  /** The returned function removes the scene. */
  show(told: Node, over: () => void): Promise<() => void>;
}

/** Short scenes, one after the other. */
export abstract class Theatre<Name extends string> {
  private _clear: () => void = () => {};

  constructor(protected readonly stage: Node) {}

  protected abstract playOf(name: Name): Play<Watch>;

  /**
   * Plays a scene, and resolves to false when it is over. With `isCaught`, the scene stops at the moment at which its
   * skill is seen best, and the result is true.
   */
  async play(name: Name, isCaught = false): Promise<boolean> {
    this._clear();
    director.resume();
    director.speed = isCaught ? 3 : 1;
    const { caption, show, watch } = this.playOf(name);
    const told = this.stage.addChild(instantiate(caption));
    told.zIndex = IN_FRONT;
    fitText(told.need('skill').needComponent(RichText), told.height - 8);
    return new Promise<boolean>((done) => {
      watch.onArrive = () => {
        if (!isCaught) return;
        watch.onArrive = () => {};
        director.speed = 0.4;
        tween(told)
          .delay(FULL_BLOOM)
          .call(() => {
            director.pause();
            done(true);
          })
          .start();
      };
      void show(told, () => done(false)).then((clear) => {
        this._clear = () => {
          clear();
          told.destroy();
        };
      });
    });
  }
}

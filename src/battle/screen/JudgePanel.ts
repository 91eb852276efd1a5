import { Component, instantiate, Label, type Node, type NodeSpec, tween, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { lingering } from './pace';

/** The highest of the random numbers that are shown while it counts. */
const MOST = 999;
const OPENING = 0.2;
const GOOD = 0x8cf03c;
const BAD = 0xff5a3c;

/** Adds up the attack of a row before everybody's eyes, and says whether it may go on. */
export class JudgePanel extends Component {
  static override readonly className: string = 'JudgePanel';

  private _number!: Label;
  private _isCounting = true;

  override onLoad(): void {
    this._number = this.node.need('board/total').needComponent(Label);
  }

  judge(total: number, most: number, seconds: number): void {
    const { node } = this;
    const isPassed = total <= most;
    node.need('board/most').needComponent(Label).text = `上限 ${most}`;
    const pace = lingering();
    const verdict = node.need('verdict');
    const label = verdict.needComponent(Label);
    label.text = isPassed ? '放行' : '有罪';
    label.color = isPassed ? GOOD : BAD;
    const stamp = (): void => {
      this._isCounting = false;
      this._number.text = String(total);
      this._number.color = isPassed ? GOOD : BAD;
      verdict.active = true;
      tween(verdict)
        .to(0.5 * pace, { scale: 1 }, 'elasticOut')
        .start();
    };
    node.scale = 0;
    tween(node)
      .to(OPENING, { scale: 1 }, 'backOut')
      .delay(seconds - OPENING)
      .call(stamp)
      .delay(1.5 * pace)
      .to(0.5, { opacity: 0 })
      .call(() => node.destroy())
      .start();
  }

  override update(): void {
    if (this._isCounting) this._number.text = String(1 + Math.floor(Math.random() * MOST));
  }
}

const panel: NodeSpec = group('judge', { extra: [use(JudgePanel)] }, [
  box('board', boxes.toast, { size: [330, 122] }, [
    icon('att', 'resLaterLoad/textures/mark/att', { size: [54, 54], at: [-116, 0] }),
    text('title', '攻击总和', { font: 22, color: color.sand, at: [20, 36] }),
    text('total', '0', { font: 50, outlined: true, isLively: true, at: [20, -6] }),
    text('most', '', { font: 20, color: color.sand, at: [20, -40] }),
  ]),
  text('verdict', '', { font: 74, outlined: true, angle: 12, at: [136, -30], scale: 3, active: false }),
]);

export const judgePanel = (at: readonly [x: number, y: number]): Node => instantiate({ ...panel, at });

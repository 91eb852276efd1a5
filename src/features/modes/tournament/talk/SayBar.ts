import { EditBox, services } from '#engine';
import { gg } from '#src/framework/gg';
import { BaseClass } from '#src/ui/base/BaseClass';

/** Least time between two messages, in real time however fast the fight behind the field runs. */
const PAUSE_MS = 3000;

/** A text field with its send button. A message appears when the server sends it back. */
export class SayBar extends BaseClass {
  static override readonly className: string = 'SayBar';

  say: (text: string) => void = () => {};
  private _last = Number.NEGATIVE_INFINITY;

  _onBtSend(): void {
    const field = this.$('_words', EditBox)!;
    const text = field.text.trim();
    const now = services.wall.now();
    if (now - this._last < PAUSE_MS) gg.tzUtils.showToast('请待会儿再发送!');
    else if (text) {
      this._last = now;
      field.text = '';
      this.say(text);
    }
  }
  _onBtFace(): void {
    gg.tzUtils.showToast('敬请期待!');
  }
}

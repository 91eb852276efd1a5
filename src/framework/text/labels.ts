import { type Label, type Node, type Tween, tween } from '#engine';

const SECONDS_PER_LETTER = 0.05;

/** The tween that enlarges or shrinks each label for its last count. */
const pulses = new WeakMap<Label, Tween<Node>>();

/** Counts a label from one number to the other, `step` seconds for each; the last count of a label wins. */
export function textEffect(
  label: Label,
  from: number,
  to: number,
  step = SECONDS_PER_LETTER,
  done?: (() => void) | null,
): void {
  const before = pulses.get(label);
  before?.stop();
  const scaleTo = (scale: number): Tween<Node> => {
    const pulse = tween(label.node).to(0.2, { scale }).start();
    pulses.set(label, pulse);
    return pulse;
  };
  label.text = String(from);
  if (from === to) {
    // The count before, which ends here, has made the label large.
    if (before) scaleTo(1);
    done?.();
    return;
  }
  const pulse = scaleTo(1.5);
  const isLast = (): boolean => pulses.get(label) === pulse;
  tween(label)
    .value(Math.abs(to - from) * step, from, to, (value) => {
      if (isLast()) label.text = String(Math.ceil(value));
    })
    .call(() => {
      if (isLast()) {
        pulse.stop();
        scaleTo(1);
      }
      done?.();
    })
    .start();
}

/** Types the text letter by letter; a second text takes the place of the first. */
export function timerShowStr(label: Label, text: string, done?: (() => void) | null): void {
  label.unscheduleAll();
  label.text = '';
  const letters = [...text];
  if (letters.length === 0) {
    done?.();
    return;
  }
  let shown = 0;
  label.schedule(
    () => {
      shown++;
      label.text = letters.slice(0, shown).join('');
      if (shown === letters.length) done?.();
    },
    SECONDS_PER_LETTER,
    { times: letters.length },
  );
}

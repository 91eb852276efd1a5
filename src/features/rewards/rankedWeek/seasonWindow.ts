import type { ComponentSpec, NodeSpec } from '#engine';
import { box, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { boxes, color, textSize } from '#src/ui/kit/look';
import type { Light } from '#src/ui/kit/scenery';
import { outside, popup } from '#src/ui/kit/windows';
import { gardens } from './gardens';

const WINDOW = [920, 600] as const;

/** The window of a hub around the adventure's ranking. */
export const seasonWindow = (
  title: string,
  panel: ComponentSpec,
  lights: readonly Light[],
  more: readonly NodeSpec[] = [],
): NodeSpec =>
  popup(title, { size: WINDOW, panel, behind: [outside] }, [
    gardens(WINDOW, lights),
    hubPages(),
    box('clock', { ...boxes.pill, radius: 19 }, { size: [364, 38], at: [-250, 242] }, [
      text('_timeLabel', '', { font: textSize.small, color: color.white, box: [340, 30] }),
    ]),
    hubTabs({ size: [146, 560], tab: [146, 96], gap: 12, icons: true, at: [-531, 0] }),
    ...more,
  ]);

/** Offers to ask the server again; for an `AskingPage`. */
export const askAgain = (y = 0): NodeSpec =>
  blueButton('_btAgain$', '重新加载', { at: [0, y], font: textSize.normal, active: false });

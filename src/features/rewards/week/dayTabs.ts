import { Button, type Node, type NodeSpec, use } from '#engine';
import { gg } from '#src/framework/gg';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { tabPlate } from '#src/ui/kit/cards';

const DAYS = [1, 2, 3, 4, 5, 6, 7];
const GAP = 10;

/** The days of a week, side by side. A tap calls `_onBtDay` with the day. */
export const dayTabs = (width: number, place: Place): NodeSpec =>
  group(
    '_days',
    place,
    DAYS.map((n) =>
      tabPlate(`_btDay#${n}$`, { size: [width, 54], at: [(n - 4) * (width + GAP), 0], extra: [use(Button)] }, [
        text('label', `第${n}天`, { font: 22, at: [0, 1], box: [width - 20, 36] }),
        icon('lock', 'resComm/textures/symbol/lock', { size: [26, 26], at: [width / 2 - 6, 18] }),
        redPoint({ at: [width / 2 - 6, 20], active: false }),
      ]),
    ),
  );

export function drawDays(tabs: Node, chosen: number, today: number, isRed: (day: number) => boolean): void {
  for (const [i, tab] of tabs.children.entries()) {
    const day = i + 1;
    tab.needComponent(BoxSwitch).index = day === chosen ? 1 : 0;
    tab.need('red').active = isRed(day);
    tab.need('lock').active = day > today + 1;
  }
}

/** Tomorrow's tasks can be seen, later ones can't: the player is told when. */
export function isTooEarly(day: number, today: number): boolean {
  const early = day - today - 1;
  if (early > 0) gg.tzUtils.showToast(`再登陆${early}天，即可开启~`);
  return early > 0;
}

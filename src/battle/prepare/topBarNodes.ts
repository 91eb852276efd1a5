import type { NodeSpec } from '#engine';
import { atEdge, group, icon, text, withMore } from '#src/ui/kit/basic';
import { blueButton, plainButton, symbolButton } from '#src/ui/kit/buttons';
import { priceTag, tierBadge } from '#src/ui/kit/cards';
import { buttonShade } from '#src/ui/kit/look';
import { badge, counter } from '#src/ui/kit/meters';

/** Where the run stands: lives, and what a loss costs; wins; the round, with the highest tier of its shop; sunshine. */
export const topBar: readonly NodeSpec[] = [
  group('leftBtn', { size: [300, 46], at: [-394, 321], extra: [atEdge({ left: 96, top: 16 })] }, [
    counter('topYz', 'resComm/textures/symbol/heartFull', { at: [-90, 0], size: [120, 46] }),
    badge('failNum', '失败-1', { at: [-62, -25], font: 17 }),
    counter('topS', 'resComm/textures/currency/cup', { at: [61, 0], size: [150, 46] }),
  ]),
  group('top', { size: [300, 46], at: [0, 321], extra: [atEdge({ top: 16 })] }, [
    text('roundNum', '', { font: 32, outlined: true, at: [-20, 0] }),
    tierBadge('nextTip', 1, { side: 38, at: [73, 0] }),
  ]),
  counter('topYg', 'resComm/textures/currency/sunshine', {
    at: [535, 321],
    size: [150, 46],
    extra: [atEdge({ right: 30, top: 16 })],
  }),
  group('ygChange', { size: [150, 40], at: [535, 272], extra: [atEdge({ right: 30, top: 68 })] }, [
    text('ygSubLabel', '', { font: 30, outlined: true, active: false }),
  ]),
];

export const refreshButton = withMore(
  blueButton('refreshBtn', '', { at: [-180, 0], size: [200, 70] }),
  text('caption', '刷新', { font: 30, edge: buttonShade.blue, at: [-42, 1] }),
  // The price has a group of its own, since it shakes around x = 0.
  group('price', { at: [42, 1] }, [priceTag('num', '-1', { size: [72, 38] })]),
  badge('free', '免费', { at: [76, 34], active: false }),
);

/** The first look of a run is free, the others are for a video or an item. */
export const scoutButton = withMore(
  blueButton('watchPreNode', '侦查', { at: [560, 180], size: [120, 60], extra: [atEdge({ right: 30, top: 150 })] }),
  badge('mfk', '免费', { at: [46, 30] }),
  icon('kgg', 'resComm/textures/symbol/video', { size: [30, 30], at: [48, 28] }),
);

/** For testers alone. */
export const debugButton = plainButton('debug', 'bug', {
  size: [80, 40],
  font: 17,
  at: [400, 321],
  active: false,
  extra: [atEdge({ right: 200, top: 18 })],
});

/** Opens the rewards that the run can bring. */
export const rewardsButton = symbolButton('rewardsBtn', 'resComm/textures/scene/present', 'blue', {
  at: [580, 36],
  size: [60, 60],
  extra: [atEdge({ right: 30, top: 294 })],
});

/** Opens the guide, which tells what makes a good team. */
export const guideButton = (top = 222): NodeSpec =>
  symbolButton('gbaBtn', 'resMainUI/textures/button/btGba', 'blue', {
    at: [580, 330 - top],
    size: [60, 60],
    extra: [atEdge({ right: 30, top })],
  });

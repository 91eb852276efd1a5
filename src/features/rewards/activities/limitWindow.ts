import { type ComponentSpec, type NodeSpec, TouchBlocker, use } from '#engine';
import { askAgain } from '#src/features/rewards/rankedWeek/seasonWindow';
import { fill, group, withMore } from '#src/ui/kit/basic';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { type PopupOptions, popup } from '#src/ui/kit/windows';

const WINDOW = [920, 590] as const;

/** The window of an `ActivityHub`. */
export const limitWindow = (
  title: string,
  panel: ComponentSpec,
  more: readonly NodeSpec[] = [],
  close?: PopupOptions['close'],
): NodeSpec =>
  withMore(
    popup(title, { size: WINDOW, panel, close }, [
      hubTabs({ size: [150, 580], tab: [150, 92], gap: 6, at: [-536, 0], icons: true }),
      hubPages({ at: [0, -14] }),
      ...more,
    ]),
    group('_block', { size: [1280, 720], extra: [fill, use(TouchBlocker)], active: false }),
  );

const PAGE = [860, 500] as const;

/** The nodes of an `ActivityPage`. The pieces are hidden until the server has told what they show. */
export const activityPage = (page: ComponentSpec, pieces: readonly NodeSpec[]): NodeSpec =>
  group('root', { size: PAGE, extra: [page] }, [group('_known', { size: PAGE, active: false }, pieces), askAgain()]);

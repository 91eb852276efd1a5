import { Mask, type NodeSpec, ref, use } from '#engine';
import { box, group } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { garden, type Light, still } from '#src/ui/kit/scenery';
import { CustomToggle } from '#src/ui/widgets/CustomToggle';

const RIM = 12;

/** A garden that fills a window of this size, in one of several lights: `_light` is their `CustomToggle`. */
export function gardens(window: readonly [width: number, height: number], lights: readonly Light[]): NodeSpec {
  const size = [window[0] - 2 * RIM, window[1] - 2 * RIM] as const;
  // As wide as on the whole screen, so that nothing in the sky is cut.
  const scale = size[0] / 1280;
  const view = (light: Light, i: number): NodeSpec =>
    group(`light${i}`, { size: [1280, size[1] / scale], scale, active: i === 0 }, still(garden({ light })));
  const extra = [
    use(Mask, { shape: 'rounded', radius: 20 }),
    use(CustomToggle, { nodes: lights.map((_, i) => ref(`light${i}`)) }),
  ];
  // The rim hides the rough edge of the mask.
  const rim = box('rim', { radius: 22, edge: { color: color.sand, width: 5 } }, { size: [size[0] + 4, size[1] + 4] });
  return group('view', { size }, [group('_light', { size, extra }, lights.map(view)), rim]);
}

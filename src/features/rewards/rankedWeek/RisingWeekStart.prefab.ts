import { use, WayOut } from '#engine';
import { box, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { day, turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { gardens } from './gardens';
import { RisingWeekStart } from './RisingWeekStart';

const SIZE = [760, 570] as const;
const steps = [
  { look: 'strawberry', x: 0, height: 130, fill: [0xffdf7a, 0xf09a1a] },
  { look: 'broccoli', x: -150, height: 92, fill: [0xdfe6ee, 0x8d99aa] },
  { look: 'juzi', x: 150, height: 70, fill: [0xf3bd97, 0xb9683a] },
] as const;
const GROUND = -46;

const panel = use(RisingWeekStart);

export default popup('冲榜活动开启', { size: SIZE, panel, close: false, behind: [turningRays(1150)] }, [
  gardens(SIZE, [day]),
  ...steps.flatMap(({ fill, height, look, x }, i) => [
    box(`step${i + 1}`, { fill, radius: 12 }, { size: [140, height], at: [x, GROUND + height / 2] }, [
      text('number', String(i + 1), { font: 46, outlined: true }),
    ]),
    spirit(look, { at: [x, GROUND + height], scale: i === 0 ? 1.05 : 0.85 }),
  ]),
  box('field', { ...boxes.field, fillAlpha: 0.9 }, { size: [660, 86], at: [0, -106] }, [
    text('call', '赢得奖杯，冲上每周乱斗排行榜！', { box: [620, 34], at: [0, 17] }),
    text('when', '每周一结算，奖励通过邮件发放', { font: textSize.small, color: color.softInk, at: [0, -19] }),
  ]),
  greenButton('_btClose$', '知道了', { size: [220, 72], at: [0, -212], extra: [use(WayOut)] }),
]);

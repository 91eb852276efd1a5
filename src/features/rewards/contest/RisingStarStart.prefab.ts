import { Label, ref, use, WayOut } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { boxes, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { gardens } from '../rankedWeek/gardens';
import { phases } from './phases';
import { RisingStarStart } from './RisingStarStart';

const SIZE = [720, 540] as const;
const panel = use(RisingStarStart, { title: ref('titlePlate/title', Label) });
const lights = phases.map(({ light }) => light);

export default popup(phases[0]!.name, { size: SIZE, panel, close: false, behind: [turningRays(1100)] }, [
  gardens(SIZE, lights),
  spirit('broccoli', { at: [-210, -60], scale: 0.9 }),
  spirit('juzi', { at: [210, -60], scale: 0.9 }),
  icon('cup', 'resComm/textures/currency/cup', { size: [170, 170], at: [0, 54] }),
  box('field', { ...boxes.field, fillAlpha: 0.9 }, { size: [640, 76], at: [0, -102] }, [
    text('_call', '', { box: [600, 40] }),
  ]),
  box('clock', { ...boxes.pill, radius: 22 }, { size: [230, 44], at: [0, 192] }, [
    text('before', '剩余', { color: color.white, align: 'right', at: [-34, 0] }),
    text('_countDownLabel', '', { font: 30, color: 0xffdf80, box: [60, 40] }),
    text('after', '小时', { color: color.white, align: 'left', at: [34, 0] }),
  ]),
  greenButton('_btConfirm$', '确定', { size: [220, 72], at: [0, -198], extra: [use(WayOut)] }),
]);

import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Label, ref, use, WayOut } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { box, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { gardens } from '../rankedWeek/gardens';
import { phases } from './phases';
import { RisingStarEnd } from './RisingStarEnd';

const SIZE = [720, 540] as const;
const panel = use(RisingStarEnd, { title: ref('titlePlate/title', Label) });
const medals = [1, 2, 3].map((place) => pictureAt(`resComm/textures/symbol/medal${place}`, 96, 96));
/** Flags for the first three places, and one for all others. */
const flags = ([0xf7b32b, 0x9fb2c2, 0xc98552, 0x5a9fd8] as const).map(
  (fill): BoxStyle => ({ fill, radius: 18, edge: { color: color.white, width: 4 } }),
);
const lights = phases.map(({ light }) => light);

export default popup('乱斗精英赛结束', { size: SIZE, panel, close: false, behind: [turningRays(1100)] }, [
  gardens(SIZE, lights),
  group('_flag', { at: [0, 160] }, [
    plate('tail', flags, { size: [80, 68], at: [-206, -14] }),
    plate('tail', flags, { size: [80, 68], at: [206, -14] }),
    plate('cloth', flags, { size: [400, 84] }),
  ]),
  icon('_rankIcon', '', { size: [96, 96], at: [-130, 160], extra: [use(CustomSprite, { spriteFrame: medals })] }),
  text('_rankLabel', '', { font: 62, outlined: true, box: [250, 80], at: [36, 160] }),
  box('player', boxes.field, { size: [460, 96], at: [0, 54] }, [
    headIcon('_headIcon', { side: 74, at: [-172, 0] }),
    text('_nameLabel', '', { align: 'left', at: [-118, 18], box: [300, 34] }),
    icon('mark', 'resComm/textures/currency/cup', { size: [30, 30], at: [-102, -20] }),
    text('_rewardLabel', '', { color: color.softInk, align: 'left', at: [-80, -20], box: [200, 32] }),
  ]),
  box('field', { ...boxes.field, fillAlpha: 0.86 }, { size: [620, 122], at: [0, -80] }, [
    rows('_rewardList', { row: rewardItemNew, gap: 22, scale: 0.78 }),
  ]),
  greenButton('_btConfirm$', '确定', { size: [220, 72], at: [0, -208], extra: [use(WayOut)] }),
]);

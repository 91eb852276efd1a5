import { Button, Skeleton, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { group, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { field } from '#src/ui/kit/fields';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { AvatarFrame } from './AvatarFrame';

const chosen = { ...boxes.row, edge: { color: color.green, width: 5 } };

const effect = use(Skeleton, { autoPlay: 'idle' });

const frame = plate('_btFrame$', [boxes.row, chosen], { size: [122, 122], extra: [use(BaseClass), use(Button)] }, [
  icon('_icon', '', { size: [96, 96] }),
  group('_effect', { extra: [effect] }),
  icon('_locked', 'resComm/textures/symbol/lock', { size: [36, 36], at: [34, -34] }),
  badge('_using', '使用中', { at: [0, -48], color: color.green, font: 17 }),
]);

export default popup('头像框', { size: [620, 500], panel: use(AvatarFrame) }, [
  list('_frames', { row: frame, columns: 2, size: [264, 398], gap: 12, at: [-138, -12] }),
  field('shown', { size: [260, 390], at: [150, -12] }, [
    icon('head', 'resComm/textures/loadSp/head2', { size: [104, 104], at: [0, 104] }),
    icon('_frame', '', { size: [128, 128], at: [0, 104] }),
    group('_headEffect', { at: [0, 104], scale: 1.3, active: false, extra: [effect] }),
    text('_name', '', { font: 28, box: [210, 40], at: [0, 10] }),
    text('_way', '', { font: 19, box: 246, lineHeight: 28, at: [0, -44] }),
    text('_timeLeft', '', { font: 18, color: color.softInk, box: [210, 26], at: [0, -90], active: false }),
    greenButton('_btWear$', '穿戴', { size: [170, 62], at: [0, -144], active: false }),
  ]),
]);

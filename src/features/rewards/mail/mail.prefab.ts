import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { field } from '#src/ui/kit/fields';
import { list } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { Mail } from './Mail';

export default popup('奖励领取', { size: [760, 540], panel: use(Mail) }, [
  text('_name', '', { font: 28, box: [640, 40], at: [0, 188] }),
  field('paper', { size: [660, 160], at: [0, 78] }, [
    richText('_text', '', { font: 22, color: 0x475fd9, width: 610, lineHeight: 32, align: 'center' }),
  ]),
  text('_date', '', { font: 18, color: color.softInk, align: 'right', at: [320, -18] }),
  // Six rewards fit. If there are more, as after a season, the next one shows at the edge.
  list('_rewards', {
    row: rewardItemNew,
    size: [885, 134],
    gap: 12,
    at: [0, -96],
    scale: 0.8,
    horizontal: true,
    centred: true,
  }),
  greenButton('_btReceive$', '领取', { at: [0, -206] }),
]);

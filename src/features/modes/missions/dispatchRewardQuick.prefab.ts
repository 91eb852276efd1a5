import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { quickHours } from '#src/network/messages/requests/dispatchNew';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { field } from '#src/ui/kit/fields';
import { rows } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { DispatchRewardQuick } from './DispatchRewardQuick';

const { withCard, without } = quickHours;
const OFFER = `<b><color=#000000>立即获得</color><color=#dc7324>${without}小时</color><color=#000000>挂机奖励月卡增加至</color><color=#dc7324>${withCard}个小时</color></b>`;

export default popup('快速奖励', { size: [720, 520], panel: use(DispatchRewardQuick) }, [
  richText('_mesRichText', OFFER, { font: 26, align: 'center', at: [0, 176] }),
  field('field', { size: [640, 190], at: [0, 42] }, [
    icon('_boxNode', 'resComm/textures/scene/present', { size: [96, 96], at: [-246, 0], active: false }),
    rows('_rewards', { row: rewardItemNew, gap: 10, size: [640, 120], scale: 0.74, at: [56, 0] }),
    text('_none', '', { font: 24, color: color.faintInk }),
  ]),
  text('_lqCs', '', { font: 24, at: [0, -92] }),
  greenButton('_btGetQuick$', '领取', { size: [250, 74], at: [0, -172] }),
  group('cost', { at: [170, -172] }, [
    icon('icon', 'resComm/textures/currency/TL', { size: [40, 40] }),
    text('_costStr', '', { font: 26, align: 'left', at: [24, 0] }),
  ]),
]);

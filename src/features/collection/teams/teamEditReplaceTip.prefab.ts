import { use } from '#engine';
import { icon, richText, withMore } from '#src/ui/kit/basic';
import { blueButton, checkBox, greenButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { row, rows } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { tierMark } from '../cultivate/collectionCards';
import { SPIRIT, spiritCell } from './spiritCell';
import { TeamEditReplaceTip } from './TeamEditReplaceTip';

const spirit = (name: string, x: number) =>
  calling(
    withMore(spiritCell(name, { at: [x, 0] }), tierMark('_tier', 28, { at: [12 - SPIRIT / 2, SPIRIT / 2 - 12] })),
    TeamEditReplaceTip,
    'onShowPlant',
  );

const pair = row({ size: [290, 100] }, [
  spirit('new', -88),
  icon('arrow', 'resComm/textures/symbol/arrow', { size: [40, 40] }),
  spirit('old', 88),
]);

export default popup('新精灵', { size: [760, 540], panel: use(TeamEditReplaceTip) }, [
  richText('_text', '', { font: 23, width: 640, lineHeight: 34, at: [0, 180], align: 'center' }),
  rows('_pairs', { row: pair, columns: 2, gap: 16, at: [0, 130] }),
  checkBox('_never$', '不再提醒', { at: [-60, -142] }),
  calling(blueButton('btnEditor$', '前往编队', { at: [-130, -206] }), TeamEditReplaceTip, 'onClickToTeamEdit'),
  calling(greenButton('btnReplace$', '替换', { at: [130, -206] }), TeamEditReplaceTip, 'onClickReplace'),
]);

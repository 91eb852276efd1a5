import { use } from '#engine';
import { atEdge, box, fill, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { AssistInFightingPlants } from './AssistInFightingPlants';

const ROW = [820, 95] as const;

const helper = row({ size: ROW }, [
  box(
    '_own',
    { fill: 0xffedb0, radius: 14, edge: { color: 0xf0a92f, width: 4 } },
    {
      size: ROW,
      extra: [fill],
      active: false,
    },
  ),
  icon('_head', '', { size: [62, 62], at: [-358, 10] }),
  text('_name', '', { font: 17, color: color.softInk, box: [104, 24], at: [-358, -33] }),
  text('_star', '', { font: 21, align: 'left', at: [-300, 28], extra: [atEdge({ top: 6 })] }),
  richText('_effect', '', {
    font: 20,
    width: 490,
    lineHeight: 25,
    anchor: [0, 1],
    at: [-300, 11],
    extra: [atEdge({ top: 36 })],
  }),
  symbolButton('_btLook$', 'resComm/textures/symbol/search', 'blue', { size: [50, 44], at: [222, 0] }),
  greenButton('_btPick$', '', { size: [136, 54], font: 23, at: [322, 0] }),
]);

export default popup('助战精灵', { size: [880, 610], panel: use(AssistInFightingPlants) }, [
  list('_list', { row: helper, size: [836, 530], gap: 8, at: [0, -14] }),
]);

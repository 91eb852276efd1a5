import { Button, use } from '#engine';
import { plantTile } from '#src/features/collection/looks/plantTile';
import { greenButton, tabs } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { emptyNote } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { chosenFrame } from './chosenFrame';
import { GageChoosePlant } from './GageChoosePlant';

const PLANT = [136, 170] as const;

export default popup('选择精灵', { size: [860, 640], panel: use(GageChoosePlant) }, [
  tabs('_tabs', { ordinary: '普通', rare: '稀有', superRare: '超稀有' }, { size: [170, 54], at: [0, 236] }),
  list('_list', {
    row: plantTile('_btPlant$', { size: PLANT, extra: [use(Button)] }, [chosenFrame(PLANT)]),
    size: [780, 384],
    columns: 5,
    gap: [16, 14],
    at: [0, 4],
  }),
  emptyNote('_note', 'juzi'),
  greenButton('_btConfirm$', '确定', { size: [240, 70], at: [0, -256] }),
]);

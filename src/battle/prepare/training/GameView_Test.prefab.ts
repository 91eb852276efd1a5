import { prepareView } from '#src/battle/prepare/prepareView';
import { atEdge } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { TestGamePlay } from './TestGamePlay';

const edit = blueButton('editBtn$', '设置', {
  size: [120, 60],
  at: [560, 240],
  extra: [atEdge({ right: 30, top: 84 })],
});

export default prepareView(TestGamePlay, { more: [calling(edit, TestGamePlay, 'onBtnEdit')] });

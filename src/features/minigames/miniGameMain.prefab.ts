import { Button, use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { row, rows } from '#src/ui/kit/lists';
import { textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { MiniGameMain } from './MiniGameMain';

const game = row({ size: [240, 290], extra: [use(Button)] }, [
  icon('_gameIcon', '', { size: [190, 190], at: [0, 30] }),
  text('_gameName', '', { font: textSize.big, box: [220, 44], at: [0, -106] }),
]);

export default popup('小游戏', { size: [860, 420], panel: use(MiniGameMain) }, [
  rows('_games', { row: { ...game, name: '_btGame$' }, gap: 20, at: [0, -8] }),
]);

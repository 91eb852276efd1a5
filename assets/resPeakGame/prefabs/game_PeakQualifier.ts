import { levelView } from '#src/battle/fight/level/levelView';
import { preliminaryGround } from '#src/features/modes/tournament/grounds';
import { GameFighting_PeakQualifier } from '#src/features/modes/tournament/trial/GameFighting_PeakQualifier';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';

export default levelView(GameFighting_PeakQualifier, {
  ground: [preliminaryGround],
  more: [
    group('harm', { size: [296, 70], at: [476, 216], extra: [atEdge({ right: 16, top: 104 })] }, [
      box('att', boxes.attack, { size: [70, 30], at: [105, 18] }, [
        text('label', '', { font: 18, color: color.white, box: [60, 26] }),
      ]),
      progress('hp', { size: [204, 30], at: [-38, 18], text: '', dark: true, tone: 'green' }),
      text('done', '', { font: 22, outlined: true, at: [0, -18] }),
    ]),
  ],
});

import { levelView } from '#src/battle/fight/level/levelView';
import { GameFighting_PeakQualifier } from '#src/features/modes/tournament/trial/GameFighting_PeakQualifier';
import { atEdge, group, text } from '#src/ui/kit/basic';
import { progress } from '#src/ui/kit/meters';

export default levelView(GameFighting_PeakQualifier, {
  more: [
    group('harm', { size: [296, 70], at: [476, 216], extra: [atEdge({ right: 16, top: 104 })] }, [
      progress('hp', { size: [280, 30], at: [0, 18], text: '', dark: true, tone: 'green' }),
      text('done', '', { font: 22, outlined: true, at: [0, -18] }),
    ]),
  ],
});

import type { NodeSpec } from '#engine';
import { group, icon, text } from '#src/ui/kit/basic';
import { plate, rarities } from '#src/ui/kit/cards';
import { color, rarityColor, textSize } from '#src/ui/kit/look';

const STAR = 'resComm/textures/symbol/starFull';

const plates = rarities.map((rarity) => ({
  fill: rarityColor(rarity),
  radius: 14,
  edge: { color: color.white, width: 3, alpha: 0.8 },
}));

const besideStar: readonly NodeSpec[] = [
  icon('star', STAR, { size: [30, 30], at: [-13, 1] }),
  text('level', '', { font: textSize.small, outlined: true, align: 'left', at: [3, 0] }),
];

export default group('starCom', { size: [64, 44] }, [
  group('con1', { size: [44, 44] }, [
    icon('star', 'resComm/textures/symbol/starLevel', { size: [48, 48] }),
    text('level', '', { font: textSize.tiny, outlined: true, at: [0, -2] }),
  ]),
  group('con2', { size: [64, 32] }, besideStar),
  group('con3', { size: [64, 32] }, [plate('bg1', plates, { size: [64, 30] }), ...besideStar]),
]);

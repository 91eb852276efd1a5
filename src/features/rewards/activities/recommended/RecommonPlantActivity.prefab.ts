import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Clip, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { plate, rarities } from '#src/ui/kit/cards';
import { clips, move } from '#src/ui/kit/clips';
import { hubTabs } from '#src/ui/kit/hubs';
import { rows } from '#src/ui/kit/lists';
import { boxes, color, rarityColor } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { RecommonPlantActivity } from './RecommonPlantActivity';

const lands = new Clip('lhcc', 0.7, {
  tracks: [
    move('present', 'y', [0, 460, 'quadIn'], [0.35, 0], [0.5, 46, 'sineInOut'], [0.65, 0]),
    move('present', 'scale', [0, 1], [0.35, 1], [0.42, 0.86], [0.55, 1.04], [0.7, 1]),
    move('light', 'opacity', [0, 0], [0.35, 0], [0.7, 255]),
  ],
});
const bursts = new Clip('lhcc2', 1.08, {
  tracks: [
    move('present', 'angle', [0, 0], [0.1, 8], [0.22, -8], [0.34, 10], [0.46, -10], [0.56, 8], [0.66, 0]),
    move('present', 'scale', [0, 1], [0.66, 0.9], [0.9, 1.7, 'quadOut'], [1.08, 2]),
    move('present', 'opacity', [0, 255], [0.8, 255], [1.08, 0]),
    move('light', 'scale', [0, 1], [0.66, 1], [1.08, 1.8]),
    move('light', 'opacity', [0, 255], [0.8, 255], [1.08, 0]),
  ],
});
/** Plates of the plant's name, by rarity. */
const names = rarities.map((rarity) => ({
  fill: rarityColor(rarity),
  radius: 25,
  edge: { color: color.white, width: 3 },
}));

const present = group('_present', { active: false, extra: [clips(lands, bursts)] }, [
  turningRays(460),
  icon('present', 'resComm/textures/scene/present', { size: [180, 180] }),
]);

export default popup('推荐精灵', { size: [820, 480], panel: use(RecommonPlantActivity), behind: [present] }, [
  hubTabs({ size: [164, 360], icons: true, at: [-492, 0] }),
  group('rays', { at: [-200, 30] }, [turningRays(400, { opacity: 190 })]),
  group('_plant', { size: [224, 224], at: [-200, -76] }),
  plate('_rarity', names, { size: [280, 50], at: [-200, -160] }),
  badge('_super', '超稀有', { font: 22, color: rarityColor(3), at: [-320, 150], active: false }),
  text('_name', '', { font: 32, outlined: true, box: [264, 44], at: [-200, -160] }),
  symbolButton('_btLook$', 'resComm/textures/symbol/search', 'blue', { size: [54, 54], round: true, at: [-66, 140] }),
  box('ground', boxes.row, { size: [390, 140], at: [186, 44] }, [
    rows('_rewards', { row: rewardItemNew, gap: 14, scale: 0.7 }),
  ]),
  text('_time', '', { font: 22, color: color.softInk, at: [186, -58] }),
  priceButton('_btBuy$', { size: [240, 72], at: [186, -136] }),
]);

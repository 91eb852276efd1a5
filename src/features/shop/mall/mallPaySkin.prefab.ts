import { type NodeSpec, use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { attackPill, healthPill } from '#src/ui/kit/cards';
import { cardStyle } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { MallPaySkin } from './MallPaySkin';
import { starRow } from './ownPlant';

const side = (name: string, rarity: number, x: number): NodeSpec =>
  box(name, cardStyle(rarity), { size: [200, 226], at: [x, 50] }, [
    icon('icon', '', { size: [150, 150], at: [0, 24] }),
    attackPill('attack', '', { size: [72, 38], at: [-46, -82] }),
    healthPill('health', '', { size: [72, 38], at: [46, -82] }),
  ]);

export default popup('精灵皮肤', { size: [640, 520], panel: use(MallPaySkin) }, [
  text('_name', '', { font: 28, at: [0, 192] }),
  side('_plain', 1, -140),
  icon('arrow', 'resComm/textures/symbol/arrow', { size: [46, 46], at: [0, 50] }),
  side('_dressed', 3, 140),
  starRow('_stars', -88),
  text('_info', '', { font: 22, box: [560, 32], at: [0, -126] }),
  priceButton('_offer', { size: [226, 64], at: [0, -192] }),
]);

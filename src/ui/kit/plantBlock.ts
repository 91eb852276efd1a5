import { Label, Layout, type NodeSpec, RichText, ref, use } from '#engine';
import { BoxSwitch } from '../cards/BoxSwitch';
import { ShowPlantInfo } from '../cards/ShowPlantInfo';
import { CustomSprite } from '../widgets/CustomSprite';
import { box, group, icon, type Place, pictureAt, richText, text } from './basic';
import { attackPill, healthPill, plate, rarities, schoolPicture, tierPicture } from './cards';
import { boxes, cardStyle, textSize } from './look';

const SIZE = [640, 300] as const;
const STARS = 15;
const schools = [1, 2, 3, 4, 5].map((school) => pictureAt(schoolPicture(school), 44, 44));
const tiers = [1, 2, 3, 4, 5, 6].map((tier) => pictureAt(tierPicture(tier), 44, 44));
const stars = ['starEmpty', 'starFull'].map((star) => pictureAt(`resComm/textures/symbol/${star}`, 24, 24));

const switching = (name: string, pictures: readonly ReturnType<typeof pictureAt>[], place: Place): NodeSpec =>
  icon(name, '', {
    ...place,
    size: [pictures[0]!.width, pictures[0]!.height],
    extra: [use(CustomSprite, { spriteFrame: pictures })],
  });

/**
 * All facts of a plant; `getComponent(ShowPlantInfo).updatePlantInfo(cardId)` fills it. `mall` is for the light ground
 * of the mall.
 */
export function plantBlock(name: string, { mall = false, ...place }: Place & { mall?: boolean } = {}): NodeSpec {
  const info = use(ShowPlantInfo, {
    labName: ref('labName', Label),
    nodeBoss: ref('nodeBoss'),
    icon: ref('icon'),
    rank: ref('rank', CustomSprite),
    quality: ref('quality', BoxSwitch),
    atk: ref('atk/label', Label),
    blood: ref('blood/label', Label),
    labType: ref('labType', Label),
    layoutLevel: ref('layoutLevel', Layout),
    typeIcon: ref('typeIcon', CustomSprite),
    labDetail: ref('labDetail', RichText),
    skill: ref('skill'),
    isMallEnter: mall,
  });
  const skill = mall ? boxes.field : { ...boxes.pill, fillAlpha: 0.88, radius: 16 };
  return group(name, { size: SIZE, ...place, extra: [info, ...(place.extra ?? [])] }, [
    plate('quality', rarities.map(cardStyle), { size: [220, 296], at: [-210, 0] }, [
      icon('icon', '', { size: [176, 176], at: [0, 20] }),
      group('nodeBoss', {}, [switching('rank', tiers, { at: [-80, 118] })]),
      switching('typeIcon', schools, { at: [80, 118] }),
      attackPill('atk', '', { size: [76, 42], at: [-54, -112] }),
      healthPill('blood', '', { size: [76, 42], at: [54, -112] }),
    ]),
    text('labName', '', { font: 34, align: 'left', box: [236, 46], at: [-84, 122] }),
    text('labType', '', { font: textSize.small, align: 'right', at: [316, 120] }),
    group(
      'layoutLevel',
      { size: [400, 26], at: [116, 80], extra: [use(Layout, { spacingX: 2.8 })] },
      Array.from({ length: STARS }, (_, i) => switching(`${i}`, stars, {})),
    ),
    box('skill', skill, { size: [404, 206], at: [116, -45] }, [
      richText('labDetail', '', { font: 24, width: 372, anchor: [0, 1], at: [-186, 90] }),
    ]),
  ]);
}

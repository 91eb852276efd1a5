import { Label, ref, Sprite, use } from '#engine';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { box, group, icon, pictureAt } from '#src/ui/kit/basic';
import { cellPlates, cornerCount, plate, rarities } from '#src/ui/kit/cards';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { LoopRotation } from '#src/ui/widgets/LoopRotation';

const size = [120, 120] as const;
const middle = { size: [78, 78], at: [0, 6] } as const;
/** Gold, silver and bronze, wide enough to hide the cell's own edge. */
const frames = [0xdd8a12, 0x7b8ba0, 0xa65a2c].map((metal) => ({ radius: 22, edge: { color: metal, width: 9 } }));
const runes = rarities.map((rarity) => pictureAt(`resIconPic/runeIcon/${rarity}`, 78, 78));

const cell = use(RewardItemNew, {
  background: ref('background', BoxSwitch),
  itemIcon: ref('itemIcon', Sprite),
  plantIcon: ref('plantIcon', Sprite),
  skinIcon: ref('skinIcon', Sprite),
  runeImg: ref('runeImg', Sprite),
  runeIcon: ref('runeIcon', CustomSprite),
  headBox: ref('headBox', Sprite),
  randomCardNumNode: ref('randomCardNumNode', Sprite),
  chooseNode: ref('chooseNode'),
  itemFrame: ref('itemFrame', BoxSwitch),
  shineNode: ref('shineNode'),
  labNum: ref('labNum', Label),
});

export default group('rewardItemNew', { size, extra: [cell] }, [
  plate('background', cellPlates, { size }),
  icon('shineNode', 'resComm/textures/commonItemImg/shine', {
    size: [104, 104],
    at: [0, 4],
    extra: [use(LoopRotation, { speed: 0.4 })],
  }),
  icon('itemIcon', '', middle),
  icon('plantIcon', '', middle),
  icon('skinIcon', '', middle),
  icon('runeImg', '', middle),
  icon('runeIcon', '', { ...middle, extra: [use(CustomSprite, { spriteFrame: runes })] }),
  icon('randomCardNumNode', '', middle),
  group('chooseNode', { size }, [
    icon('img', '', middle),
    icon('leftImg', '', { size: [40, 40], at: [-35, 35] }),
    icon('addImg', '', { size: [32, 32], at: [38, 38] }),
  ]),
  icon('headBox', '', { size: [96, 96], at: [0, 0] }),
  box('itemFrame', frames[0]!, { size: [128, 128], extra: [use(BoxSwitch, { styles: frames })] }),
  cornerCount('labNum', '', size),
]);

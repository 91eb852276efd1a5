import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { headIcon } from '#src/ui/kit/badges';
import { group, icon, text } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { row, rows } from '#src/ui/kit/lists';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { Invite } from './Invite';

const SLOT = 64;

const slot = row({ size: [SLOT, SLOT], bare: true }, [
  headIcon('_headIcon', { side: SLOT }),
  symbolButton('_btSlot$', 'resComm/textures/symbol/plus', 'plain', { size: [SLOT, SLOT] }),
]);

const tier = row({ size: [820, 116] }, [
  text('_name', '', { align: 'left', at: [-386, 32], box: [220, 32] }),
  rows('_slots', { row: slot, gap: 10, align: 'start', at: [-386, -18] }),
  rows('_reward', { row: rewardItemNew, at: [138, 0], scale: 0.76 }),
  priceButton('_btAward$', { size: [164, 60], font: 26, at: [306, 0] }),
]);

export default popup('邀请新人', { size: [900, 580], panel: use(Invite) }, [
  rows('_tiers', { row: tier, columns: 1, gap: 12, size: [820, 380], at: [0, 40] }),
  group('_btFlower$', { size: [84, 84], at: [-330, -212], extra: [use(Button)] }, [
    icon('plant', getPlantPicPath2(ActionPlant.yezi, EIconPic.plant_head)!, { size: [84, 84] }),
  ]),
  greenButton('_btInvite#1$', '邀请好友', { size: [260, 74], at: [0, -212] }),
]);

import { ActionPlant } from '#src/enums/ActionPlant';
import { lesson, plant, sign } from '#src/features/tutorial/lesson';

const apple = plant(ActionPlant.apple);

export default lesson('把道具拖到精灵身上，它会变强', [
  'resPreLoad/icon_tj_new/tj2_4',
  sign('plus'),
  apple,
  sign('arrow'),
  { picture: apple, large: true },
]);

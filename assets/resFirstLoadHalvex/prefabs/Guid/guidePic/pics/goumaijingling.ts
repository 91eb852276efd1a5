import { ActionPlant } from '#src/enums/ActionPlant';
import { lesson, plant, sign } from '#src/features/tutorial/lesson';

export default lesson('点商店里的精灵，再点场上的空位', [
  plant(ActionPlant.apple),
  sign('arrow'),
  'resComm/textures/scene/plotLight',
]);

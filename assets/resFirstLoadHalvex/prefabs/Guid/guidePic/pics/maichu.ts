import { ActionPlant } from '#src/enums/ActionPlant';
import { lesson, plant, sign } from '#src/features/tutorial/lesson';

export default lesson('卖出不需要的精灵，换回阳光', [
  plant(ActionPlant.apple),
  sign('arrow'),
  'resComm/textures/currency/sunshine',
]);

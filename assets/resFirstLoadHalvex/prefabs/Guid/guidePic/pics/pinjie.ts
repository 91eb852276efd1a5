import { ActionPlant } from '#src/enums/ActionPlant';
import { lesson, plant, sign } from '#src/features/tutorial/lesson';

const { apple, blueberry, ganzhe } = ActionPlant;

export default lesson('还有空位就继续买精灵，上满5个更强', [
  plant(ganzhe),
  plant(apple),
  plant(blueberry),
  sign('plus'),
  { picture: plant(ActionPlant.xiaonangua), large: true },
]);

import { ActionPlant } from '#src/enums/ActionPlant';
import { lesson, plant, sign } from '#src/features/tutorial/lesson';

const blueberry = plant(ActionPlant.blueberry);

export default lesson('相同的精灵会合成，变得更强', [
  blueberry,
  sign('plus'),
  blueberry,
  sign('arrow'),
  { picture: blueberry, large: true },
]);

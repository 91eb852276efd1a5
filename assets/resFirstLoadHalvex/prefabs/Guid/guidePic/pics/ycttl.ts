import { ActionPlant } from '#src/enums/ActionPlant';
import { lesson, plant, sign } from '#src/features/tutorial/lesson';

export default lesson('每买下一个苹果，桃太郎都会更强', [
  plant(ActionPlant.apple),
  sign('plus'),
  plant(ActionPlant.taozi),
  sign('arrow'),
  { picture: plant(ActionPlant.taozi), large: true },
]);

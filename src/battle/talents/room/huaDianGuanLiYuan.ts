import { PlantCategories } from '#src/enums/team';
import { Manager } from './Manager';

export class huaDianGuanLiYuan extends Manager {
  protected override readonly school = PlantCategories.Flower;
}

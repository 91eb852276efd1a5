import { PlantCategories } from '#src/enums/team';
import { Manager } from './Manager';

export class caiChangGuanLiYuan extends Manager {
  protected override readonly school = PlantCategories.Cai;
}

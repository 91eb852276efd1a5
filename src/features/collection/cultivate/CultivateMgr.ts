import { join } from '#engine';
import { single } from '#src/framework/single';
import { bindPlantSkills } from '#src/framework/text/plantSkills';
import { battleItems } from './battleItems';
import { CultivateState } from './CultivateState';
import { lookups } from './lookups';
import { newPlants } from './newPlants';
import { pictures } from './pictures';
import { plantLists } from './plantLists';
import { proficiency } from './proficiency';
import { skillSource } from './skillSource';
import { upgrades } from './upgrades';

/** The player's plants: what they are, what they cost to raise, and what waits to be done with them. */
export class CultivateMgr extends join(
  CultivateState,
  battleItems,
  lookups,
  newPlants,
  pictures,
  plantLists,
  proficiency,
  upgrades,
) {
  static get Inst(): CultivateMgr {
    return single(CultivateMgr);
  }

  constructor() {
    super();
    bindPlantSkills(skillSource(this));
  }
}

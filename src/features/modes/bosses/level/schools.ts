import { GlobalSetting } from '#src/enums/GlobalSetting';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
const USUAL_LEAST = 8;

export const schools: readonly PlantCategories[] = [Other, Guo, Flower, Ke, Cai, Ghost, Almighty];

export const leastPlants = (): number => gg.gameMgr.getGlobalConfg(GlobalSetting.bossPlants)?.globalNum ?? USUAL_LEAST;

/** Returns the plants of a school that the player can bring, rented ones included. */
export const teamOf = (school: PlantCategories): number[] => gg.userMgr.getPxDefaultTeamData(school);

/** The school of which the player has the most plants. */
export const bestSchool = (): PlantCategories =>
  schools.reduce((best, school) => (teamOf(school).length > teamOf(best).length ? school : best));

/** Makes the plants of this school the player's team from now on. */
export function bringSchool(school: PlantCategories): void {
  gg.userMgr.teamChallengeBossData = teamOf(school);
  gg.userMgr.saveData();
}

export const ownTeam = (): readonly number[] => gg.userMgr.getTeamData(EditorTeamNum.TeamChangeBoss);

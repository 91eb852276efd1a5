import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
/** Row of the global settings: plants that a team needs. */
const LEAST = 133;
const USUAL_LEAST = 8;

export const schools: readonly PlantCategories[] = [Other, Guo, Flower, Ke, Cai, Ghost, Almighty];

export const leastPlants = (): number => gg.gameMgr.getGlobalConfg(LEAST)?.globalNum ?? USUAL_LEAST;

/** What the player can bring of a school. */
const teamOf = (school: PlantCategories): number[] => gg.userMgr.getPxDefaultTeamData(school);

/** The one of which he has most. */
export const bestSchool = (): PlantCategories =>
  schools.reduce((best, school) => (teamOf(school).length > teamOf(best).length ? school : best));

/** With this team he plays from now on. */
export function bringSchool(school: PlantCategories): void {
  gg.userMgr.teamChallengeBossData = teamOf(school);
  gg.userMgr.saveData();
}

export const ownTeam = (): readonly number[] => gg.userMgr.getTeamData(EditorTeamNum.TeamChangeBoss);

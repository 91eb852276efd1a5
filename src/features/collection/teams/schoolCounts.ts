import type { Node, NodeSpec } from '#engine';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { schoolPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
const schools = [Guo, Ke, Cai, Flower, Other, Ghost, Almighty];
const COLUMNS = 3;

/** How many plants of each school a team has. */
export const schoolCounts = (name: string, place: Place = {}): NodeSpec =>
  group(
    name,
    place,
    schools.map((school, i) =>
      group(`${school}`, { at: [(i % COLUMNS) * 62 - 62, Math.floor(i / COLUMNS) * -44] }, [
        icon('icon', schoolPicture(school), { size: [28, 28], at: [-13, 0] }),
        text('label', '0', { font: 19, align: 'left', at: [4, 0] }),
      ]),
    ),
  );

export function countSchools(piece: Node, team: readonly number[]): void {
  const rows = gg.gameMgr.allConfigData.cardConfig.filter(({ id }) => team.includes(id));
  for (const school of schools) setText(piece.need(`${school}`), rows.filter(({ type }) => type === school).length);
}

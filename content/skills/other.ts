import type { PlantName } from '#src/enums/ActionPlant';
import type { SkillFacts } from './facts';

/** Plants without a school. */
export const other = {
  hg: {
    text: '己方有精灵#登场#时，使其获得#n#攻击和#n#生命',
    short: '强化登场的队友',
    numbers: { att: [1, 0.25], hp: [1, 0.4] },
  },
} satisfies { readonly [K in PlantName]?: SkillFacts };

import { use } from '#engine';
import { richText, text } from '#src/ui/kit/basic';
import { list, row } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { AssistInFightingPlantsSkills } from './AssistInFightingPlantsSkills';

const level = row({ size: [660, 76] }, [
  text('_star', '', { font: 26, at: [-280, 0] }),
  richText('_effect', '', { font: 20, width: 530, lineHeight: 25, at: [-222, 0] }),
]);

export default popup('助战效果', { size: [720, 560], panel: use(AssistInFightingPlantsSkills) }, [
  list('_list', { row: level, size: [676, 480], gap: 8, at: [0, -14] }),
]);

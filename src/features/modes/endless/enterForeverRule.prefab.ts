import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { popup } from '#src/ui/kit/windows';
import { EnterForeverRule } from './EnterForeverRule';

const RULES = `1、挑战无尽模式不额外消耗体力，敌人难度将随胜利场次递增。
2、无尽模式中，20胜、30胜、40胜时都可以获得宝箱奖励。
3、50胜即可完成无尽模式挑战并获得Sorvane，领取最终奖励。`;

export default popup('说 明', { size: [680, 360], panel: use(EnterForeverRule) }, [
  text('rules', RULES, { font: 24, box: 590, align: 'left', lineHeight: 38, at: [-295, 0] }),
]);

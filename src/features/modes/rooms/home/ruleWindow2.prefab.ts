import { use } from '#engine';
import { SERIES_POINTS } from '#src/network/messages/rooms';
import { group, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { RuleWindow2 } from './RuleWindow2';

const marked = (words: string): string => `<color=#f6712c>${words}</c>`;
const series = `你需要在${marked('三次')}的${marked('挑战机会')}中获得${marked('两次胜利')}`;
const promotion = `晋级赛模式，${series}才能晋级到下一个段位，晋级成功后奖励${SERIES_POINTS}积分，晋级失败后将扣除${SERIES_POINTS}积分。`;
const relegation = `段位保护模式，${series}才能保住当前段位。段位保住后奖励${SERIES_POINTS}积分，失败后将扣除${SERIES_POINTS}积分。`;

const rule = (name: string, title: string, content: string) =>
  group(name, { active: false }, [
    text('title', title, { font: 32, at: [0, 112] }),
    richText('text', `<b>${content}</b>`, { font: 24, width: 560, lineHeight: 38, at: [-280, 0] }),
  ]);

export default popup('规则说明', { size: [680, 440], panel: use(RuleWindow2) }, [
  rule('_promotion', '晋级赛', promotion),
  rule('_relegation', '保级赛', relegation),
  greenButton('_btClose$', '确定', { size: [200, 64], at: [0, -160] }),
]);

import { type NodeSpec, use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { cellStyle } from '#src/ui/kit/cards';
import { color, textSize } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { activityPage } from '../limitWindow';
import { RunePreview } from './RunePreview';

const runes = [
  { rarity: 3, name: '橙色符文', ink: 0xffd134, words: '增强精灵技能效果' },
  { rarity: 2, name: '紫色符文', ink: 0xed5df0, words: '增加精灵属性成长' },
  { rarity: 1, name: '蓝色符文', ink: 0x46d7fd, words: '增加精灵基础属性' },
] as const;

const card = ({ ink, name, rarity, words }: (typeof runes)[number], i: number): NodeSpec =>
  box(`rune${rarity}`, cellStyle(rarity), { size: [264, 316], at: [(i - 1) * 284, 38] }, [
    turningRays(230, { at: [0, 42], opacity: 150 }),
    icon('rune', `resIconPic/runeIcon/${rarity}`, { size: [150, 150], at: [0, 42] }),
    text('name', name, { font: textSize.big, color: ink, outlined: true, at: [0, -72] }),
    text('words', words, { font: textSize.normal, box: [240, 32], at: [0, -118] }),
  ]);

export default activityPage(use(RunePreview), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [420, 224], box: [340, 30] }),
  ...runes.map(card),
  greenButton('_btGo$', '去获取', { size: [210, 68], at: [-120, -184] }),
  blueButton('_btWatch$', '观看视频', { size: [210, 68], at: [120, -184] }),
]);

import { Button, use } from '#engine';
import { group, text } from '#src/ui/kit/basic';
import { plainButton } from '#src/ui/kit/buttons';
import { tabPlate } from '#src/ui/kit/cards';
import { popup } from '#src/ui/kit/windows';
import { JuJiZhiWangChoose } from './JuJiZhiWangChoose';

const ways = ['生命最低的敌人', '攻击最高的敌人', '最后一个敌人', '最前面的敌人'];

export default popup('选择目标', { size: [640, 400], panel: use(JuJiZhiWangChoose) }, [
  group(
    '_ways',
    {},
    ways.map((way, i) =>
      tabPlate(
        `_btWay#${i + 1}$`,
        { size: [270, 72], at: [i % 2 === 0 ? -146 : 146, i < 2 ? 78 : -10], extra: [use(Button)] },
        [text('label', way, { font: 25, box: [240, 40], at: [0, 13] }), text('harm', '', { font: 19, at: [0, -17] })],
      ),
    ),
  ),
  plainButton('_btClose$', '稍后再选', { size: [200, 60], at: [0, -132] }),
]);

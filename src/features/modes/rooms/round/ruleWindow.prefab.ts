import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { RuleWindow } from './RuleWindow';

const rules = `1、每场比赛有6名玩家参赛，每轮每名玩家都将随机一个对手镜像来对战。
2、如果胜利，则在下局获得额外2点阳光，如果失败，则扣除一定血量。
3、失败扣除的血量为对方剩余精灵品阶的总和加上基础扣血，如果血量扣完则淘汰（前10回合扣血最多10点，10回合之后最多20点）
4、前1-3名玩家将获得竞技场积分奖励，4-6名玩家则会有扣分处罚。
5、当天梯分数较低时，会有积分保护机制。`;

export default popup('规则说明', { size: [860, 490], panel: use(RuleWindow) }, [
  text('text', rules, { font: 23, align: 'left', box: 760, lineHeight: 37, at: [-380, 30] }),
  greenButton('_btClose$', '确定', { size: [200, 64], at: [0, -184] }),
]);

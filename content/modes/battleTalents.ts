import { EAwardType } from '#src/enums/EAwardType';
import type { Battle1v1TalentRow } from '#src/tables/rows/index';

/** What opens a level of a talent. */
export enum Unlock {
  fromStart = '1',
  pass = '2|1',
  goldPass = '2|2',
  goldDivision = '3',
  diamondDivision = '4',
}

/** A talent's numbers at each level, joined by "|", in the order of the text's "n". */
type Levels = readonly [string, string, string];

interface Talent {
  name: string;
  info: string;
  levels: Levels;
  /** Whether the player triggers the talent, by feeding the can that it gives. */
  isCan: boolean;
  first: Unlock;
}

const talent = (name: string, info: string, levels: Levels, first = Unlock.fromStart): Talent => ({
  name,
  info,
  levels,
  isCan: false,
  first,
});

const can = (name: string, food: string, info: string, levels: Levels): Talent => ({
  ...talent(name, `获得#${food}罐头#：${info}`, levels),
  isCan: true,
});

const transform = (name: string, food: string, into: string, levels: Levels) =>
  can(name, food, `吃下它的精灵在下场战斗中变身#${into}#，攻击+#n#，生命+#n#。`, levels);

/** The talents in the order of their ids, which are counted from 1. */
const talents: readonly Talent[] = [
  talent('如日中天', '立刻获得#n点#阳光。', ['3', '5', '8']),
  talent('点滴有收', '本回合每卖出一个精灵，下回合获得#n点#阳光，最多#n点#。', ['1|4', '2|6', '2|10']),
  talent('胜负有赏', '本回合若获胜，下回合获得#n点#阳光；若未获胜，获得#n点#阳光。', ['2|4', '3|6', '5|9']),
  talent('阳光收获', '本回合每击败一个敌人，下回合获得#n点#阳光，最多#n点#。', ['1|4', '2|6', '2|10']),
  talent('凿壁偷光', '下回合开始时，从对手那里偷走#n点#阳光。', ['2', '3', '5']),
  talent('无限逛店', '获得#n次#免费刷新商店的机会。', ['3', '5', '8']),
  talent('免费加餐', '本回合可以免费使用商店里的道具#n次#。', ['1', '2', '3']),
  talent('绝对防御', '随机#n个#精灵获得一层果壳。', ['1', '1', '2']),
  talent('起死回生', '随机#n个#精灵在下场战斗中阵亡后复活，生命1，攻击为初始攻击。', ['1', '2', '3']),
  talent('金钟护体', '随机#n个#精灵在下场战斗中抵挡#1次#技能伤害或沉默。', ['1', '2', '3']),
  talent('老友常来', '本回合每刷新#n次#商店，就会来一个场上已有的精灵，最多#n次#。', ['4|1', '3|2', '2|3']),
  talent('高阶选种', '本回合每刷新#n次#商店，就会换上阵容里的高阶精灵，最多#n次#。', ['5|1', '4|1', '3|2']),
  can('超级明星', '超级明星', '吃下后攻击+#n#，生命+#n#，并成为超级精灵。', ['1|1', '2|2', '3|4']),
  talent('铜墙铁壁', '所有精灵获得#n点#护盾。', ['2', '3', '4']),
  can('盾击反弹', '盾击', '吃下它的精灵在下场战斗中掷出护盾，击中#n个#敌人，各造成#n点#伤害。', ['1|4', '2|4', '2|6']),
  can('移魂秘术', '移魂', '献祭吃下它的精灵，获得#n点#阳光，它的力量传给另一个精灵。', ['1', '2', '3']),
  talent('灵魂献祭', '战斗中，随机一个精灵献出全部力量，每个队友获得其中的#n%#。', ['25', '30', '35']),
  talent('移形戏法', '战斗开始时，打乱对手#n个#精灵的站位。', ['2', '3', '5']),
  transform('海盗船员', '海盗', '柚子', ['2|2', '4|4', '5|5']),
  transform('烈焰红玫', '红玫', '红玫瑰', ['1|1', '2|2', '3|3']),
  transform('无尽莲子', '莲子', '莲蓬', ['1|1', '1|3', '2|4']),
  transform('火龙降世', '火龙', '火龙果', ['2|1', '5|3', '7|3']),
  transform('蛛丝诡计', '蜘蛛', '蜘蛛草', ['6|8', '10|14', '12|17']),
  talent('禁魔领域', '战斗中，双方各#n个#精灵沉默#n回合#，并受到#n点#伤害。', ['1|1|2', '2|1|4', '3|2|6'], Unlock.pass),
  can('阳光护甲', '护甲', '吃下后，本回合每花费#n点#阳光，获得#n点#护盾，最多#n点#。', ['3|2|6', '3|3|9', '3|4|12']),
  talent('吸星妙法', '战斗中，吸走一个敌人#n%#的力量，交给一个队友。', ['15', '20', '26'], Unlock.pass),
  can('灵魂链接', '链接', '吃下它的精灵在下场战斗中，前#n次#受到的伤害由队友分担。', ['1', '1', '2']),
  talent(
    '乾坤袋',
    '战斗中，把对手#n个#精灵换成随机的同阶精灵，力量是原来的#n%#。',
    ['1|120', '1|110', '1|100'],
    Unlock.goldPass,
  ),
  talent('变羊术', '战斗中，把一个敌人变成小羊，力量是原来的#n%#。', ['110', '104', '98'], Unlock.goldPass),
];

/** Some talents only grow once: a second level that changes nothing costs hardly anything. */
const goldFor = ([first, second]: Levels): number => (first === second ? 100 : 5000);

/** The second level is paid with gold, the third with what the arena itself brings. */
export const battleTalentSheet: readonly Battle1v1TalentRow[] = talents.map(
  ({ name, info, levels, isCan, first }, i) => ({
    id: i + 1,
    name,
    isactive: Number(isCan),
    talentinfo: info,
    lv1: levels[0],
    lv2: levels[1],
    lv3: levels[2],
    unlock1: first,
    unlock2: Unlock.goldDivision,
    unlock3: Unlock.diamondDivision,
    lv1unlock: '',
    lv2unlock: `${EAwardType.GOLD}|${goldFor(levels)}`,
    lv3unlock: `${EAwardType.pvpGold}|1000`,
  }),
);

import { ActionPlant } from '#src/enums/ActionPlant';
import type { EmojiClientRow, EmojiTriggerRow } from '#src/tables/rows/index';

/** Where players get an emoji. */
enum Way {
  shop = 1,
  pass = 2,
  goldPass = 3,
  free = 4,
}

const sources: Record<Way, string> = {
  [Way.shop]: '竞技场商店兑换',
  [Way.pass]: '战旗通行证获得',
  [Way.goldPass]: '战旗黄金通行证获得',
  [Way.free]: '免费获得',
};

type Emoji = readonly [id: number, key: string, name: string, info: string, way: Way];

/** The key names the picture, the animation and the sound. Number 9 flies over and hits the opponent. */
const emojis: readonly Emoji[] = [
  [1, 'dazhaohu', '打招呼', '你好呀，今天也要晒太阳！', Way.free],
  [2, 'dianzan', '点赞', '这手漂亮，给你浇水！', Way.free],
  [3, 'daxiao', '笑出花', '笑得花瓣都掉了。', Way.free],
  [4, 'daku', '泪汪汪', '哭一哭，正好浇浇地。', Way.free],
  [5, 'jiayou', '加把劲', '再长高一点点！', Way.shop],
  [6, 'shengqi', '气成辣椒', '别惹我，我很辣。', Way.shop],
  [7, 'sikao', '想一想', '先看看土里有什么。', Way.shop],
  [8, 'kunle', '打瞌睡', '等你出招，等到发芽。', Way.shop],
  [9, 'renlaji', '扔垃圾', '请注意，垃圾要分类。', Way.goldPass],
  [10, 'deyi', '真得意', '没办法，天生阳光好。', Way.shop],
  [11, 'qiurao', '求放过', '人家还是一棵小苗……', Way.pass],
  [12, 'jingdai', '惊呆了', '还能这么种？', Way.pass],
  [13, 'songhua', '送束花', '不打不相识，送你一束花。', Way.pass],
  [14, 'renshu', '认输啦', '这块地，归你了。', Way.shop],
  [15, 'ganbei', '干一杯', '敬阳光，敬雨露，敬对手！', Way.goldPass],
  [16, 'huangguan', '戴皇冠', '菜园里，我说了算。', Way.goldPass],
];

const from = (from: Way) => emojis.filter(([, , , , way]) => way === from).map(([id]) => id);
/** The emojis that the arena's shop sells. */
export const soldEmojis = from(Way.shop);
export const freeEmojis = from(Way.free);

export const emojiSheet: readonly EmojiClientRow[] = emojis.map(([id, key, Name, Text, way]) => ({
  id,
  Name,
  Text,
  EmojiName: key,
  SpineName: `bq_${key}`,
  EmojiSound: key,
  // Empty: the emoji's window would read these numbers as an item's ways, and lead to shops that have no emojis.
  EmojiSource: '',
  Source: sources[way],
}));

const emojiId = (key: string) => emojis.find(([, each]) => each === key)![0];

enum Mode {
  moment = 1,
  reply = 2,
}

/** The moment at which a robot may show the emoji. */
enum Moment {
  any = 0,
  start = 1,
  fight = 2,
  end = 3,
}

enum LastRound {
  any = 0,
  playerWon = 1,
  draw = 2,
  playerLost = 3,
}

/** What the player's side has, compared with the robot's. */
enum Compared {
  any = 0,
  more = 1,
  fewer = 2,
}

/** The unit that has just died. */
enum Fallen {
  none = 0,
  playersFavourite = 1,
  playersToughest = 2,
  playersStrongest = 3,
  ownToughest = 5,
}

interface Rule {
  mode?: Mode;
  when?: Moment;
  /** The player's emojis to which the robot answers. */
  answers?: readonly string[];
  lastRound?: LastRound;
  health?: Compared;
  units?: Compared;
  alive?: Compared;
  fallen?: Fallen;
  favourites?: readonly ActionPlant[];
  chance: number;
  shows: string;
}

const reply = (answers: readonly string[], shows: string, chance = 50): Rule => ({
  mode: Mode.reply,
  answers,
  shows,
  chance,
});

/** Robots are good losers and cheerful winners; they never throw rubbish first. */
const rules: readonly Rule[] = [
  { when: Moment.start, shows: 'dazhaohu', chance: 15 },
  { when: Moment.start, lastRound: LastRound.playerWon, shows: 'jiayou', chance: 20 },
  { when: Moment.start, lastRound: LastRound.playerLost, shows: 'deyi', chance: 15 },
  { when: Moment.start, units: Compared.more, shows: 'qiurao', chance: 20 },
  { when: Moment.start, health: Compared.more, shows: 'jingdai', chance: 15 },

  { when: Moment.fight, fallen: Fallen.playersToughest, shows: 'daxiao', chance: 25 },
  { when: Moment.fight, fallen: Fallen.playersStrongest, shows: 'deyi', chance: 25 },
  { when: Moment.fight, fallen: Fallen.ownToughest, shows: 'daku', chance: 25 },
  {
    when: Moment.fight,
    fallen: Fallen.playersFavourite,
    favourites: [ActionPlant.bale, ActionPlant.pitaya, ActionPlant.superSunFlower],
    shows: 'daxiao',
    chance: 60,
  },

  { when: Moment.end, lastRound: LastRound.playerWon, shows: 'dianzan', chance: 30 },
  { when: Moment.end, lastRound: LastRound.playerWon, alive: Compared.more, shows: 'renshu', chance: 30 },
  { when: Moment.end, lastRound: LastRound.playerLost, shows: 'jiayou', chance: 20 },
  { when: Moment.end, lastRound: LastRound.draw, shows: 'jingdai', chance: 40 },

  reply(['dazhaohu'], 'dazhaohu', 80),
  reply(['dianzan', 'songhua'], 'songhua'),
  reply(['daxiao', 'deyi', 'huangguan'], 'shengqi'),
  reply(['daku', 'qiurao'], 'jiayou'),
  reply(['jiayou', 'ganbei'], 'ganbei'),
  reply(['sikao', 'kunle'], 'sikao'),
  reply(['renlaji', 'shengqi'], 'renlaji'),
  reply(['renshu'], 'dianzan', 80),
];

/** An emoji of a robot comes at most this often in a fight. */
const TIMES = 2;

export const emojiTriggerSheet: readonly EmojiTriggerRow[] = rules.map((rule, i) => ({
  id: i + 1,
  TriggerMode: rule.mode ?? Mode.moment,
  TriggerTime: rule.when ?? Moment.any,
  TriggerCondition1: JSON.stringify((rule.answers ?? []).map(emojiId)),
  TriggerCondition2: JSON.stringify([rule.lastRound ?? LastRound.any]),
  TriggerCondition3: rule.health ?? Compared.any,
  TriggerCondition4: '[0]',
  TriggerCondition5: rule.units ?? Compared.any,
  TriggerCondition6: rule.fallen ?? Fallen.none,
  PetID: JSON.stringify(rule.favourites ?? []),
  TriggerCondition7: rule.alive ?? Compared.any,
  NumberTriggers: TIMES,
  NumberInterval: rule.chance - 1, // shown if a random number from 0 to 99 is no higher
  Result: emojiId(rule.shows),
}));

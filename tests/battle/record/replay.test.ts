import { expect, test, vi } from 'vitest';
import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { sheets } from '#content/sheets';
import type { Battle } from '#src/battle/core/Battle';
import { recordFight } from '#src/battle/core/record/computeFight';
import { Playback } from '#src/battle/core/record/Playback';
import { battleTables } from '#src/battle/core/tables';
import { type Aim, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { PlainPlant } from '#src/battle/units/Plant';
import { noStats } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { FoodSkillTime } from '#src/enums/skill';
import type { OwnedRune } from '#src/tables/rows/runes';
import { fight, type UnitSpec } from '#tests/kit/fight';
import { ALL_TALENTS, randomMatch, randomReplay } from '#tools/bench/records';
import { replay } from '#tools/bench/replay';

test('fights that a server computes end with the same boards on every screen', () => {
  for (let seed = 1; seed <= 150; seed++) expect(randomReplay(seed).difference, `seed ${seed}`).toBe('');
});

test('every talent acts alike on both screens, on either side', () => {
  for (let seed = 0; seed < 2 * ALL_TALENTS; seed++)
    expect(replay(randomMatch(seed)).difference, `seed ${seed}`).toBe('');
});

test('the viewer’s own runes have no effect in a played back fight', () => {
  const { id } = runeConfig[0]!;
  const own = [{ id, level: 5, incrementId: 1 }] as unknown as readonly OwnedRune[];
  const { action_list } = recordFight(fight({ left: ['hg'], right: ['hg'] }).fight);
  const tables = battleTables(sheets, { runes: runeConfig, runeLevels: runeSkillValueConfig });
  const { battle } = fight({ world: { tables, cards: { runes: () => own } } });
  new Playback(battle, action_list, { isViewerLeft: false }).start(() => {});
  battle.clock.advance(0.1);
  const [left, right] = [true, false].map((isLeft) => battle.getAllPlants(isLeft)[0]!.getHp());
  expect(left).toBe(right);
});

test('a golden bell that withering has broken is gone on every screen', () => {
  const holds = (foodState: 'KuWei' | 'goldenbellcover', parameter: number[] = []) => ({
    baseData: { hp: 20, att: 1 },
    tempFoodBuff: [{ foodSkillTime: FoodSkillTime.PlantAtt, foodState, parameter }],
  });
  const rows = { left: [{ hg: holds('KuWei', [10, 10]) }], right: [{ juzi: holds('goldenbellcover') }] };
  expect(replay(fight(rows).fight).difference).toBe('');
});

test('life steal is used up on every screen, also by a blow that heals nothing', () => {
  const tempFoodBuff = [
    { foodSkillTime: FoodSkillTime.PlantAttOver, foodState: 'suckBlood', parameter: [1, 50] },
  ] as const;
  const { action_list } = recordFight(fight({ left: [{ hg: { tempFoodBuff } }], right: ['nut'] }).fight);
  const { battle } = fight();
  new Playback(battle, action_list).start(() => {});
  battle.clock.finish(3600);
  expect(battle.getAllPlants(true)[0]!._tmpBuffData).toEqual([]);
});

const bell = [{ foodSkillTime: FoodSkillTime.PlantAtt, foodState: 'goldenbellcover', parameter: [] }] as const;
const shielded = [1, 2, 3, 4, 5].map((shield) => ({ hg: { shield, tempFoodBuff: bell } }));
const growing = { baseData: { hp: 3, att: 9 }, cultivateLV: 16 };
const details: [what: string, left: UnitSpec[], right: UnitSpec[]][] = [
  ['keeps its bell when its shield has taken a whole hit', ['pitaya'], shielded],
  [
    'withstands a hit with its shell',
    ['redMG'],
    [{ boss_small_guazi: { isHaveGuoKe: true, baseData: { hp: 99, att: 1 } } }],
  ],
  ['copies the foremost one', ['mht', { copy: { other: { copyIndex: 0 } } }, 'juzi'], Array<UnitSpec>(5).fill('nut')],
  ['has no strength but what it was given', [{ hg: { baseData: noStats(), buffData: { hp: 9, att: 4 } } }], ['nut']],
  [
    'stays dead although its talent makes it grow',
    [{ hg: { baseData: { hp: 9, att: 5 } } }],
    [{ spark: { baseData: { hp: 1, att: 5 } } }, { taozi: growing }],
  ],
];
test.each(details)('a unit that %s does so on every screen', (_, left, right) => {
  expect(replay(fight({ left, right }).fight).difference).toBe('');
});

test('a played back fight shows why a hit did nothing, as the fight itself does, also for blows on a shell', () => {
  const words = (battle: Battle): string[] => {
    const said: string[] = [];
    vi.spyOn(battle.stage, 'float').mockImplementation(({ name }, look) => {
      if (look === 'blocked' || look === 'immune') said.push(`${name} ${look}`);
    });
    return said;
  };
  const own = fight({ left: ['pitaya'], right: [{ hg: { tempFoodBuff: bell } }, 'nut', 'juzi'] });
  const said = words(own.battle);
  const records = [own, fight({ left: ['juzi'], right: ['nut'] })].map((world) => recordFight(world.fight).action_list);
  const played = records.map((record) => {
    const { battle } = fight();
    const heard = words(battle);
    new Playback(battle, record).start(() => {});
    battle.clock.finish(3600);
    return heard;
  });
  expect([said, ...played]).toEqual([['hg immune', 'nut blocked'], said, ['nut blocked']]);
});

test('a living unit that was asked for its death skill is still seen on every screen', () => {
  const { action_list } = recordFight(fight({ left: ['convallaria', 'spark'], right: ['nut'] }).fight);
  const { battle } = fight();
  const vanish = vi.spyOn(battle.stage, 'vanish');
  new Playback(battle, action_list).start(() => {});
  battle.clock.finish(3600);
  expect(battle.getAlivePlants().map(({ name }) => name)).toContain('spark');
  expect(vanish.mock.calls.map(([{ name }]) => name)).not.toContain('spark');
});

/** Acts when the fight begins. */
abstract class Beginner extends Plant {
  override skillTime = [SkillTime.GameBegin];
}

class Silencer extends Beginner {
  override plan(): Plan {
    return { targets: this.randomFoes(2), harm: 1, silenceRounds: 2 };
  }
  override *perform({ harm, silenceRounds, targets }: Aim): Steps {
    for (const target of targets) target.addSilence(silenceRounds, this);
    yield this.together(targets, (target) => this.strike(target, harm));
  }
}

/** Skills of all shapes; some stand for plants whose records have a form of their own. */
const kinds = {
  /** The same enemy may be hit more than once. */
  lianpeng: class extends Beginner {
    override plan(): Plan {
      return { targets: this.battle.getRandomCheckNumPlant(7, { isLeft: !this.isLeft }), harm: 2 };
    }
    override *perform({ harm, targets }: Aim): Steps {
      yield this.shoot(targets, (target) => this.strike(target, harm));
    }
  },
  /** Takes attack, too: shells and bells stop what they can. */
  pepper: class extends Beginner {
    override plan(): Plan {
      return { targets: this.foes(), hp: -1, att: -2 };
    }
    override *perform({ att, hp, targets }: Aim): Steps {
      for (const target of targets) {
        const hit = target.skillAttPlantTemp(this, hp, att, { isPlantSkill: true });
        if (hit.hasDied) yield* target.chuSi(this);
      }
    }
  },
  papaya: Silencer,
  grape: Silencer,
  /** A different gain for each unit. */
  broccoli: class extends Beginner {
    override plan(): Plan {
      const targets = this.mates();
      return { targets, each: targets.map((_, i) => i + 1) };
    }
    override *perform({ each, targets }: Aim): Steps {
      yield this.together(targets, (target, i) => Math.max(target.addGuoKeBuff(), target.gain(each[i]!, 0)));
    }
  },
  /** Gets more of whatever it is given. */
  luoshi: class extends Plant {
    override gain(...[hp, att, layer, look]: Parameters<Plant['gain']>): number {
      const seconds = super.gain(hp, att, layer, look);
      if (hp > 1) this.gainOnTop(1, 1);
      return seconds;
    }
  },
  spark: class extends Plant {
    override skillTime = [SkillTime.SelfDie];
    override isDiaoLinPlant(): boolean {
      return true;
    }
    override plan(): Plan {
      return { targets: this.battle.spreadSparks(3, { self: this }), hp: 1, att: 1 };
    }
    override *perform({ att, hp, targets }: Aim): Steps {
      yield* this.playSDMoveAni(targets, { hp, att }, this);
    }
  },
  /** Summons units for the other side. */
  ningmeng: class extends Plant {
    override skillTime = [SkillTime.SelfDie];
    override plan(): Plan {
      return { summons: [{ name: 'zombie', baseData: { hp: 2, att: 1 } }, { name: 'nut' }], index: 1 };
    }
    override *perform({ index, summons }: Aim): Steps {
      yield* this.ZhaoHuan(index, summons, { isLeft: !this.isLeft });
    }
  },
  /** Changes others outside any skill. */
  pear: class extends Plant {
    override beforeExchange(other: Plant): void {
      for (const mate of this.mates()) mate.addBuffData(1, -1);
      other.updateProtecHP(2);
      other.addZhongDuBuff();
    }
  },
} as const satisfies { readonly [K in PlantName]?: unknown };

test('new kinds of skills are recorded and played back without code of their own', () => {
  const names = Object.keys(kinds) as (keyof typeof kinds)[];
  const world = { kinds: { get: (id: ActionPlant) => kinds[ActionPlant[id] as keyof typeof kinds] ?? PlainPlant } };
  const seen = new Set<string>();
  for (let seed = 1; seed <= 120; seed++) {
    const row = (first: number) =>
      Array.from({ length: 5 }, (_, i) => ({
        [names[(first + i * seed) % names.length]!]: {
          cultivateLV: 1,
          baseData: { hp: 6 + (seed % 13), att: 3 + i },
          isHaveGuoKe: (seed + i) % 4 === 0,
          shield: (seed + i) % 3,
        },
      }));
    const { difference, text } = replay(fight({ left: row(seed), right: row(seed >> 2), seed, world }).fight);
    expect(difference, `seed ${seed}`).toBe('');
    for (const [, type] of text.matchAll(/"type":"(\w+)"/g)) seen.add(type!);
  }
  expect([...seen]).toEqual(expect.arrayContaining(['sd_buff', 'silence', 'summon', 'get_zhongdu', 'talent']));
});

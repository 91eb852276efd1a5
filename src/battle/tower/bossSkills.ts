import type { BossSkill } from './BossSkill';
import { armour } from './skills/armour';
import { blow } from './skills/blow';
import { bullets } from './skills/bullets';
import { deathMarks } from './skills/deathMarks';
import { fireMarks } from './skills/fireMarks';
import { fireSpirit } from './skills/fireSpirit';
import { growth } from './skills/growth';
import { halo } from './skills/halo';
import { healing } from './skills/healing';
import { lava } from './skills/lava';
import { pepperOnKill } from './skills/pepperOnKill';
import { poisonShield } from './skills/poisonShield';
import { reduction } from './skills/reduction';
import { revival } from './skills/revival';
import { splitting } from './skills/splitting';
import { sunStrength } from './skills/sunStrength';
import { thunder } from './skills/thunder';
import { turning } from './skills/turning';
import { widening } from './skills/widening';
import { zombies } from './skills/zombies';

/** The skills of the tables, by id. Each has one or more pieces, which take their numbers one after the other. */
export const bossSkills: { readonly [id: number]: readonly BossSkill[] } = {
  1000001: [blow],
  1000002: [growth],
  1000003: [healing],
  1000004: [splitting],
  1000005: [splitting],
  1000006: [pepperOnKill],
  1000007: [reduction],
  1000008: [widening],
  1000009: [fireSpirit],
  1000010: [revival],
  1000011: [halo],
  1000012: [growth, healing],
  1000013: [blow, healing],
  1000014: [reduction, growth],
  1000015: [blow, splitting],
  1000016: [splitting, halo],
  1000017: [blow, revival],
  1000018: [blow, revival, halo],
  1000019: [growth, splitting, halo],
  1000020: [widening, fireSpirit, healing],
  1000021: [lava],
  1000022: [thunder],
  1000023: [deathMarks],
  1000024: [fireMarks],
  1000025: [armour],
  1000026: [turning],
  1000027: [bullets],
  1000028: [sunStrength],
  1000029: [poisonShield],
  1000030: [zombies],
};

/** Whether units that the boss calls get a part of its halo. */
export const hasHalo = (id: number): boolean => !!bossSkills[id]?.includes(halo);

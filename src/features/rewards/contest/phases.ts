import type { Color } from '#engine';
import { day, dusk, type Light, sunset } from '#src/ui/kit/scenery';

interface Phase {
  name: string;
  /** The short name, for buttons. */
  short: string;
  call: string;
  /** Light of the garden: the later the phase, the later the time of day. */
  light: Light;
  /** Colour of the hours that are left when it begins. */
  hours: Color;
}

export const phases: readonly Phase[] = [
  {
    name: '新人挑战赛',
    short: '挑战赛',
    call: '和身边的新园丁比一比，看谁赢得的奖杯更多！',
    light: day,
    hours: 0xffdf80,
  },
  {
    name: '乱斗精英赛',
    short: '精英赛',
    call: '更强的对手，更丰厚的奖励，继续向前冲！',
    light: sunset,
    hours: 0xffb066,
  },
  { name: '乱斗大师赛', short: '大师赛', call: '最后一战！让大家记住你的名字！', light: dusk, hours: 0xd8bcff },
];

/** Returns a phase by its number, which counts from 1; its `index` counts from 0. */
export function phaseOf(loopPhase: number): Phase & { index: number } {
  const index = Math.min(Math.max(loopPhase, 1), phases.length) - 1;
  return { ...phases[index]!, index };
}

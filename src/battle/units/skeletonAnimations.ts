import type { MotionName, SkeletonAnimation } from '#engine';

type Animations = Readonly<Record<string, SkeletonAnimation>>;

/** Some spirits play other forms of all their animations, with a shell or while they resist. */
const FORMS = ['', 'angry', '_resist', '_1'];

function name(motions: { readonly [M in MotionName]?: string }, forms: readonly string[]): Animations {
  const animations: Record<string, SkeletonAnimation> = {};
  for (const [motion, names] of Object.entries(motions))
    for (const base of names.split(' '))
      for (const form of forms)
        animations[base + form] = { motion: motion as MotionName, mood: form === 'angry' ? form : undefined };
  return animations;
}

/** The animations of spirits: for each motion, the names that the game has for it. */
export const spiritAnimations = name(
  {
    idle: 'idle idle0 idle2 idle3 idle_fly idle_2 die2 down faguang2 kill_loop draw_idle',
    walk: 'move',
    attack: 'attack attack_fei skill_fly eat',
    hit: 'hit broken lose',
    joy: 'win equal event cheerup jump point',
    die: 'die out',
    appear: 'show rebirth in draw_show',
    cast: 'faguang skill skill1 skill2 skill3 skill_1 skill_2 skill2_1 skill2_2 reload fix ui kill_input kill_output',
    burst: 'boom',
    // Overrides three of the forms above: a braced unit keeps its stance, and one in its egg doesn't fall apart.
    brace: 'idle_resist hit_resist die_1',
  },
  FORMS,
);

/** Animations of single pictures: shots, marks, bursts. An emoji strikes when it has just come up. */
export const effectAnimations: Animations = {
  ...name(
    {
      burst: 'idle idel idle2 idle3 skill skill1 skill2 skill_1 skill_2 skill2_1 skill2_2 tx1 open po newAnimation',
      idle: 'freeze_idle endingpose blue purple gold ax_1 ax_2 ax_3 ax_4 ax_5',
      appear: 'in freeze_in',
      die: 'out close freeze_out',
      joy: 'win equal lose blur 1 2 3 4 5 6 idle11 idle22 idle33',
    },
    [''],
  ),
  show: { motion: 'burst', length: 1.6, events: [{ seconds: 0.5, name: 'hit' }] },
};

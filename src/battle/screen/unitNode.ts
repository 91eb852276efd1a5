import { ClipPlayer, Layout, type NodeSpec, Skeleton, Sprite, use } from '#engine';
import { PLACE_WIDTH } from '#src/battle/core/lengths';
import { COPIES_FOR_SUPER } from '#src/battle/units/creation';
import type { EffectTone } from '#src/battle/units/effects';
import { group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { attackPill, healthPill } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { piece } from './effectParts';

/** Height above the ground at which shots leave and land. */
const MIDDLE = 62;
/** The middle of the light around whoever acts. */
export const GLOW = 64;
const PILL = [50, 32] as const;
/** Diameter of the ring around the badge of the unit's school. */
const RING = 38;

export const MARK = 'resLaterLoad/textures/mark/';

const mark = (name: string, side: number, at: readonly [number, number], picture = name): NodeSpec =>
  icon(name, MARK + picture, { size: [side, side], at, active: false });

/** A number on a mark. */
export const markNumber = (name: string, content = '', at: readonly [number, number] = [0, 0]): NodeSpec =>
  text(name, content, { font: 19, outlined: true, isLively: true, at });

const hidden = (node: NodeSpec): NodeSpec => ({ ...node, active: false });

const flickers = endless(
  1.6,
  move('outer', 'opacity', [0, 200, 'sineInOut'], [0.8, 90, 'sineInOut'], [1.6, 200]),
  move('inner', 'opacity', [0, 90, 'sineInOut'], [0.8, 200, 'sineInOut'], [1.6, 90]),
);

const breathes = endless(1.6, move('light', 'opacity', [0, 110, 'sineInOut'], [0.8, 220, 'sineInOut'], [1.6, 110]));
/** The temper of a boss, seen as a light behind its large body. */
const temper = (name: string, tone: EffectTone): NodeSpec =>
  hidden(group(name, { at: [0, 112], extra: [breathes] }, [piece('light', 'glow', { side: 330, tone })]));

/** States that are seen on the body, and move with it. */
const worn: readonly NodeSpec[] = [
  hidden(piece('fireEff', 'flame', { side: 46, at: [-56, 112] })),
  hidden(piece('lightningEff', 'bolt', { side: 52, at: [56, 112] })),
  // A closed capsule that covers the `fruit` spirit until it hatches.
  hidden(piece('eggEff', 'egg', { side: 128, at: [0, 72] })),
  hidden({ ...piece('shieldEff', 'shell', { side: 152, at: [0, 70] }), opacity: 215 }),
  hidden(group('guardEff', {}, [{ ...piece('ring', 'ring', { side: 150, at: [0, 70], tone: 'blue' }), opacity: 85 }])),
  hidden(
    group('armourEff', { extra: [flickers] }, [
      piece('outer', 'ring', { side: 172, at: [0, 70], tone: 'white' }),
      piece('inner', 'ring', { side: 150, at: [0, 70], tone: 'shell' }),
    ]),
  ),
  hidden(group('goldenbellcoverEff', {}, [{ ...piece('bell', 'bell', { side: 158, at: [0, 74] }), opacity: 110 }])),
  hidden(group('freezeboss', {}, [{ ...piece('frost', 'frost', { side: 142, at: [0, 66] }), opacity: 205 }])),
  hidden({ ...piece('webEff', 'web', { side: 112, at: [0, 56] }), opacity: 150 }),
  hidden(piece('burningEff', 'flame', { side: 44, at: [-36, 18] })),
  hidden(piece('bloodingEff', 'blood', { side: 28, at: [36, 26] })),
  hidden(piece('superPlant', 'crown', { side: 38, at: [0, 146] })),
];

/** Attack and health, on two levels so that long numbers of neighbours don't run together. */
export const strengthPills: readonly NodeSpec[] = [
  attackPill('zw_att', '', { at: [-22, 7], size: PILL, isLively: true }),
  healthPill('zw_hp', '', { at: [22, -9], size: PILL, isLively: true }),
];

const info: NodeSpec = group('info', { at: [0, -27] }, [
  ...strengthPills,
  // Poison and splash change its blows, so they stand at the attack; the splash in place of the sword.
  mark('fire', 22, [-46, -5]),
  mark('zw_att1', 24, [-43, 20], 'splash'),
  group('zw_dun', { at: [47, 6], active: false }, [
    icon('icon', `${MARK}dun`, { size: [30, 30] }),
    markNumber('label'),
  ]),
  group('buffLayout', {
    size: [PLACE_WIDTH, 24],
    at: [0, -29],
    extra: [use(Layout, { align: 'center', spacingX: 1 })],
  }),
]);

/** A ring that shrinks with every use of the unit's skill, until none is left in this preparation. */
const usesLeft: NodeSpec = {
  name: 'uses',
  size: [RING, RING],
  at: [-40, 0],
  components: [
    use(Sprite, { keepSize: true, picture: pictureAt(`${MARK}ring`, RING, RING), mode: 'filled', fillFrom: 'radial' }),
  ],
};

/** On the board: its school, and the copies that it has eaten. */
const top: NodeSpec = group('zw_top', { at: [0, 148], active: false }, [
  usesLeft,
  icon('Categories_top', '', { size: [26, 26], at: [-40, 0] }),
  group(
    'progress',
    { at: [6, 0] },
    Array.from({ length: COPIES_FOR_SUPER }, (_, i) =>
      icon(`${i}`, 'resComm/textures/symbol/starEmpty', { size: [22, 22], at: [(i - 1) * 20, 0] }),
    ),
  ),
]);

/** Lies behind a unit as long as the unit carries something into its next fight. */
const light = (name: string, tone: EffectTone): NodeSpec =>
  group(name, { at: [0, 66], active: false }, [
    { ...piece('light', 'glow', { side: 190, tone, isLight: true }), opacity: 120 },
  ]);

/** Dots behind a unit that flies off, smaller the further behind. */
const trail: NodeSpec = group('flyEff', { active: false }, [
  group(
    'tail',
    { at: [0, 66] },
    [84, 70, 56, 44, 34, 24].map((side, i) => ({
      ...piece(`${i}`, 'glow', { side, at: [24 + 34 * i, 0], isLight: true }),
      opacity: 110,
    })),
  ),
]);

/** A unit's node stands on the ground below its body. */
export const unitNode = (name: string): NodeSpec =>
  group(name, { size: [PLACE_WIDTH, 150], anchor: [0.5, 0], extra: [use(ClipPlayer)] }, [
    hidden({
      ...piece('runeDiEff', 'ring', { side: 120, at: [0, 4] }),
      scale: [1, 0.34],
      // At higher levels an orange rune has a second and a third light.
      children: [
        hidden(piece('lv2', 'glow', { side: 190, tone: 'gold' })),
        hidden(piece('lv3', 'ring', { side: 150, tone: 'gold' })),
      ],
    }),
    group('levelUpEff', { at: [0, 66], active: false }, [
      { ...piece('light', 'glow', { side: 210, tone: 'gold' }), opacity: 190 },
    ]),
    { ...light('agaveEff', 'cai'), components: [breathes] },
    light('jcyjEff', 'shell'),
    light('hdcyEff', 'ghost'),
    light('lhljEff', 'blue'),
    temper('rageEff', 'red'),
    temper('weaknessEff', 'blue'),
    hidden(piece('castEff', 'glow', { side: 210 })),
    trail,
    { name: 'ske', components: [use(Skeleton, { autoPlay: 'idle' })], children: worn },
    mark('silenceEff', 44, [36, 134], 'silence'),
    { name: 'shotNode', at: [0, MIDDLE] },
    info,
    top,
  ]);

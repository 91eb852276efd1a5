import { type NodeSpec, Skeleton, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { greenButton, plainButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge, progress } from '#src/ui/kit/meters';
import { dusk, garden, turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { bossSkillRow } from '../skills/bossSkillRow';
import { WorldBoss } from './WorldBoss';

const SYMBOL = 'resComm/textures/symbol/';
const STAGE = -120;

/** Between the boss's skills and the ranking. */
const middle = atEdge({ centerX: -60 });

const firework = (_: unknown, i: number): NodeSpec =>
  icon(`yh${i + 1}`, 'resComm/textures/notice/sparkles', { size: [110, 110], scale: 0 });

const striker = row({ size: [312, 58] }, [
  icon('_medal', '', { size: [40, 40], at: [-130, 0] }),
  text('_number', '', { font: 22, box: [44, 30], at: [-130, 0] }),
  headIcon('_headIcon', { side: 44, at: [-82, 0] }),
  text('_name', '', { font: 19, align: 'left', box: [120, 28], at: [-56, 0] }),
  text('_score', '', { font: 20, align: 'right', color: color.softInk, box: [78, 28], at: [146, 0] }),
]);

const places: NodeSpec = box(
  'places',
  { ...boxes.window, radius: 24 },
  { size: [350, 474], at: [448, 26], extra: [atEdge({ right: 18, centerY: 26 })] },
  [
    text('title', '伤害排名', { font: 26, at: [0, 206] }),
    symbolButton('_btRank$', `${SYMBOL}search`, 'blue', { size: [48, 40], at: [132, 206] }),
    list('_ranks', { row: striker, size: [320, 320], at: [0, 19], gap: 6 }),
    text('_note', '', { font: 22, color: color.faintInk, at: [0, 14] }),
    box('own', boxes.field, { size: [320, 66], at: [0, -192] }, [
      text('harmCaption', '当前伤害:', { font: 20, align: 'left', at: [-148, 15] }),
      text('_harm', '0', { font: 20, color: color.red, align: 'left', at: [-48, 15] }),
      text('placeCaption', '我的排名:', { font: 20, align: 'left', at: [-148, -15] }),
      text('_place', '500+', { font: 20, color: color.red, align: 'left', at: [-48, -15] }),
    ]),
  ],
);

export default page('世界BOSS', { panel: use(WorldBoss), ground: garden({ light: dusk, soil: 110 }) }, [
  group('_fireworks', { extra: [fill] }, Array.from({ length: 5 }, firework)),
  group('_known', { size: [1280, 720], active: false, extra: [fill] }, [
    group('stage', { extra: [middle] }, [
      turningRays(760, { at: [0, 40], opacity: 120 }, 40),
      icon('_shadow', '', { size: [300, 300], at: [0, STAGE + 150], active: false }),
      group('_boss', { at: [0, STAGE], scale: 2.3, active: false, extra: [use(Skeleton)] }),
      badge('_dead', '已被击败', { at: [0, 60], font: 34, active: false }),
      text('healthCaption', 'BOSS血量:', { font: 24, outlined: true, align: 'right', at: [-170, 288] }),
      progress('_health', { size: [340, 36], at: [14, 288], text: '100%', dark: true, tone: 'green' }),
      text('_countCaption', '', { font: 22, outlined: true, align: 'right', at: [20, 246] }),
      text('_countDown', '', { font: 22, outlined: true, align: 'left', at: [30, 246] }),
    ]),
    bossSkillRow('_skills', { at: [-480, 180], extra: [atEdge({ left: 160 })] }),
    places,
  ]),
  group('buttons', { at: [0, -300], extra: [atEdge({ bottom: 60 })] }, [
    text('_left', '', { font: 22, outlined: true, at: [-60, 78] }),
    greenButton('_btStart$', '开始挑战', { size: [300, 84], font: 36, icon: `${SYMBOL}video`, at: [-60, 0] }),
  ]),
  plainButton('_btTeam$', '', {
    size: [212, 58],
    font: 22,
    at: [-514, -306],
    extra: [atEdge({ left: 20, bottom: 24 })],
  }),
  yellowButton('_btAward$', '奖励预览', {
    size: [190, 64],
    font: 26,
    at: [448, -306],
    extra: [atEdge({ right: 98, bottom: 22 })],
  }),
  symbolButton('_btRule$', `${SYMBOL}question`, 'blue', {
    size: [52, 48],
    at: [590, 319],
    extra: [atEdge({ right: 20, top: 16 })],
  }),
]);

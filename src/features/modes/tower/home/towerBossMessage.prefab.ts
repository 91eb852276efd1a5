import { Skeleton, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { attackPill, healthPill } from '#src/ui/kit/cards';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { TowerBossMessage } from './TowerBossMessage';

export default popup('BOSS详情', { size: [860, 540], panel: use(TowerBossMessage) }, [
  box('stage', { fill: [0x6b59a6, 0x8f7bc9], radius: 20 }, { size: [300, 330], at: [-252, 52] }, [
    text('_name', '', { font: 28, outlined: true, box: [280, 40], at: [0, 134] }),
    group('_boss', { at: [0, -90], scale: 1.7, extra: [use(Skeleton)] }),
    attackPill('_att', '', { size: [120, 42], at: [-66, -136] }),
    healthPill('_hp', '', { size: [120, 42], at: [66, -136] }),
  ]),
  box('skills', boxes.field, { size: [480, 330], at: [158, 52] }, [
    text('caption', '技能', { font: 26, color: 0xd0661c, at: [0, 136] }),
    richText('_skills', '', { font: 22, width: 440, lineHeight: 30, anchor: [0, 1], at: [-220, 108] }),
  ]),
  group('_helper', { at: [-190, -190] }, [
    text('caption', '推荐助战精灵', { font: 23, at: [-130, 0] }),
    icon('_head', '', { size: [76, 76], at: [-12, 6] }),
    text('_helperName', '', { font: 17, color: color.softInk, at: [-12, -42] }),
    symbolButton('_btHelper$', 'resComm/textures/symbol/search', 'blue', { size: [54, 48], at: [70, 0] }),
  ]),
  greenButton('_btClose#ok$', '确认', { size: [220, 70], at: [258, -190] }),
]);

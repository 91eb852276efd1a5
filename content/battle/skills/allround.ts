import { type Skills, talentKinds } from './facts';

/** Plants that count as every school. */
export const allround: Skills = {
  luoshi: {
    text:
      '每次变强时再永久多得n%，战斗中获得的果壳、毒、复活等状态永久保留；' +
      '#备战结束#时，队友在下一场战斗中获得自身n%的属性，最多n攻击、n生命',
    numbers: { more: [10, 3], share: [10, 1], mostAtt: [3, 1], mostHp: [3, 1] },
    superNumbers: { more: [20, 5], share: [20, 2], mostAtt: [6, 2], mostHp: [6, 2] },
    talent: {
      name: '常青',
      kind: talentKinds.ownSkill,
      numbers: { tier: [1, 2, 3] },
      text: [
        '从龙舌兰罐头获得的溅射也永久保留；不会被沉默',
        '备战时获得的溅射也永久保留；不会被沉默，也不会被毒一击击倒',
        '备战时获得的溅射、果壳和灭火器也永久保留；不会被毒一击击倒，全队不会被沉默',
      ],
    },
  },
};

/** The first three tiers of the final ranking; the third one has two players. */
export const medals = [
  { title: '冠军', fill: [0xffdf7a, 0xf09a1a] },
  { title: '亚军', fill: [0xdfe6ee, 0x8d99aa] },
  { title: '季军', fill: [0xf3bd97, 0xb9683a] },
] as const;

/** The ad channel of a rewarded video. */
export const vq_common_def_adchannel = {
  WXXYX: 'wxxyx',
  GDT: 'gdt',
  KS: 'ks',
  CSJ: 'csj',
  HYAD: 'hyad',
  TOPON: 'topon',
} as const;

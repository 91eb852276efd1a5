export const ColorUtil = {
  RED: '#FF0000',
  GOLD: '#FFF200',
  BLACk: '#000000',
  GREEN: '#66bb01',
  YELLOW: '#ffffbe',
} as const;

/** Colours of the box that a gift code opens, from the richest to the plainest. */
export enum BoxColor {
  Red = 1,
  Orange = 2,
  Purple = 3,
  Blue = 4,
  Green = 5,
}

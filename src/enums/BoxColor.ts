/** From the richest to the plainest, as gifts name them. */
export enum BoxColor {
  Red = 1,
  Orange = 2,
  Purple = 3,
  Blue = 4,
  Green = 5,
}

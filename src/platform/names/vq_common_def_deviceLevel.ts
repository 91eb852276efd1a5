/** How strong the device is. */
export enum vq_common_def_deviceLevel {
  /** Not measured yet. */
  NULL = 0,
  LOW = 1,
  NOMAL = 2,
  HIGHT = 3,
}

/** Every event of the main bus with its payload; a misspelt name or a wrong argument does not compile. */
export interface GameEvents {
  UpdateVideoAwardEntrance: [];
  UseADCard: [];
  CustomAdOk: [];
  CustomAdFail: [];
  CustomAdClose: [];
  CustomAdHide: [];
  CustomAdViewShow: [];
  CustomAdViewHide: [];
  OrderWinHide: [];
  backMain: [];
}

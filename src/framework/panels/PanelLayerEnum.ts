/** Z-order of the layer nodes; a record may add a small offset to draw above its neighbours. */
export enum PanelLayerEnum {
  SceneLayer = 100,
  UILayer = 200,
  UILayer2 = 201,
  PopLayer = 400,
  yun_cj = 409,
  UI_ADDANIMAL = 410,
}

/**
 * Pictures that are wanted together lie on pages of their own, whatever their bundles, so that nobody waits for all the
 * others. The first line that fits decides.
 */
const sheets: readonly (readonly [name: string, paths: RegExp])[] = [
  // What is seen from the first picture to the lobby, and in every window.
  ['start', /^mainbundleHalvex\/spirits\//],
  ['start', /^resComm\/textures\/(currency\/|scene\/(sun|cloud|hill)$|symbol\/(check|close|lock|plus)$)/],
  ['start', /^resComm\/textures\/(loadSp\/head2|new\/default)$/],
  ['start', /^resMainUI\/textures\/mode\/(nomal|arena|challenge)$/],
  ['start', /^resMainUI\/textures\/button\/(gameSettingPanel|btnCardView|biandui|btGba|btnTask|btn_gengduo)$/],
  ['start', /^resMainUI\/textures\/button\/(mailBtn|sevenAdventureBtn)$/],
  ['start', /^resMainUI\/textures\/garden\//],
  // These appear in the lobby as the player makes progress.
  ['lobby', /^resMainUI\/textures\/(button|banner)\//],
  ['shop', /^resComm\/textures\/shop\//],
  ['rays', /^resComm\/textures\/scene\/rays$/],
  // For the summoning tree, and for the page that reveals new plants.
  ['tree', /^resComm\/textures\/tree\//],
  ['curtain', /^(resPreLoad\/textures\/curtain|resComm\/textures\/block)\//],
  ['bosses', /^resPreLoad\/icon_tj_new\/tj_-/],
];

/**
 * Name of the sheet on which a picture lies; undefined if it lies with the rest of its bundle. A skeleton's layers have
 * a sheet of their own.
 */
export function sheetOf(path: string): string | undefined {
  const named = sheets.find(([, paths]) => paths.test(path))?.[0];
  return named ?? (path.includes('#') ? path.split('#')[0] : undefined);
}

/** Names of pictures. */
export enum Item {
  money = 'zytb_jq',
  jp = 'zytb_sw',
  exp = 'zytb_EXP',
  cd = 'zjm_js_tb_cd',
  yxtl = 'zytb_xd',
  cl = 'zsjujm_clx',
}

/**
 * Pictures that many screens use. Run `npm run gallery` and open the page "looks" to see them. The backgrounds can be
 * stretched without distorting their borders.
 */
export const Pic = {
  // Backgrounds
  DIALOG: 'comS9_bg11_png',
  PAGE: 'comS9_bg2_png',
  ROW: 'comS9_bg3_png',
  INSET: 'comS9_bg_2_png',
  /** For special events: as wide as the screen, with golden borders. */
  SILK: 'moment_silk_png',
  BRIGHT: 'comS9_bg_liang1_png',
  DARKNESS: 'comS9_fill_black_png',
  TRACK: 'comS9_ProgressBar_green_png',
  BAR: 'comS9_Progress_green_png',
  STRETCHED_BUTTON: 'comS9_btn1_1_png',
  TOP_BAR: 'comN2_bg01_png',
  BOTTOM_BAR: 'comN2_bg02_png',

  // Behind texts
  RIBBON: 'comN1_title_01_png',
  CAPTION: 'comN2_titleBg_png',
  SHADE: 'comN2_bg45_png',
  BAND: 'comS9_bg_line_png',
  LINE: 'comN2_line_png',

  // Buttons
  BUTTON: 'comN1_btn2_2_png',
  BUTTON_BLUE: 'comN1_btn2_1_png',
  BUTTON_GREY: 'comN1_btn2_3_png',
  LARGE_BUTTON: 'comN1_btn1_2_png',
  LARGE_BUTTON_BLUE: 'comN1_btn1_1_png',
  LARGE_BUTTON_GREY: 'comN1_btn1_3_png',
  TAB: 'comN1_tab_02_png',
  TAB_CHOSEN: 'comN1_tab_01_png',
  CLOSE: 'comN1_btn_close_png',
  BACK: 'comN1_btn_back_png',
  HELP: 'comN1_btn_wenhao_png',
  ADD: 'comN1_add_png',
  ARROW: 'comN1_jiantou_png',

  // Marks
  RED: 'comN1_btn6_2_png',
  NEW: 'comN1_new_png',
  LOCK: 'comN1_lock_png',
  TICK: 'comN1_select_right_png',
  CHECK_ON: 'comN1_select_on_png',
  CHECK_OFF: 'comN1_select_off_png',
  CHOSEN: 'comN1_xuanzhong_png',
  /** Darkens an item icon, for example if the player has selected it. */
  ICON_COVER: 'comN2_diamond8_png',
  CLAIMED: 'comN1_tag_yilingqu_png',
  SOLD_OUT: 'comN2_tag_yishouwan_png',
  POWER: 'comN1_zhanli_png',
  SLOT: 'comN1_item_03_png',
  /** For empty lists. */
  NOBODY: 'comN2_nobody_png',
  /** Shown below a list with few rows, if the dialog has much free space there. */
  EMBLEM: 'comN2_emblem_png',
  /** Background for a figure or an item above a list. 640 × 250, with a pedestal at (320, 200). */
  NICHE: 'niche_png',
};

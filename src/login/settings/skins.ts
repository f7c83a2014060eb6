/*
 * Lays out the settings panel, a card of its line-up and the dialogs for the name, feedback and
 * gift codes. Each skin is a tree of named parts with fixed positions, in which a background is
 * listed before what lies on it. Names are only unique within a skin: `$_btn1` cancels in the name
 * dialog but sends in the feedback dialog. The lower part of the panel stacks three groups from y
 * = 328, and 80 + 340 + 152 plus two gaps of 24 end at 948, within the height of 971.
 */
import { group, image, label, skin, textInput } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill, title, touch } from '../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../items/icons/itemIcon';

/**
 * The shared styles hold no text, and the text styles no position either. Each part spreads them
 * and adds its own keys, so a change here reaches several parts at once.
 */
const line = { size: 20, textColor: GameColor.$_DEF };
const caption = { size: 24, bold: true, textColor: GameColor.$_YELLOW };
/**
 * Used by the fields for the name, the feedback and the gift code. Only the feedback field adds
 * `multiline`.
 */
const typed = { size: 24, textColor: GameColor.$_DARK, promptColor: 0xa08a6c };

// Parts of the sliders. `ConfigSlider` sets the width of the bars, so that each ends at the centre of its thumb.
const trackPlace = { x: 52, width: 504, height: 60, ...touch };
/**
 * The visible track is 20 pixels high in the middle of a group of 60, which leaves 20 pixels above
 * and below that also react to a touch.
 */
const trackBack = { left: 0, right: 0, verticalCenter: 0, height: 20 };
/**
 * The bar has to lie inside the visible track. For the music, the track covers y = 58 + 20 = 78 to
 * 98 and the bar 81 to 95, a margin of 3 on both sides. Moving a slider means changing the y of
 * its track, bar, thumb and mute button together.
 */
const bar = { x: 59, height: 14 };
/**
 * The anchor at 30 of 59 pixels makes x the centre of the thumb, so the end of the bar can be used
 * as its x directly.
 */
const thumb = { width: 59, height: 59, anchorX: 30 };
/**
 * The track ends at 52 + 504 = 556. Even a thumb centred there would only reach 585, so it stays
 * clear of this button at 600.
 */
const mute = { x: 600, width: 60, height: 60, ...touch };
/**
 * Three of these fit in the first row at x = 42, 260 and 478, with gaps of 18 and margins of 42.
 * The second row starts at y = 90 and ends at 90 + 62 = 152, the height of the group. The label
 * images are separate parts, 45 pixels to the right of their button and 12 below its top, so they
 * have to be moved along with it.
 */
const wide = { width: 200, height: 62 };

/** The page of the settings panel. `ConfigPanel` draws the frame behind it, from y = 51 to y = 971. */
export const shezhi2Skin = skin(
  { width: 720, height: 971 },
  {
    _profile: image('comS9_shezhi_di_png', { x: 26, y: 122, width: 668, height: 190 }),
    $_titleImg: group({ x: 440, y: 147, width: 242, height: 130 }, {}),
    $_titleClick: group({ x: 440, y: 188, width: 242, height: 50, ...touch }, {}),
    $_iconBack: image(Pic.SLOT, { x: 46, y: 140, width: 100, height: 100 }),
    $_idText: label({ x: 16, y: 262, width: 160, textAlign: 'center', size: 17, textColor: GameColor.$_DEF }),
    $_gameName: label({ x: 176, y: 136, size: 26, bold: true, textColor: GameColor.$_YELLOW }),
    $_rename: image('comN1_icon_tianxie_png', { y: 130 }),
    $_lev: label({ ...line, x: 176, y: 167 }),
    $_lvGroup: group(
      { x: 250, y: 165, width: 288, height: 24 },
      {
        _expTrack: image(Pic.TRACK, fill),
        $_expBar: image(Pic.BAR, { x: 0, y: 4, height: 16 }),
        $_expTxt: label({ ...centre, size: 18, textColor: GameColor.$_WHITE, stroke: 2 }),
      },
    ),
    _power: image(Pic.POWER, { x: 190, y: 193 }),
    $_guildName: label({ ...line, x: 176, y: 231 }),
    $_serverName: label({ ...line, x: 176, y: 264 }),

    _page: group(
      { y: 328, width: 720, layout: 'vertical', gap: 24 },
      {
        $_lineUp: group(
          { width: 720, height: 80 },
          {
            $_scroller: scrollerTT({ x: 40, y: 0, width: 600, height: 112, scaleX: 0.7, scaleY: 0.7 }),
            $_editBtn: image(Pic.BUTTON_BLUE, { x: 530, y: 14 }),
            _edit: image('label_btn_tzzr_png', { x: 548, y: 20 }),
          },
        ),
        _settings: group(
          { width: 720, height: 340 },
          {
            _settingsBack: image('comS9_shezhi_di_png', { left: 26, right: 26, top: 0, bottom: 0 }),
            $_txt1: label({ word: 'shezhiIV12', ...caption, x: 52, y: 22 }),
            $_track: group({ ...trackPlace, y: 58 }, { _music: image(Pic.TRACK, trackBack) }),
            $_slip: image(Pic.BAR, { ...bar, y: 81 }),
            $_thumb: image('shezhi_thumb_png', { ...thumb, y: 58 }),
            $_controlBtn1: image('', { ...mute, y: 58 }),
            $_txt2: label({ word: 'shezhiIV13', ...caption, x: 52, y: 136 }),
            $_track2: group({ ...trackPlace, y: 172 }, { _effects: image(Pic.TRACK, trackBack) }),
            $_slip2: image(Pic.BAR, { ...bar, y: 195 }),
            $_thumb2: image('shezhi_thumb_png', { ...thumb, y: 172 }),
            $_controlBtn2: image('', { ...mute, y: 172 }),
            $_txt7: label({ word: 'shezhiIV11', ...caption, x: 52, y: 272 }),
            $_effectControl: image('shezhi_di01_png', { x: 556, y: 264, ...touch }),
          },
        ),
        _buttons: group(
          { width: 720, height: 152 },
          {
            $_kefuBtn: image(Pic.STRETCHED_BUTTON, { ...wide, x: 42 }),
            _feedback: image('label_btn_fankui_png', { x: 87, y: 12 }),
            $_duihuamaBtn: image(Pic.STRETCHED_BUTTON, { ...wide, x: 260 }),
            _code: image('label_btn_lipinma_png', { x: 305, y: 12 }),
            $_serverBtn: image(Pic.STRETCHED_BUTTON, { ...wide, x: 478 }),
            _server: image('label_btn_qhfwq_png', { x: 523, y: 12 }),
            $_changeBtn: image(Pic.STRETCHED_BUTTON, { ...wide, x: 151, y: 90 }),
            _account: image('label_btn_qhzh_png', { x: 196, y: 102 }),
            $_exitBtn: image(Pic.STRETCHED_BUTTON, { ...wide, x: 369, y: 90 }),
            $_exitImg: image('label_btn_tcyx_png', { x: 414, y: 102 }),
          },
        ),
      },
    ),
  },
);

/**
 * The text lies in a group after the icon, so that the level at which a locked position opens can
 * be read on top of it. Its width of 90 leaves 15 pixels free on both sides of the card. The
 * scroller of the panel is scaled by 0.7, which makes 120 by 103 appear as 84 by about 72.
 */
export const shezhiCardSkin = skin(
  { width: 120, height: 103 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 11, y: 6, hasTip: false }) }),
    _texts: group(
      { width: 120, height: 103 },
      { $_descTxt: label({ ...centre, width: 90, size: 22, textAlign: 'center', textColor: GameColor.$_DEF }) },
    ),
  },
);

/**
 * `$_btn2` confirms the new name and `$_btn1` cancels. The row with the cost is centred as a whole
 * and its parts follow each other, so it stays in the middle however long `$_txt3` gets, whose
 * text is not set here. The field is inset by 16 pixels on both sides of its paper: 66 to 414
 * within 50 to 430.
 */
export const shezhi1Skin = skin(
  { width: 480, height: 360 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '修改名字' }),
    _paper: image(Pic.ROW, { x: 50, y: 96, width: 380, height: 60 }),
    $_inputName: textInput({ ...typed, x: 66, y: 104, width: 348, height: 44 }),
    _cost: group(
      { horizontalCenter: 0, y: 186, layout: 'horizontal', gap: 8, verticalAlign: 'middle' },
      {
        $_txt1: label({ ...line, word: 'shezhiIV14' }),
        _item: image('shezhi_gaimingka_png', { width: 44, height: 44 }),
        $_txt3: label(line),
      },
    ),
    $_btn1: image(Pic.BUTTON_BLUE, { x: 66, y: 268, ...touch }),
    _cancel: image('label_btn_cancel_png', { x: 84, y: 274 }),
    $_btn2: image(Pic.BUTTON, { x: 268, y: 268, ...touch }),
    _ok: image('label_btn_ok_png', { x: 286, y: 274 }),
  },
);

/**
 * Each check box consists of two images at the same place, with the checked one listed after the
 * unchecked one. Hiding `$_right1` or `$_right2` therefore reveals the empty box, and the two
 * images must be moved together. Touches belong to the `$_rightTrack` images. The skin sets no
 * maximum length for the text, so the limit of 120 characters in the feedback test does not come
 * from here.
 */
export const shezhi3Skin = skin(
  { width: 480, height: 520 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '意见反馈' }),
    $_rightTrack1: image(Pic.CHECK_OFF, { x: 66, y: 90, width: 44, height: 44, ...touch }),
    $_right1: image(Pic.CHECK_ON, { x: 66, y: 90, width: 44, height: 44 }),
    _kind1: label({ ...line, text: '提建议', x: 120, y: 100 }),
    $_rightTrack2: image(Pic.CHECK_OFF, { x: 266, y: 90, width: 44, height: 44, ...touch }),
    $_right2: image(Pic.CHECK_ON, { x: 266, y: 90, width: 44, height: 44 }),
    _kind2: label({ ...line, text: '遇到问题', x: 320, y: 100 }),
    _paper: image(Pic.ROW, { x: 40, y: 150, width: 400, height: 250 }),
    $_feedback: textInput({
      ...typed,
      x: 56,
      y: 164,
      width: 368,
      height: 222,
      multiline: true,
      verticalAlign: 'top',
      lineSpacing: 6,
    }),
    $_btn1: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, y: 420, ...touch }),
    _send: image('label_btn_tijiao_png', { horizontalCenter: 0, y: 434 }),
  },
);

/**
 * `$_duihuamaBtn` submits the code here, while the part of the same name in the panel opens this
 * dialog. The negative offsets let the close button stick out of the frame, by 8 pixels on the
 * right and 12 at the top, so the dialog needs some room around it.
 */
export const dhm1Skin = skin(
  { width: 628, height: 340 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '礼包码' }),
    _paper: image(Pic.ROW, { x: 64, y: 110, width: 500, height: 64 }),
    $_inputName: textInput({ ...typed, x: 84, y: 120, width: 460, height: 44 }),
    $_duihuamaBtn: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, y: 222, ...touch }),
    _redeem: image('label_btn_duihuan_png', { horizontalCenter: 0, y: 236 }),
    $_closebtn: image(Pic.CLOSE, { right: -8, top: -12 }),
  },
);

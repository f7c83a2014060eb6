import { figure } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined } from '../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../framework/ui/widgets/parts/emptyNotice';
import { itemIcon } from '../icons/itemIcon';

const button = { width: 227, height: 68 };
const text = { size: 22, textColor: GameColor.$_DEF };
const price = { size: 22, bold: true, textColor: GameColor.$_YELLOW, stroke: 2 };

/** Entry for a kind of items, such as heroes, in the list at the top of the tab for rebirths. */
export const HuishouTopItemSkin = skin(
  { width: 158, height: 143 },
  {
    $_back: group(
      { width: 158, height: 143, touchEnabled: true },
      {
        $_selectImg: image('comS9_select_png', { x: 18, y: 4, width: 122, height: 132 }),
        $_iconImg: image('', { x: 36, y: 12, width: 86, height: 86 }),
        $_txt: label({ x: 0, y: 104, width: 158, textAlign: 'center', ...buttonTextStyle, size: 22 }),
      },
    ),
  },
);

/** The tab for rebirths, with the selected item in the middle. The second button is only for heroes. */
export const HuishouCsViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _desc: image(Pic.BAND, { x: 60, y: 300, width: 600, height: 44 }),
    $_descTxt: label({ x: 40, y: 311, width: 640, textAlign: 'center', ...text }),
    _altar: image('huishou_altar_png', { x: 170, y: 560 }),
    $_iconBack: image('comN2_diamond_png', { x: 311, y: 600 }),
    $_figure: figure({ x: 360, y: 900, scaleX: 1.2, scaleY: 1.2, visible: false }),
    $_iconLayer: group({}),
    $_addImg: image(Pic.ADD, { x: 337, y: 629 }),
    $_touch: group({ x: 311, y: 600, width: 98, height: 103, touchEnabled: true }),
    $_nameBack: image(Pic.BAND, { y: 720, height: 36 }),
    $_nameTxt: label({ ...outlined, y: 727, size: 22 }),
    $_closeBtnBack: image(Pic.CLOSE, { width: 44, height: 44 }),
    $_aniLayer: group({}),
    $_shopLayer: group(
      { x: 590, y: 364, width: 117, height: 117 },
      {
        $_shopBtnBack: image('comN1_item_01_png', { x: 6, y: 4, width: 105, height: 105 }),
        $_shopBtnLabel1: image('', { x: 20, y: 6, width: 77, height: 77 }),
        $_shopBtnLabel2: image('', { x: 4, y: 80, width: 109, height: 30 }),
      },
    ),
    $_tipsImg: image('huishou_sale_png', { x: 12, y: 372 }),
    $_btnCsLayer: group(
      { x: 246, y: 1010, width: 227, height: 110 },
      {
        $_btnBack: image(Pic.LARGE_BUTTON, button),
        $_btnLabel: image('label_btn_chongsheng_png', { horizontalCenter: 0, y: 16 }),
        $_money1Img: image('', { x: 70, y: 74, width: 32, height: 32 }),
        $_moneyNum1Txt: label({ x: 108, y: 79, ...price }),
      },
    ),
    $_btn2Layer: group(
      { x: 400, y: 1010, width: 227, height: 110 },
      {
        $_btn2Back: image(Pic.LARGE_BUTTON_BLUE, button),
        $_btn2Label: image('label_btn_huitui_png', { horizontalCenter: 0, y: 16 }),
        $_money2Img: image('', { x: 70, y: 74, width: 32, height: 32 }),
        $_moneyNum2Txt: label({ x: 108, y: 79, ...price }),
      },
    ),
  },
);

/** Positions of the six slots for decomposing, in two rows above the list of items. */
const slots = Array.from({ length: 6 }, (_, i) => ({ x: 96 + 214 * (i % 3), y: i < 3 ? 208 : 420 }));
const [s0, s1, s2, s3, s4, s5] = slots;
type Place = { x: number; y: number };
const back = ({ x, y }: Place) => image('comN2_diamond_png', { x, y });
const icon = ({ x, y }: Place) => itemIcon({ x, y, hasTip: false });
const add = ({ x, y }: Place) => image(Pic.ADD, { x: x + 27, y: y + 29 });
const close = ({ x, y }: Place) => image(Pic.CLOSE, { x: x + 72, y: y - 18, width: 44, height: 44 });
const nameBack = ({ x, y }: Place) => image(Pic.BAND, { x: x - 46, y: y + 106, width: 190, height: 32 });
const touch = ({ x, y }: Place) => group({ x, y, width: 98, height: 103, touchEnabled: true });
const name = ({ x, y }: Place) => label({ x: x - 46, y: y + 112, width: 190, size: 20, textAlign: 'center' });

export const HuishouFjViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _frame: image(Pic.PAGE, { x: 16, y: 92, width: 688, height: 672 }),
    $_descTxt: label({ x: 40, y: 124, width: 640, textAlign: 'center', lineSpacing: 12, ...text }),
    $_iconBack0: back(s0),
    $_iconBack1: back(s1),
    $_iconBack2: back(s2),
    $_iconBack3: back(s3),
    $_iconBack4: back(s4),
    $_iconBack5: back(s5),
    $_icon0: icon(s0),
    $_icon1: icon(s1),
    $_icon2: icon(s2),
    $_icon3: icon(s3),
    $_icon4: icon(s4),
    $_icon5: icon(s5),
    $_addImg0: add(s0),
    $_addImg1: add(s1),
    $_addImg2: add(s2),
    $_addImg3: add(s3),
    $_addImg4: add(s4),
    $_addImg5: add(s5),
    $_nameBack0: nameBack(s0),
    $_nameBack1: nameBack(s1),
    $_nameBack2: nameBack(s2),
    $_nameBack3: nameBack(s3),
    $_nameBack4: nameBack(s4),
    $_nameBack5: nameBack(s5),
    $_nameTxt0: name(s0),
    $_nameTxt1: name(s1),
    $_nameTxt2: name(s2),
    $_nameTxt3: name(s3),
    $_nameTxt4: name(s4),
    $_nameTxt5: name(s5),
    $_touch0: touch(s0),
    $_touch1: touch(s1),
    $_touch2: touch(s2),
    $_touch3: touch(s3),
    $_touch4: touch(s4),
    $_touch5: touch(s5),
    $_closeBtnBack0: close(s0),
    $_closeBtnBack1: close(s1),
    $_closeBtnBack2: close(s2),
    $_closeBtnBack3: close(s3),
    $_closeBtnBack4: close(s4),
    $_closeBtnBack5: close(s5),
    $_aniLayer: group({}),
    _auto: group(
      { x: 40, y: 640, ...button },
      { $_btnBack0: image(Pic.LARGE_BUTTON_BLUE, button), $_btnLabel0: image('label_huishou_zdtj_png', centre) },
    ),
    _do: group(
      { x: 296, y: 640, ...button },
      { $_btnBack1: image(Pic.LARGE_BUTTON, button), $_btnLabel1: image('label_btn_fenjie_png', centre) },
    ),
    $_shopBtnBack: image('comN1_item_01_png', { x: 568, y: 620, width: 105, height: 105 }),
    $_shopBtnLabel1: image('', { x: 582, y: 622, width: 77, height: 77 }),
    $_shopBtnLabel2: image('', { x: 566, y: 696, width: 109, height: 30 }),
    $_gridLayer: group({}),
    // Shown for equipment, which has no list in `$_gridLayer`
    $_noGrid: group(
      { x: 16, y: 774, width: 688, height: 376, visible: false },
      { _page: image(Pic.PAGE, fill), _hint: emptyNotice({ word: 'decomposeHint', width: 688, height: 300 }) },
    ),
  },
);

/** The list of treasures or war souls that the player can put into the slots. */
export const ZbComponent = skin(
  { width: 728, height: 380 },
  {
    _frame: image(Pic.PAGE, { x: 20, y: 4, width: 688, height: 376 }),
    $_itemType: label({ x: 64, y: 22, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
    $_campEff: image('zbhc_ring_png', { x: 320.5, y: 34, anchorX: 31, anchorY: 31 }),
    $_peishiBtn: image('zbhc_peishi_png', { x: 296, y: 10, width: 48, height: 48 }),
    $_zhanlinBtn: image('zbhc_zhanling_png', { x: 376, y: 10, width: 48, height: 48 }),
    $_point1: image('zbhc_point_png', { x: 310, y: 54 }),
    $_point2: image('zbhc_point_png', { x: 390, y: 54 }),
    $_scroller: scrollerTT({ x: 64, y: 80, width: 600, height: 290 }),
    $_emptyTxt: emptyNotice({ x: 64, y: 80, width: 600, height: 290 }),
  },
);

/** The preview of the gains. The view places the buttons below the list and adapts the height. */
export const HuishouPreviewSkin = skin(
  { width: 566, height: 400 },
  {
    $_back: image(Pic.DIALOG, { width: 566, height: 400, touchEnabled: true }),
    _ribbon: image(Pic.RIBBON, { x: 112, y: -42 }),
    $_titleImg: image('label_huishou_ytfh_png', { horizontalCenter: 0, y: -14 }),
    $_closeBtn: image(Pic.CLOSE, { x: 516, y: -20 }),
    $_descTxt: label({ word: 'huishouIV9', x: 20, y: 62, width: 526, textAlign: 'center', ...text }),
    $_scroller: scrollerTT({ x: 51, y: 104, width: 464, height: 116 }),
    $_btn0: group(
      { x: 88, width: 146, height: 50 },
      { _cancel: image(Pic.BUTTON_BLUE, fill), _cancelTxt: image('label_btn_cancel_png', centre) },
    ),
    $_btn1: group(
      { x: 332, width: 146, height: 50 },
      { _ok: image(Pic.BUTTON, fill), _okTxt: image('label_btn_ok_png', centre) },
    ),
  },
);
export const HuishouPreviewItemSkin = skin(
  { width: 116, height: 116 },
  { _icons: group({}, { $_icon: itemIcon({ x: 8, y: 3, hasInfoTip: true, minCount: 0 }) }) },
);

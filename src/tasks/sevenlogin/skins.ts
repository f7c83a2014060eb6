import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { GameColor } from '../../framework/ui/widgets/GameColor';
import { digits, effect, figure, remote } from '../../framework/ui/widgets/heldParts';
import { centre, fill } from '../../framework/ui/widgets/styles';
import { gainRow } from '../../items/icons/itemIcon';

const button = { width: 146, height: 50 };

/** The gift of a day, large; below it the seven days, and the rewards with the button that claims them. */
export const SevenDayLogin1Skin = skin(
  { width: 720, height: 892 },
  {
    // What lies behind the gift: its own back, the circle, the half circle, the light.
    $_back0: remote(),
    $_back1: remote(),
    $_back2: remote(),
    $_back3: remote(),
    $_awardImg: remote(),
    $_effect: effect(''),
    $_figure: figure(),
    $_awardBack: image('sevendaylogin_title_bg_png'),
    $_awardTitle: image(''),
    _day: group(
      { x: 24, y: 24 },
      {
        _dayBack: image('comN2_bg45_png', { x: -40, width: 190 }),
        _di: image('label_sevendaylogin_di_png', { x: 0, y: -2 }),
        $_dayNum: digits(NumImageConfig.$_TYPE_SEVENDAYLOGIN3, { x: 38 }),
        _tian: image('label_sevendaylogin_tian_png', { x: 74, y: -2 }),
      },
    ),
    $_fightGroup: group(
      {},
      {
        _fightBack: image('comN2_bg45_png', { width: 240 }),
        _fightText: image('label_sevendaylogin_zhanli_png', { x: 16, y: -2 }),
      },
    ),
    $_fightNum: digits(NumImageConfig.$_TYPE_SEVENDAYLOGIN1),
    $_itemLayer: group({ touchChildren: true }),
    _rewards: image('comS9_bg_2_png', { x: 10, y: 732, width: 700, height: 132 }),
    $_gains: gainRow({ x: 26, y: 746, width: 500, gap: 24 }),
    $_gainEffects: group({ x: 26, y: 746 }),
    _claim: group(
      { x: 544, y: 773, ...button },
      {
        $_btnBack: image('comN1_btn2_2_png', button),
        $_btnLabel: image('label_btn_lingqu_png', centre),
        $_got: image('comN1_tag_yilingqu_png', centre),
      },
    ),
    $_light: effect('btn_light', { x: 617, y: 798 }),
  },
);

/** The table places the frame, the day and the mark. */
export const SevenLoginItemSkin = skin(
  { width: 98, height: 150 },
  {
    $_back: image('comS9_bg_2_png', { ...fill, touchEnabled: true }),
    $_icon: image('', { x: 14, y: 36, width: 70, height: 70 }),
    $_gotBack: image('comS9_fill_black_png', { x: 4, y: 4, width: 90, height: 142, alpha: 0.5 }),
    $_label: image('', { x: 3, y: 114, width: 92, height: 25 }),
    $_dayGroup: group({}, { $_day: label({ width: 98, size: 20, textAlign: 'center', textColor: GameColor.$_DEF }) }),
    $_select: image(''),
    $_pick: image('comN1_select_right_png'),
    $_red: image('comN1_btn6_2_png', { x: 76, y: -6 }),
  },
);

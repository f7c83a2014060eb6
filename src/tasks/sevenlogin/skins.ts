/*
 * Lays out the parts of the login gift screen and of one day's cell as two skins, which
 * `SevenLoginView` and `SevenLoginItem` extend through `skinned`. Fixed parts have their position
 * and picture here. Parts with an empty source or without a position are filled in by those
 * classes from the table rows, so moving such a part here has no effect once they have placed it.
 * The day cells are not listed in the first skin: the view creates them and adds them to
 * `$_itemLayer`.
 */
import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../claim';

/**
 * Size shared by the claim button and its background `$_btnBack`, so that the two stay equal. The
 * position of the button follows from it: 773 + 25 and 732 + 66 both give 798, which centres the
 * button on the strip `_rewards`. It begins at x 544, just right of the row of items, which ends
 * at 26 + 500 = 526.
 */
const button = { width: 146, height: 50 };

/** From top to bottom: a large picture of the selected day's gift, the seven days, and the items in the gift. */
export const SevenDayLogin1Skin = skin(
  { width: 720, height: 892 },
  {
    // Behind the gift: background, circle, semicircle, light
    $_back0: remote(),
    $_back1: remote(),
    $_back2: remote(),
    $_back3: remote(),
    $_awardImg: remote(),
    $_effect: effect(''),
    $_figure: figure({ rest: FigureAction.$_ATTACK2 }),
    $_awardBack: image('sevendaylogin_title_bg_png'),
    $_awardTitle: image(''),
    _day: group(
      { x: 24, y: 24 },
      {
        _dayBack: image(Pic.SHADE, { x: -40, width: 190 }),
        _di: image('label_sevendaylogin_di_png', { x: 0, y: -2 }),
        $_dayNum: digits(NumImageConfig.$_TYPE_SEVENDAYLOGIN3, { x: 38 }),
        _tian: image('label_sevendaylogin_tian_png', { x: 74, y: -2 }),
      },
    ),
    $_fightGroup: group(
      {},
      {
        _fightBack: image(Pic.SHADE, { width: 240 }),
        _fightText: image('label_sevendaylogin_zhanli_png', { x: 16, y: -2 }),
      },
    ),
    $_fightNum: digits(NumImageConfig.$_TYPE_SEVENDAYLOGIN1),
    $_itemLayer: group({}),
    _rewards: image(Pic.INSET, { x: 10, y: 732, width: 700, height: 132 }),
    $_gains: gainRow({ x: 26, y: 746, width: 500, gap: 24 }),
    $_claim: claim(
      { x: 544, y: 773, ...button },
      {
        $_btnBack: image('', button),
        $_btnLabel: image('', centre),
        $_light: effect('btn_light'),
        $_got: image(Pic.CLAIMED, centre),
      },
    ),
  },
);

/** One of the seven days. `SevenLoginItem` sets the positions of `$_dayGroup`, `$_select` and `$_pick`. */
export const SevenLoginItemSkin = skin(
  { width: 98, height: 150 },
  {
    $_back: image(Pic.INSET, { ...fill, touchEnabled: true }),
    $_icon: image('', { x: 14, y: 36, width: 70, height: 70 }),
    $_gotBack: image(Pic.DARKNESS, { x: 4, y: 4, width: 90, height: 142, alpha: 0.5 }),
    $_label: image('', { x: 3, y: 114, width: 92, height: 25 }),
    $_dayGroup: group({}, { $_day: label({ width: 98, size: 20, textAlign: 'center', textColor: GameColor.$_DEF }) }),
    $_select: image(''),
    $_pick: image(Pic.TICK),
    $_red: image(Pic.RED, { x: 76, y: -6 }),
  },
);

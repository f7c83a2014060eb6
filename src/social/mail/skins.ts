/*
 * Lays out the three parts of the mail screens: the list window, a single row in it, and the
 * dialog for one mail. The view classes extend these skins through `skinned` and reach the parts
 * by their names here, so renaming a `$_` part means changing its view too. Positions and sizes
 * are start values, some of which the views overwrite when they draw.
 */
import { remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, redMark, title } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';

/**
 * Shared by the list window and the mail dialog, so a change here affects both.
 */
const frame = image(Pic.DIALOG, { ...fill, touchEnabled: true });
const middle = { horizontalCenter: 0, textAlign: 'center' as const };

/**
 * The scroller ends at 126 + 694 = 820, which leaves 20 pixels above the two buttons at 840. Its
 * width of 590 matches that of `MailTitleSkin`.
 */
export const MailViewSkin = skin(
  { width: 660, height: 920 },
  {
    _frame: frame,
    _title: label({ ...title, text: '邮件' }),
    $_notice: label({ word: 'mailIV9', ...middle, y: 88, size: 20, textColor: GameColor.$_DEF }),
    $_empty: remote({ x: 330, y: 420, isCentred: true }),
    $_scroller: scrollerTT({ x: 35, y: 126, width: 590, height: 694 }),
    $_delete: wordButton('一键删除', { x: 130, y: 840, back: Pic.BUTTON_BLUE }),
    $_claimAll: wordButton('一键领取', { x: 386, y: 840 }),
    $_close: closeButton,
  },
);

/**
 * The row is 116 high but its background only 108, which leaves a gap of 8 pixels between rows.
 * `$_done` has the size of the background and darkens the whole row. `MailTitle` sets `y` and
 * `size` of the title again for each mail, so new values for them belong there as well.
 */
export const MailTitleSkin = skin(
  { width: 590, height: 116 },
  {
    _backs: group({}, { $_back: image('comS9_bg_3_png', { width: 590, height: 108, touchEnabled: true }) }),
    _icons: group({}, { $_icon: image('', { x: 20, y: 14, width: 80, height: 80 }), $_red: redMark(84, 8) }),
    _texts: group(
      {},
      {
        $_title: label({ x: 120, y: 24, width: 440, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_time: label({ x: 120, y: 62, size: 20, textColor: GameColor.$_DARK }),
      },
    ),
    _shades: group({}, { $_done: rect({ width: 590, height: 108, color: 0x1a1430, radius: 12, alpha: 0.35 }) }),
  },
);

/** The view changes the height to fit the text. */
export const MailContentSkin = skin(
  { width: 600, height: 600 },
  {
    _frame: frame,
    $_title: label({ ...title, width: 460, textAlign: 'center' }),
    _paper: image('comS9_bg_3_png', { left: 30, right: 30, top: 84, bottom: 110 }),
    $_scroller: scrollerTT(
      { x: 50, y: 104, width: 500 },
      { $_content: label({ width: 500, size: 22, lineSpacing: 8, textColor: GameColor.$_DARK }) },
    ),
    $_attached: group(
      { x: 40, bottom: 124, width: 520, height: 146 },
      {
        $_attachedText: label({ word: 'mailIV10', ...middle, size: 20, bold: true, textColor: GameColor.$_DARK }),
        $_gains: gainRow({ y: 34, width: 520, gap: 35, align: 'center', minCount: 2 }),
        $_stamp: image(Pic.CLAIMED, { right: 6, y: -10 }),
      },
    ),
    $_claim: wordButton('label_btn_lingqu_png', { horizontalCenter: 0, bottom: 34 }),
    $_close: closeButton,
  },
);

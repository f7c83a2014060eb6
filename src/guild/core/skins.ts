import { remote } from '../../core/ui/componentParts';
import { group, image, label, skin, textInput } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { player, portrait, power } from '../../login/portrait/player';
import { ChatConst } from '../../social/chat/ChatConst';
import { LookContext } from '../../social/playercard/ArenaLookRole';
import { place } from '../../social/rankings/place';

/** Size of a page in the framed panel. */
const page = { width: 720, height: 994 };
const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 20, textColor: GameColor.$_DARK };
const strong = { ...dark, size: 24, bold: true };
const band = (y: number, height = 64) => image(Pic.INSET, { x: 24, y, width: 672, height });
const typed = { ...dark, size: 24, promptColor: 0xa08a6c };
/** Button with a magnifying glass. It opens the player's card. */
const look = (x: number, y: number) => image('gonghui_look_png', { x, y, width: 52, height: 52, ...touch });
const middle = { horizontalCenter: 0, textAlign: 'center' as const };

// List of guilds

const columns = { size: 20, textColor: GameColor.$_DEF, y: 240 };
const search = {
  _band: band(152, 70),
  _field: image(Pic.ROW, { x: 48, y: 163, width: 300, height: 48 }),
  $_input: textInput({ x: 64, y: 168, width: 268, height: 40, ...typed }),
  $_search: wordButton('查找', { x: 366, y: 162, back: Pic.BUTTON_BLUE }),
};
export const GuildCreateViewSkin = skin(page, {
  $_desc: label({ word: 'guildIV143', ...bright, x: 48, y: 114 }),
  $_vip: label({ ...bright, right: 48, y: 114, ...touch }),
  ...search,
  $_create: wordButton('创建公会', { x: 526, y: 162 }),
  $_header: group(
    {},
    {
      $_txt1: label({ ...columns, x: 64 }),
      $_txt2: label({ ...columns, x: 146 }),
      $_txt3: label({ ...columns, x: 374 }),
      $_txt4: label({ ...columns, x: 454 }),
    },
  ),
  $_scroller: scrollerTT({ x: 50, y: 272, width: 620, height: 696 }),
  $_nobody: group(
    { x: 160, y: 350, width: 400, height: 340, visible: false },
    {
      _figure: remote({ url: 'res4/gonghui/gonghui_chuanjianrenwu2.png' }),
      _none: label({ word: 'guildNotFound', ...bright, ...middle, y: 300 }),
    },
  ),
});
export const GuildOtherViewSkin = skin(page, {
  ...search,
  _band: band(106, 70),
  _field: image(Pic.ROW, { x: 48, y: 117, width: 444, height: 48 }),
  $_input: textInput({ x: 64, y: 122, width: 412, height: 40, ...typed }),
  $_search: wordButton('查找', { x: 520, y: 116 }),
  $_txt1: label({ ...columns, x: 70, y: 190 }),
  $_txt2: label({ ...columns, x: 152, y: 190 }),
  $_txt3: label({ ...columns, x: 466, y: 190 }),
  $_txt4: label({ ...columns, x: 588, y: 190 }),
  $_scroller: scrollerTT({ x: 55, y: 222, width: 610, height: 746 }),
});
const guild = (count: number, lev: number) => ({
  $_place: place(
    { x: 12, y: 28, width: 72, height: 76 },
    {
      _first: image('gonghui_xz01_png', centre),
      _second: image('gonghui_xz02_png', centre),
      _third: image('gonghui_xz03_png', centre),
      _rank: label({ ...strong, size: 30, ...centre }),
    },
  ),
  $_name: label({ ...strong, x: 96, y: 34 }),
  $_master: label({ ...dark, x: 96, y: 70 }),
  $_count: label({ ...strong, x: count, y: 50, width: 90, textAlign: 'center' }),
  $_lev: label({ ...strong, x: lev, y: 50, width: 60, textAlign: 'center' }),
});
export const GuildCreateItemSkin = skin(
  { width: 620, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 620, height: 132 }) }),
    _guilds: group({}, guild(300, 394)),
    _buttons: group(
      {},
      {
        $_apply: wordButton('label_btn_sqing_png', { x: 460, y: 36 }),
        $_limit: label({ size: 18, textColor: 0xb5301c, x: 450, y: 92, width: 166, textAlign: 'center' }),
      },
    ),
  },
);
export const GuildOtherItemSkin = skin(
  { width: 610, height: 140 },
  { _backs: group({}, { _back: image(Pic.ROW, { width: 610, height: 132 }) }), _guilds: group({}, guild(390, 524)) },
);

const frame = image(Pic.DIALOG, { ...fill, ...touch });
export const GuildCreateTipsSkin = skin(
  { width: 720, height: 1280 },
  {
    _frame: image(Pic.DIALOG, { x: 40, y: 500, width: 640, height: 430, ...touch }),
    _title: label({ ...title, text: '创建公会', top: 526 }),
    _figure: remote({ url: 'res4/gonghui/gonghui_chuanjianrenwu1.png', x: -10, y: 255 }),
    _cloud: remote({ url: 'res4/gonghui/gonghui_chuanjianyun.png', x: 280, y: 315, scaleX: 1.2, scaleY: 1.2 }),
    $_desc: label({ word: 'guildIV145', ...strong, textAlign: 'center', x: 290, y: 358, width: 420 }),
    $_nameTxt: label({ word: 'guildIV7', ...bright, x: 90, y: 618 }),
    _field: image(Pic.ROW, { x: 210, y: 604, width: 420, height: 54 }),
    $_input: textInput({ x: 228, y: 612, width: 386, height: 40, ...typed }),
    $_priceTxt: label({ word: 'guildIV8', ...bright, x: 90, y: 688 }),
    $_moneyIcon: image('', { x: 210, y: 680, width: 40, height: 40 }),
    $_price: label({ ...bright, bold: true, x: 260, y: 688 }),
    $_hint: label({ word: 'guildIV120', ...bright, ...middle, size: 20, y: 754 }),
    $_create: wordButton('创建', { horizontalCenter: 0, y: 830 }),
    $_close: image(Pic.CLOSE, { x: 636, y: 484, ...touch }),
  },
);

// Window of another guild

const caption = (y: number) => ({ ...bright, x: 60, y });
const value = (y: number) => ({ ...bright, bold: true, textColor: GameColor.$_YELLOW, x: 200, y });
export const GuildDetailTipSkin = skin(
  { width: 560, height: 520 },
  {
    _frame: frame,
    _title: label({ ...title, text: '公会名片' }),
    _inset: image(Pic.INSET, { left: 34, right: 34, top: 82, bottom: 118 }),
    $_icon: image('', { right: 56, y: 104, width: 120, height: 120 }),
    $_nameTxt: label({ ...caption(112), word: 'guildIV121' }),
    $_name: label(value(112)),
    $_levTxt: label({ ...caption(164), word: 'guildIV4' }),
    $_lev: label(value(164)),
    $_rankTxt: label({ ...caption(216), word: 'guildIV154' }),
    $_rank: label(value(216)),
    $_masterTxt: label({ ...caption(268), word: 'guildIV1001' }),
    $_master: label(value(268)),
    $_fightTxt: label({ ...caption(320), word: 'guildIV159' }),
    $_fight: power({ x: 196, y: 314 }),
    $_apply: wordButton('label_btn_sqing_png', { horizontalCenter: 0, bottom: 40 }),
    $_close: closeButton,
  },
);

// Guild hall

export const GuildZdViewSkin = skin(page, {
  $_scene: remote({ x: 24, y: 104 }),
  $_icon: image('', { x: 38, y: 116, width: 136, height: 136 }),
  $_name: label({ ...buttonTextStyle, size: 24, x: 190, y: 124 }),
  $_master: label({ ...buttonTextStyle, size: 22, x: 190, y: 166 }),
  $_members: label({ ...buttonTextStyle, size: 22, x: 190, y: 206 }),
  $_help: image(Pic.HELP, { right: 36, y: 116, ...touch }),
  $_packet: image('jthb_icon_png', { right: 40, y: 176, ...touch }),
  $_others: label({ word: 'guildIV130', ...buttonTextStyle, size: 20, right: 40, y: 266 }),
  $_best: group(
    // On merged servers, the name of the master to the left begins with the number of his server.
    { x: 412, y: 120, width: 200, height: 120, visible: false },
    {
      $_bestTxt: label({ word: 'guildMostActive', ...buttonTextStyle, ...middle, size: 20 }),
      $_best2: portrait({ x: 0, y: 52, width: 58, from: LookContext.GUILD }),
      $_best1: portrait({ x: 64, y: 36, width: 74, from: LookContext.GUILD }),
      $_best3: portrait({ x: 144, y: 52, width: 58, from: LookContext.GUILD }),
    },
  ),
  $_expTxt: label({ word: 'guildIV125', ...buttonTextStyle, size: 20, x: 40, y: 300 }),
  _track: image(Pic.TRACK, { x: 150, y: 298, width: 410, height: 28 }),
  $_expBar: image(Pic.BAR, { x: 150, y: 298, width: 410, height: 28 }),
  $_exp: label({ ...buttonTextStyle, size: 20, x: 150, y: 301, width: 410, textAlign: 'center' }),
  $_expHint: label({
    word: 'guildIV126',
    ...buttonTextStyle,
    size: 18,
    x: 150,
    y: 330,
    width: 410,
    textAlign: 'center',
  }),

  _ladder: band(366, 170),
  $_left: group(
    { x: 40, y: 376, width: 210 },
    {
      $_levIcon: image('', { horizontalCenter: 0, width: 88, height: 88 }),
      $_lev: label({ ...bright, ...middle, bold: true, y: 92 }),
      $_levCount: label({ ...bright, ...middle, size: 20, y: 120 }),
    },
  ),
  $_arrow: image(Pic.ARROW, { x: 252, y: 420 }),
  $_right: group(
    { x: 296, y: 376, width: 210 },
    {
      $_nextIcon: image('', { horizontalCenter: 0, width: 88, height: 88 }),
      $_nextLev: label({ ...bright, ...middle, bold: true, y: 92 }),
      $_nextCount: label({ ...bright, ...middle, size: 20, y: 120 }),
    },
  ),
  $_levUp: wordButton('升级', { x: 524, y: 404 }),
  $_levUpRed: redMark(652, 394),
  $_levUpTxt: label({ word: 'guildIV127', ...bright, size: 18, x: 506, y: 466, width: 182, textAlign: 'center' }),
  $_top: group(
    { x: 524, y: 384, width: 146 },
    {
      _crown: image('gonghui_top_png', { horizontalCenter: 0 }),
      _mark: image('label_gonghui_yimanji_png', { horizontalCenter: 0, y: 88 }),
    },
  ),

  _paper: image(Pic.ROW, { x: 24, y: 548, width: 672, height: 196 }),
  $_descTxt: label({ word: 'guildIV18', ...strong, x: 54, y: 564 }),
  $_desc: label({ ...dark, size: 22, lineSpacing: 8, x: 54, y: 604, width: 612 }),
  $_input: textInput({
    ...typed,
    size: 22,
    multiline: true,
    verticalAlign: 'top',
    x: 54,
    y: 604,
    width: 612,
    height: 124,
    visible: false,
  }),
  $_edit: image('comN1_icon_tianxie_png', { x: 636, y: 556, ...touch }),

  $_entries: group(
    { layout: 'horizontal', gap: 14, horizontalCenter: 0, y: 762 },
    {
      $_guanli: image('gonghui_entry_guanli_png', touch),
      $_shenqing: group(touch, { _apply: image('gonghui_entry_shenqing_png'), $_applyRed: redMark(96, -6) }),
      $_dongtai: image('gonghui_entry_dongtai_png', touch),
      $_zhaomu: group(touch, {
        $_recruit: image('gonghui_entry_zhaomu_png'),
        $_pause: label({ ...buttonTextStyle, ...middle, size: 30, y: 58 }),
      }),
      $_shezhi: image('gonghui_entry_shezhi_png', touch),
    },
  ),

  $_hint: group(
    { x: 280, y: 236, width: 400, height: 100, ...touch, visible: false },
    { _back: image(Pic.DIALOG, fill), $_hintTxt: label({ ...bright, x: 24, y: 22, width: 352 }) },
  ),
});

// Members

const tab = { y: 111, width: 189, height: 54, ...touch };
const tabWord = { y: 127, width: 189, size: 24, bold: true, textAlign: 'center' } as const;
export const GuildZdMemViewSkin = skin(page, {
  _band: band(106),
  $_departBack: image('', { x: 171, ...tab }),
  $_renmingBack: image('', { x: 360, ...tab }),
  $_depart: label({ word: 'guildIV134', x: 171, ...tabWord }),
  $_renming: label({ word: 'guildIV135', x: 360, ...tabWord }),
  $_scroller: scrollerTT({ x: 40, y: 184, width: 640, height: 700 }),
  $_desc: label({ ...bright, size: 20, x: 48, y: 918 }),
  $_leave: wordButton('guildIV133', { x: 526, y: 904, back: Pic.BUTTON_BLUE }),
});
export const GuildZdMemItemSkin = skin(
  { width: 640, height: 170 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 162 }) }),
    _players: group(
      {},
      {
        $_player: player(
          { width: 440, height: 162 },
          {
            $_iconBack: portrait({ x: 18, y: 26, width: 104 }),
            $_fight: power({ x: 142, y: 122, scaleX: 0.8, scaleY: 0.8 }),
          },
        ),
        $_txt: label({ ...dark, size: 20, lineSpacing: 8, x: 144, y: 20, width: 330 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnLook: look(410, 102),
        $_btn: wordButton('label_btn_renmin2_png', { x: 476, y: 56 }),
        $_btnTxt: label({ word: 'guildIV132', ...dark, size: 18, x: 476, y: 112, width: 146, textAlign: 'center' }),
      },
    ),
  },
);
const job = (y: number) => ({ x: 150, y, ...touch });
const jobWord = (y: number) => label({ ...bright, size: 26, x: 210, y: y + 6, width: 200, ...touch });
export const GuildRenmingTipSkin = skin(
  { width: 500, height: 430 },
  {
    _frame: frame,
    _title: label({ ...title, text: '任命职位' }),
    $_check1: image(Pic.CHECK_OFF, job(96)),
    $_job1: jobWord(96),
    $_check2: image(Pic.CHECK_OFF, job(166)),
    $_job2: jobWord(166),
    $_check3: image(Pic.CHECK_OFF, job(236)),
    $_job3: jobWord(236),
    $_cancel: wordButton('取消', { x: 76, bottom: 40, back: Pic.BUTTON_BLUE }),
    $_confirm: wordButton('确定', { right: 76, bottom: 40 }),
  },
);

// Applications

export const GuildApplyViewSkin = skin(page, {
  _band: band(106),
  $_members: label({ ...bright, x: 48, y: 126 }),
  $_check: image(Pic.CHECK_OFF, { x: 470, y: 118, ...touch }),
  $_autoTxt: label({ word: 'guildIV137', ...bright, x: 520, y: 126, ...touch }),
  $_scroller: scrollerTT({ x: 40, top: 184, bottom: 110, width: 640 }),
  $_acceptAll: wordButton('全部同意', { horizontalCenter: 0, bottom: 40 }),
});
const small = { y: 44, width: 116, height: 46 };
export const GuildApplyItemSkin = skin(
  { width: 640, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 132 }) }),
    _players: group(
      {},
      {
        $_player: player(
          { width: 360, height: 132 },
          {
            $_iconBack: portrait({ x: 18, y: 18, width: 96 }),
            $_name: label({ ...strong, x: 134, y: 28 }),
            $_fight: power({ x: 132, y: 68 }),
          },
        ),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnLook: look(312, 40),
        $_refuse: wordButton('拒绝', { ...small, x: 374, back: Pic.BUTTON_BLUE }),
        $_accept: wordButton('同意', { ...small, x: 504 }),
      },
    ),
  },
);
export const GuildApplyFightTipSkin = skin(
  { width: 520, height: 330 },
  {
    _frame: frame,
    $_txt: label({ ...title, word: 'guildIV153' }),
    _field: image(Pic.ROW, { x: 70, y: 112, width: 380, height: 60 }),
    $_input: textInput({ x: 90, y: 122, width: 340, height: 42, inputType: 'tel', ...typed }),
    $_cancel: wordButton('取消', { x: 86, bottom: 44, back: Pic.BUTTON_BLUE }),
    $_confirm: wordButton('确定', { right: 86, bottom: 44 }),
  },
);

// News

const checkBox = (x: number) => image(Pic.CHECK_OFF, { x, y: 112, ...touch });
const checkBoxText = (x: number, word: string) => label({ word, ...bright, x, y: 120, ...touch });
export const GuildZdDtViewSkin = skin(page, {
  _band: band(102),
  $_onlyCheck: checkBox(60),
  $_onlyTxt: checkBoxText(110, 'guildIV139'),
  $_welcomeCheck: checkBox(390),
  $_welcomeTxt: checkBoxText(440, 'guildIV183'),
  $_scroller: scrollerTT({ x: 69, y: 178, width: 582, height: 706 }),
  _foot: band(896, 72),
  _field: image(Pic.ROW, { x: 40, y: 908, width: 430, height: 48 }),
  $_input: textInput({
    ...typed,
    textColor: 0x5f3d19,
    promptColor: 0x5f3d19,
    x: 56,
    y: 912,
    width: 398,
    height: 40,
    maxChars: ChatConst.MAX_LENGTH,
  }),
  $_faceButton: image('main_chatFace_png', { x: 482, y: 906, width: 52, height: 52, ...touch }),
  $_sendBack: image('main_chatButtonBack_png', { x: 546, y: 906, width: 130, height: 52, ...touch }),
  $_sendIcon: image('main_chatButtonSkin_png', { x: 590, y: 910 }),
});
export const GuildZdDtItemSkin = skin(
  { width: 582, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 582, height: 132 }) }),
    _icons: group(
      {},
      { $_portrait: portrait({ x: 14, y: 20, width: 92 }), $_news: image('gonghui_news_png', { x: 20, y: 26 }) },
    ),
    _texts: group(
      {},
      {
        $_txt: label({ ...dark, size: 22, lineSpacing: 6, x: 124, y: 18, width: 440, ...touch }),
        $_time: label({ ...dark, size: 18, alpha: 0.75, right: 18, y: 102 }),
      },
    ),
    _faces: group({}, { $_face: image('', { x: 470, y: 12, width: 72, height: 86 }) }),
  },
);

import { group, label, list, rect, scroller, skin, textInput } from '../../engine';

// Developer tools, drawn without images.

const BLACK = 0x000000;
const WHITE = 0xffffff;
const info = { size: 20, textColor: WHITE };
const menu = { y: 95, height: 450, visible: false };

export const GMSkin = skin(
  { width: 600, height: 900 },
  {
    _shade: rect({ left: 0, right: 0, top: 0, bottom: 0, color: BLACK, alpha: 0.8, touchEnabled: true }),
    $_charge: label(info),
    $_clocks: label({ ...info, y: 120 }),
    _paper: rect({ x: 50, y: 200, width: 500, height: 500, color: WHITE }),
    $_output: scroller({ x: 50, y: 200, width: 500, height: 500 }, { $_lines: list({}) }),
    $_input: textInput({
      x: 50,
      y: 750,
      width: 400,
      height: 30,
      size: 24,
      textColor: BLACK,
      background: true,
      backgroundColor: WHITE,
    }),
    $_buttons: group({}),
    $_types: scroller({ ...menu, x: 100, width: 150 }, { $_typeButtons: group({ layout: 'vertical', gap: 10 }) }),
    $_cmds: scroller({ ...menu, x: 300, width: 300 }, { $_cmdButtons: group({ layout: 'vertical', gap: 10 }) }),
  },
);

export const GMContentItemSkin = skin({ width: 500 }, { $_text: label({ width: 500, size: 20, textColor: BLACK }) });

export const WXDebugViewSkin = skin(
  {},
  {
    _shade: rect({ left: 0, right: 0, top: 0, bottom: 0, color: BLACK, alpha: 0.7, touchEnabled: true }),
    _scroller: scroller(
      { left: 5, right: 5, top: 0, bottom: 0 },
      { _page: group({}, { $_text: label({ left: 0, right: 0, size: 19, lineSpacing: 2, textColor: WHITE }) }) },
    ),
    $_close: label({ text: '关闭', size: 20, textColor: WHITE, width: 50, height: 26, right: 10, top: 100 }),
  },
);

import { effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { buyButton } from '../purchase/buyButton';

const SLOT = { width: 260, height: 224 };
/** `x` is the centre of the pack. */
const slot = (x: number, y: number) => ({ x: x - SLOT.width / 2, y, ...SLOT, touchEnabled: true });
const plate = image(Pic.INSET, { ...fill, alpha: 0.6 });
const light = image('dxylb_chosen_png', { ...fill, visible: false });
const name = image('', { horizontalCenter: 0, y: 12 });
const time = { size: 22, textAlign: 'center' as const, textColor: GameColor.$_YELLOW_3, ...outlined };

export const dxylb2Skin = skin(
  { width: 720, height: 1280 },
  {
    $_ground: remote({ x: 0, y: 400, scaleX: 2, scaleY: 2, touchEnabled: false }),
    $_float1: image('dxylb_crown_png', { x: 300, y: 218 }),
    $_float2: image('label_dxylb_title_png', { x: 180, y: 316 }),
    $_text: label({
      word: 'dxlbIV3',
      x: 60,
      y: 420,
      width: 600,
      size: 22,
      textAlign: 'center',
      textColor: 0xfff4d8,
      ...outlined,
    }),
    // The highlight behind the selected pack
    $_box: effect('duoxuanlibao_eff1', { visible: false, touchChildren: false }),
    $_slot0: group(slot(190, 452), { _plate0: plate, $_light0: light, $_name0: name }),
    $_slot1: group(slot(530, 452), { _plate1: plate, $_light1: light, $_name1: name }),
    $_slot2: group(slot(190, 702), { _plate2: plate, $_light2: light, $_name2: name }),
    $_slot3: group(slot(530, 702), { _plate3: plate, $_light3: light, $_name3: name }),
    $_time: timeLabel('activityIV12', { x: 60, y: 1040, width: 600, ...time }),
    $_choose: wordButton('label_btn_xuanze_png', { x: 262, y: 1072, width: 196, height: 62, back: Pic.LARGE_BUTTON }),
    $_close: image(Pic.CLOSE, { x: 650, y: 384, ...touch }),
  },
);

/** The selected pack and its content. */
export const dxylb1Skin = skin(
  { width: 620, height: 540 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '自选礼包' }),
    $_pack: image('', { horizontalCenter: 0, y: 76, width: 180, height: 180 }),
    _gains: image(Pic.INSET, { x: 30, y: 264, width: 560, height: 132 }),
    $_gains: gainRow({ x: 46, y: 278, width: 528, gap: 20, align: 'center' }),
    $_time: timeLabel('activityIV12', { x: 30, y: 410, width: 560, ...time }),
    $_buy: buyButton({ x: 237, y: 450 }),
    $_close: closeButton,
  },
);

/*
 * Supplies the rows from which the client learns which portraits and frames exist and how a player
 * gets them. The first block names the common portrait and frame as text, and the next two
 * describe all portraits and frames. `writeTables` writes blocks in the order of their array, so
 * this order is part of the format.
 */
import { WideLabelCVO } from '../../src/core/config/LabelCVO';
import { IconConst } from '../../src/login/portrait/IconConst';
import { IconBackCVO, IconCVO } from '../../src/login/portrait/IconDicCVO';
import { block } from './write';

/**
 * Here, rows of the limit type have either no condition or a level, such as `lev,10`. Rows of the
 * item type have a description instead.
 */
const { $_ICON_TYPE_LIMIT, $_ICON_TYPE_ITEM } = IconConst;

/** What everybody has. */
export const COMMON_PORTRAIT = 90001;
/**
 * Used in the label row with the id 2 and as the id of the first frame. It must differ from the
 * literal ids 2 and 3 below, because `find` returns only the first row with an id.
 */
export const COMMON_FRAME = 1;

/** The portraits and frames that a player can wear. Those of two careers are separated by "|". */
export const portraits = [
  block(WideLabelCVO, [
    { id: 1, $_valueStr: String(COMMON_PORTRAIT) },
    { id: 2, $_valueStr: String(COMMON_FRAME) },
  ]),
  block(IconCVO, [
    {
      id: COMMON_PORTRAIT,
      $_nameList: '少年勇者|少女勇者',
      $_iconList: 'role_boy|role_girl',
      $_isShow: true,
      $_actType: $_ICON_TYPE_LIMIT,
    },
    {
      id: 90002,
      $_nameList: '见习骑士',
      $_iconList: 'knight',
      $_isShow: true,
      $_actType: $_ICON_TYPE_LIMIT,
      $_actCond: 'lev,10',
    },
    {
      id: 90003,
      $_nameList: '星辰法师',
      $_iconList: 'mage',
      $_isShow: true,
      $_actType: $_ICON_TYPE_LIMIT,
      $_actCond: 'lev,30',
    },
    {
      id: 90004,
      $_nameList: '龙之骑手',
      $_iconList: 'dragonrider',
      $_isShow: true,
      $_actType: $_ICON_TYPE_ITEM,
      $_desc: '参加活动获得',
    },
  ]),
  block(IconBackCVO, [
    {
      id: COMMON_FRAME,
      $_nameList: '木纹头像框',
      $_iconList: 'frame_wood',
      $_backList: 'back_blue',
      $_isShow: true,
      $_actType: $_ICON_TYPE_LIMIT,
    },
    {
      id: 2,
      $_nameList: '白银头像框',
      $_iconList: 'frame_silver',
      $_backList: 'back_green',
      $_isShow: true,
      $_actType: $_ICON_TYPE_LIMIT,
      $_actCond: 'lev,15',
    },
    {
      id: 3,
      $_nameList: '黄金头像框',
      $_iconList: 'frame_gold',
      $_backList: 'back_red',
      $_isShow: true,
      $_actType: $_ICON_TYPE_ITEM,
      $_desc: '参加活动获得',
    },
  ]),
];

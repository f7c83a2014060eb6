import { WideLabelCVO } from '../../../src/core/config/LabelCVO';
import { IconConst } from '../../../src/login/portrait/IconConst';
import { IconBackCVO, IconCVO } from '../../../src/login/portrait/IconDicCVO';
import { bosses, heroes } from '../../content/cast';
import { block } from '../../tables/write';

const { $_ICON_TYPE_LIMIT, $_ICON_TYPE_LOSS, $_ICON_TYPE_ITEM } = IconConst;

/** Portrait that every player has. */
export const COMMON_PORTRAIT = 90001;
/** Frame that every player has. */
export const COMMON_FRAME = 1;

/** Returns the id that the portrait of a hero or boss has in `icons`. */
export const portraitOf = (card: number): number => 90_000 + card;

/**
 * How a portrait or frame is unlocked. A string contains the conditions, and `price` the cost. If the player gets it as
 * a reward, `from` tells him where.
 */
type Unlocking = string | { price: string } | { from: string };
function unlockColumns(unlocking: Unlocking) {
  if (typeof unlocking === 'string') return { $_isShow: true, $_actType: $_ICON_TYPE_LIMIT, $_actCond: unlocking };
  if ('price' in unlocking) return { $_isShow: true, $_actType: $_ICON_TYPE_LOSS, $_actLoss: unlocking.price };
  return { $_isShow: true, $_actType: $_ICON_TYPE_ITEM, $_desc: unlocking.from };
}
const FROM_EVENTS = { from: '参加活动获得' };

const portrait = (id: number, $_nameList: string, $_iconList: string, unlocking: Unlocking) => ({
  id,
  $_nameList,
  $_iconList,
  ...unlockColumns(unlocking),
});
const frame = (id: number, $_nameList: string, metal: string, back: string, unlocking: Unlocking) => ({
  id,
  $_nameList,
  $_iconList: `frame_${metal}`,
  $_backList: `back_${back}`,
  ...unlockColumns(unlocking),
});

// Portraits of players. The names and images for male and for female players are separated by "|".

export const icons = block(IconCVO, [
  portrait(COMMON_PORTRAIT, '少年勇者|少女勇者', 'role_boy|role_girl', ''),
  portrait(90005, '林间游侠', 'elf', 'lev,1'),
  portrait(90006, '披风侠客', 'superhero', 'lev,1'),
  portrait(90002, '见习骑士', 'guard', 'lev,10'),
  portrait(90007, '暗影忍者', 'ninja', 'lev,20'),
  portrait(90003, '星辰法师', 'mage', 'lev,30'),
  portrait(90008, '古堡伯爵', 'vampire', 'lev,40'),
  portrait(90009, '神灯守护', 'genie', 'lev,50'),
  portrait(90010, '暗夜魅影', 'supervillain', 'lev,60'),
  portrait(90004, '碧鳞巨龙', 'guai-dragon', { price: 'gold,500' }),
  // Portraits of heroes and bosses. Only simulated players and bosses use them. If a real player chooses a hero as his
  // portrait, the portrait has the id of the hero and needs no row here.
  ...[...heroes, ...bosses].map(({ id, name }) => ({
    ...portrait(portraitOf(id), name, `${id}`, FROM_EVENTS),
    $_isShow: false,
  })),
  // Portrait in the records of the dream boss
  { ...portrait(6_000_000, '少年勇者|少女勇者', 'role_boy|role_girl', ''), $_isShow: false },
]);
export const backs = block(IconBackCVO, [
  frame(COMMON_FRAME, '木纹头像框', 'wood', 'blue', ''),
  frame(2, '翡翠头像框', 'jade', 'red', 'lev,1'),
  frame(3, '白银头像框', 'silver', 'green', 'lev,15'),
  frame(4, '紫晶头像框', 'amethyst', 'blue', 'lev,30'),
  frame(5, '红玉头像框', 'ruby', 'green', 'lev,50'),
  frame(6, '黄金头像框', 'gold', 'red', { price: 'gold,300' }),
]);
export const portraits = [
  block(WideLabelCVO, [
    { id: 1, $_valueStr: String(COMMON_PORTRAIT) },
    { id: 2, $_valueStr: String(COMMON_FRAME) },
  ]),
  icons,
  backs,
];

import { GameManager } from '../../core/GameManager';
import { CMDUtil } from '../../core/net/CMDUtil';
import { fields } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { i8, i16, i32, list, pair, text } from '../../framework/layout';
import { SoulItemInfo } from '../../hero/lineup/SoulItemInfo';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { ExattrItemsinfo } from '../../items/stores/records';

/** Codec for another player's hero with everything that he wears. */
export const dressedHero = fields({
  $_heroId: i32,
  /** Card id. */
  $_heroBase: i32,
  $_pos: i8,
  $_lev: i16,
  $_tupo: i8,
  $_phase: i16,
  $_dressBase: i32,
  /** Awakening level of the hero's position in the line-up. A higher level makes the hero stronger. */
  $_heroJueXingLv: i32,
  /** Progress towards the next awakening level. */
  $_heroJuexingValue: i32,
  $_attrs: list(pair(i16, i32)),
  /** His equipment, rune, spirit and so on, with the level and other extra values of each item. */
  $_worn: list(
    fields({ $_item: i32, $_extras: list(fields({ $_type: i8, $_value: i32, $_target: i32, $_desc: text })) }),
  ),
});
export type DressedHero = ReturnType<(typeof dressedHero)['read']>;

/** Something that another player's hero wears: equipment, a rune, a spirit or the like. */
export interface WornByOther {
  /** Unique among everything that the heroes of that player wear. */
  id: number;
  /** Item id. */
  item: number;
  /** Position of the hero in the line-up. */
  pos: number;
  extras: readonly ExattrItemsinfo[];
}

/** Stores another player's heroes and everything that they wear in `models.f_heroOther`, for the hero screen. */
export function fillOtherTeam(heroes: readonly DressedHero[]): void {
  const other = models.f_heroOther;
  other.clear();
  let id = 0;
  for (const hero of heroes) {
    const info = toItem(hero, other.$_name);
    if (info) other.$_heroList[hero.$_pos - 1] = info;
    for (const { $_item, $_extras } of hero.$_worn) {
      id++;
      addWorn({ id, item: $_item, pos: hero.$_pos, extras: $_extras });
    }
  }
}
function toItem(hero: DressedHero, name: string): ItemsModelInfo | undefined {
  const item = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, hero.$_heroBase);
  if (!item) return undefined;
  const { $_heroJueXingLv, $_heroJuexingValue } = hero;
  return Object.assign(ItemsModelInfo.from({ id: hero.$_heroId, f_base_id: item, pos: hero.$_pos, $_quantity: 1 }), {
    $_isSelfOwn: false,
    $_playerName: name,
    $_heroJueXingLv,
    $_heroJuexingValue,
    f_level: hero.$_lev,
    f_tupo: hero.$_tupo,
    f_phase: hero.$_phase,
    f_dressBase: hero.$_dressBase,
    f_heroAttr: CMDUtil.f_attrVO(hero.$_attrs),
  });
}

function addWorn(worn: WornByOther): void {
  const { id, item, pos, extras } = worn;
  const other = models.f_heroOther;
  const row = GameManager.cvo.f_getItem().f_getCvo(item);
  if (row?.f_isEqm() || row?.f_isBaowu()) {
    const piece = ItemsModelInfo.from({ id, f_base_id: item, pos, $_quantity: 1, f_infoDict: [...extras] });
    other.$_eqmList[pos] = { ...other.$_eqmList[pos], [row.$_type]: Object.assign(piece, { $_isSelfOwn: false }) };
  } else if (row?.$_group === ItemsConst.$_GROUP_ZHANLING) {
    const socket = ExattrItemsinfo.f_findValue(ItemsConst.$_EXATTR_WEAR_POS, extras, 0);
    other.$_soulList[pos] = { ...other.$_soulList[pos], [socket]: new SoulItemInfo(id, row.$_mapId, pos, socket) };
  } else if (row?.f_isShenwen()) other.$_shenwenList[pos - 1] = parts.get('wornRune')(worn);
  else if (row?.$_group === ItemsConst.$_GROUP_JINGLING) other.$_jinglingList[pos - 1] = parts.get('wornSpirit')(worn);
}

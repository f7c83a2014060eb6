import { attrs, byKey, byPair, column, type Nested } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import type { ByteArrayExtend_T } from '../../../framework/ByteArrayExtend_T';
import { word } from '../../../framework/LangManager_T';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import type { ItemsCVO } from '../../../items/stores/tables';
import { Hero_location_type } from '../../cards/Hero_location_type';
import { HeroConst } from '../../cards/HeroConst';

/** Sockets for war souls at each battle position. */
export const SOCKETS: readonly number[] = [1, 2, 3, 4, 5, 6, 7, 8];

/** A war soul. */
export class SoulCVO extends row({
  id: i32,
  $_name: text,
  /** A position can wear only one soul of each type. */
  $_type: i16,
  /** Category, 1 to 4. The lists of war souls have a tab for each. */
  $_type2: i8,
  $_quality: i8,
  $_sort: i8,
  $_attr: attrs,
  /** Id of the passive skill, 0 for none. */
  $_skillId: i32,
  $_fight: i32,
  $_minPhase: i8,
  /** Location of the heroes that can wear the soul (`Hero_location_type`), 0 if all heroes can. */
  $_onlyHero: i8,
  /** Id of the icon. */
  $_resId: i32,
  /** Description with markup, which can contain links. */
  $_des: text,
}) {
  /** Text that tells which heroes can wear the soul. Do not use it if all heroes can. */
  get f_onlyHeroDesc(): string {
    if (this.$_onlyHero === Hero_location_type.$_CENTER2) return word('heroIV253');
    return word('heroIV250', HeroConst.f_locationName(this.$_onlyHero));
  }
  /** Name of the frame around the icon, which depends on the quality. */
  get frame(): string {
    return this.$_quality > 1 ? `comN2_diamond_${this.$_quality}_png` : 'comN2_diamond_png';
  }
  get f_itemsCVO(): ItemsCVO | undefined {
    const items = GameManager.cvo.f_getItem();
    return items.f_getCvo(items.f_getItemBase(ItemsConst.$_GROUP_ZHANLING, 0, this.id));
  }
}

type ByQuality = Readonly<Partial<Record<number, readonly SoulCVO[]>>>;
function byQuality(souls: readonly SoulCVO[]): ByQuality {
  const groups: Record<number, SoulCVO[]> = {};
  for (const soul of souls) groups[soul.$_quality] = [...(groups[soul.$_quality] ?? []), soul];
  return groups;
}

export class SoulDicCVO extends row({ $_data: byKey(SoulCVO, (r) => r.id) }) {
  declare $_qualityData: ByQuality;
  /** Souls by category and quality. */
  declare $_type2Data: Readonly<Partial<Record<number, ByQuality>>>;
  declare $_minQuality: number;
  declare $_maxQuality: number;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const souls = this.$_data.f_values;
    const qualities = souls.map((soul) => soul.$_quality);
    this.$_qualityData = byQuality(souls);
    this.$_type2Data = Object.fromEntries(
      [1, 2, 3, 4].map((type) => [type, byQuality(souls.filter((soul) => soul.$_type2 === type))]),
    );
    this.$_minQuality = Math.min(999, ...qualities);
    this.$_maxQuality = Math.max(-1, ...qualities);
  }
  f_getCVO(id: number): SoulCVO | undefined {
    return this.$_data.f_get(id);
  }
}

/** Set bonus: a position gains it if it wears `num` souls of at least this quality. */
export class SoulGroupCVO extends row({ $_quality: i8, num: i8, $_attr: attrs, $_skillId: i32, $_fight: i32 }) {}

export class SoulGroupDicCVO extends row({
  $_rows: byPair(
    SoulGroupCVO,
    (r) => r.$_quality,
    (r) => r.num,
  ),
}) {
  /** Returns the set bonuses of a quality by the required number of souls. */
  f_getQuaList(quality: number): Nested<SoulGroupCVO>[number] {
    return this.$_rows[quality];
  }
  f_getCvo(quality: number, num: number): SoulGroupCVO | undefined {
    return this.$_rows[quality]?.[num];
  }
}

/** Conditions for opening a socket. */
interface SoulVipCVO {
  /** Role level. */
  lev?: number;
  /** VIP level. */
  vip?: number;
  /** Stars of the hero at the position. If another hero with fewer stars moves there, the socket does not work. */
  phase?: number;
}
const conditions = column(
  (pairs): SoulVipCVO =>
    Object.fromEntries(
      pairs.split('|').flatMap((pair) => {
        const [key, value] = pair.split(',');
        return value ? [[key, Number.parseInt(value, 10)]] : [];
      }),
    ),
  (pairs) =>
    /^((lev|vip|phase),\d+(\||$))*$/.test(pairs)
      ? undefined
      : `"${pairs}" must be a list such as "lev,50|vip,1|phase,6"`,
);

/** A socket of a battle position. */
export class SoulPlaceCVO extends row({ pos: i8, $_place: i8, $_cost: gain, $_conds: conditions }) {}

export class SoulPlaceDicCVO extends row({
  $_rows: byPair(
    SoulPlaceCVO,
    (r) => r.pos,
    (r) => r.$_place,
  ),
}) {
  f_getCVO(position: number, socket: number): SoulPlaceCVO | undefined {
    return this.$_rows[position]?.[socket];
  }

  /** Returns whether the player can open the socket now. If not, and `showTips` is true, a message tells him why. */
  f_getCanOpen(position: number, socket: number, showTips = false): boolean {
    const row = this.f_getCVO(position, socket);
    if (!row || position <= 0) return false;
    const { lev = 0, vip = 0, phase = 0 } = row.$_conds;
    if (!hasStars(position, phase)) {
      if (showTips) FloatMsg.f_show(word('heroIV280', phase));
      return false;
    }
    if (row.$_cost && !row.$_cost.f_isEnough(showTips, showTips)) return false;
    const role = models.$_role;
    const needsLevel = (role?.f_level ?? 0) < lev;
    if (!needsLevel && (role?.f_vipLevel ?? 0) >= vip) return true;
    if (showTips) FloatMsg.f_show(needsLevel ? word('heroIV259', lev) : word('heroIV258', vip));
    return false;
  }
  /** Returns whether the hero at the position has enough stars for the socket. */
  f_getCanOpenOnlyPhase(position: number, socket: number): boolean {
    const row = this.f_getCVO(position, socket);
    return !!row && position > 0 && hasStars(position, row.$_conds.phase ?? 0);
  }
  /** Requests the state of the war souls if a socket can be opened. */
  f_flushSouleOpenRed(position: number): void {
    if (SOCKETS.some((socket) => this.f_getCanOpen(position, socket))) controls.$_hero.f_reqHeroSoulInfo();
  }
}

function hasStars(position: number, stars: number): boolean {
  return !stars || (models.f_hero.f_getItemByPos(position)?.f_getStar() ?? 0) >= stars;
}

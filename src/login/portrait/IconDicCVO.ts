import { conditions } from '../../core/config/ConditionVO';
import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gain } from '../../core/config/GainLossVO';
import { type LabelCVO, WideLabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, mapped, type Row, row, text, type Values } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { IconConst } from './IconConst';

/** A single value for all players, or two values: one for male players (`$_career` 1) and one for female players. */
const bySex = column((t) => t.split('|'));
/** True for 1, false for all other values. */
const flag = mapped(
  i8,
  (v) => v === 1,
  (v) => (v ? 1 : 0),
);

const nameColumns = { $_nameList: bySex, $_iconList: bySex };
/** Columns that say how a portrait or frame is unlocked, and what it grants. */
const unlockColumns = {
  /** Whether the player finds it in the list. */
  $_isShow: flag,
  $_actType: i8,
  $_actCond: conditions,
  $_actLoss: gain,
  /** Attributes that it grants. `$_attr` returns them parsed. */
  $_attrText: text,
  /** Tells the player where to get it. May contain links. */
  $_desc: text,
};
type Wearable = Row & Values<typeof nameColumns & typeof unlockColumns>;

/** Methods that portraits and frames have in common. If `sex` is missing or 0, the player's own is used. */
// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor type for a mixin
function wearable<B extends new (...args: any[]) => Wearable>(Base: B) {
  return class extends Base {
    declare private attributes?: AttrVO;

    f_getName(sex?: number): string {
      return forSex(this.$_nameList, sex);
    }
    f_getIcon(sex?: number): string {
      return forSex(this.$_iconList, sex);
    }
    /** Null if it grants no attributes. */
    get $_attr(): AttrVO | null {
      if (!this.$_attrText) return null;
      this.attributes ??= CVOUtil.f_toAttrVO(this.$_attrText);
      return this.attributes;
    }
    /** True if it is unlocked by conditions and all of them are met. */
    f_isSatify(): boolean {
      return this.$_actType === IconConst.$_ICON_TYPE_LIMIT && this.$_actCond.every((c) => c.f_isSatisfy());
    }
    f_getCondDesc(): string {
      return this.$_actCond.map((c) => `${c.f_getDesc()}  `).join('');
    }
  };
}

function forSex(variants: readonly string[], sex = 0): string {
  const wanted = sex || models.$_role?.$_career;
  return variants.length > 1 && wanted !== 1 ? variants[1] : (variants[0] ?? '');
}

/** A portrait. Its id must differ from those of the heroes, because the server uses both as portrait ids. */
export class IconCVO extends wearable(
  row({
    id: i32,
    ...nameColumns,
    ...unlockColumns,
    /** Effect that replaces the image. */
    $_eff: text,
    /** Skeleton that replaces the image and the effect. */
    $_dragon: text,
  }),
) {}

/**
 * A frame, with the image that it shows behind the portrait. `$_keff` and `$_kdragon` are like `$_eff` and `$_dragon`
 * of a portrait.
 */
export class IconBackCVO extends wearable(
  row({ id: i16, ...nameColumns, $_backList: bySex, ...unlockColumns, $_keff: text, $_kdragon: text }),
) {
  f_getBack(sex?: number): string {
    return forSex(this.$_backList, sex);
  }
}

/** Row of `$_labels` that contains the id of the default portrait. */
const DEFAULT_ICON = 1;
/** Row of `$_labels` that contains the id of the default frame. */
const DEFAULT_BACK = 2;

export class IconDicCVO extends row({
  $_labels: byKey(WideLabelCVO, (r) => r.id),
  $_icons: byKey(IconCVO, (r) => r.id),
  $_backs: byKey(IconBackCVO, (r) => r.id),
}) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
  f_getIcon(id: number): IconCVO | undefined {
    return this.$_icons.f_get(id);
  }
  f_getIconBack(id: number): IconBackCVO | undefined {
    return this.$_backs.f_get(id);
  }
  get f_defaultIcon(): number {
    return this.f_getLabel(DEFAULT_ICON)?.f_getNumber() ?? 0;
  }
  get f_defaultBack(): number {
    return this.f_getLabel(DEFAULT_BACK)?.f_getNumber() ?? 0;
  }

  /** Ids of the portraits in the list, in the order of the table. */
  get f_iconShowList(): number[] {
    return listedIds(this.$_icons.f_values);
  }
  get f_iconBackShowList(): number[] {
    return listedIds(this.$_backs.f_values);
  }

  /** Throws an error if a portrait has the id of a hero, because it would be shown as that hero. */
  f_checkData(): void {
    for (const id of this.$_icons.f_keys) {
      if (heroCard(id)) throw new Error(`头像id和英雄id重复了, id:${id}(需找策划老改头像表)`);
    }
  }
}

function listedIds(rows: readonly (IconCVO | IconBackCVO)[]): number[] {
  return rows.filter((r) => r.$_isShow).map((r) => r.id);
}

/** Returns the card of the hero or monster with this id. Returns undefined for other cards, such as spirits. */
export function heroCard(id: number, logMissing = false): CardConfigCVO | undefined {
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id, logMissing);
  return card?.$_isHero ? card : undefined;
}

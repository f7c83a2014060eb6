import { conditions } from '../../core/config/ConditionVO';
import { CVOUtil } from '../../core/config/CVOUtil';
import { column } from '../../core/config/columns';
import { gain } from '../../core/config/GainLossVO';
import { type LabelCVO, WideLabelCVO } from '../../core/config/LabelCVO';
import { tables } from '../../core/config/tables';
import { GameManager } from '../../core/GameManager';
import type { AttrVO, CardConfigCVO } from '../../core/upcoming';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, mapped, type Row, row, rows, text } from '../../framework/layout';
import { IconConst } from './IconConst';

/** One entry for everybody, or one for career 1 and one for the others. */
const byCareer = column((t) => t.split('|'));
const isOne = mapped(
  i8,
  (v) => v === 1,
  (v) => (v ? 1 : 0),
);

/** What portraits and frames have in common behind their pictures. */
const rest = {
  /** Listed in the picker. */
  $_isShow: isOne,
  $_actType: i8,
  $_actCond: conditions,
  $_actLoss: gain,
  /** The attributes that it grants, as `$_attr` reads them. */
  $_attrText: text,
  /** Where to get it; may hold links. */
  $_desc: text,
};

type Entry = Pick<IconCVO, '$_actType' | '$_actCond'>;

/** The entry for a career, without one for the player's. */
function forCareer(variants: readonly string[], career = 0): string {
  const wanted = career || GameManager.$_model.$_role?.$_career;
  return variants.length > 1 && wanted !== 1 ? variants[1] : (variants[0] ?? '');
}

/** Unlocked by its conditions alone. */
function isSatisfied(e: Entry): boolean {
  return e.$_actType === IconConst.$_ICON_TYPE_LIMIT && e.$_actCond.every((c) => c.f_isSatisfy());
}

function describe(e: Entry): string {
  return e.$_actCond.map((c) => `${c.f_getDesc()}  `).join('');
}

/** A portrait. Its id is no hero's: both are portrait ids to the server. */
export class IconCVO extends row({
  id: i32,
  $_nameList: byCareer,
  $_iconList: byCareer,
  ...rest,
  /** The name of a frame animation, of a skeleton; the skeleton wins. */
  $_eff: text,
  $_dragon: text,
}) {
  f_getName(career?: number): string {
    return forCareer(this.$_nameList, career);
  }
  f_getIcon(career?: number): string {
    return forCareer(this.$_iconList, career);
  }
  get $_attr(): AttrVO {
    return CVOUtil.f_toAttrVO(this.$_attrText);
  }
  f_isSatify(): boolean {
    return isSatisfied(this);
  }
  f_getCondDesc(): string {
    return describe(this);
  }
}

/** A frame, with the background that lies under the portrait. */
export class IconBackCVO extends row({
  id: i16,
  $_nameList: byCareer,
  $_iconList: byCareer,
  $_backList: byCareer,
  ...rest,
  $_keff: text,
  $_kdragon: text,
}) {
  f_getName(career?: number): string {
    return forCareer(this.$_nameList, career);
  }
  f_getIcon(career?: number): string {
    return forCareer(this.$_iconList, career);
  }
  f_getBack(career?: number): string {
    return forCareer(this.$_backList, career);
  }
  get $_attr(): AttrVO {
    return CVOUtil.f_toAttrVO(this.$_attrText);
  }
  f_isSatify(): boolean {
    return isSatisfied(this);
  }
  f_getCondDesc(): string {
    return describe(this);
  }
}

/** The ids of the portrait and the frame that everybody has. */
const DEFAULT_ICON = 1;
const DEFAULT_BACK = 2;

export class IconDicCVO {
  private labels = new Map<number, LabelCVO>();
  private icons = new Map<number, IconCVO>();
  private backs = new Map<number, IconBackCVO>();
  /** Those listed in the picker, in the order of the table. */
  f_iconShowList: number[] = [];
  f_iconBackShowList: number[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    b.readByte();
    this.labels = byId(b, WideLabelCVO);
    this.icons = byId(b, IconCVO);
    this.backs = byId(b, IconBackCVO);
    this.f_iconShowList = [...this.icons.values()].filter((r) => r.$_isShow).map((r) => r.id);
    this.f_iconBackShowList = [...this.backs.values()].filter((r) => r.$_isShow).map((r) => r.id);
  }

  f_getLabel(id: number): LabelCVO | undefined {
    return this.labels.get(id);
  }
  f_getIcon(id: number): IconCVO | undefined {
    return this.icons.get(id);
  }
  f_getIconBack(id: number): IconBackCVO | undefined {
    return this.backs.get(id);
  }
  get f_defaultIcon(): number {
    return this.f_getLabel(DEFAULT_ICON)?.f_getNumber() ?? 0;
  }
  get f_defaultBack(): number {
    return this.f_getLabel(DEFAULT_BACK)?.f_getNumber() ?? 0;
  }

  /** A portrait with a hero's id would show as that hero. */
  f_checkData(): void {
    for (const id of this.icons.keys()) {
      if (heroCard(id)) throw new Error(`头像id和英雄id重复了, id:${id}(需找策划老改头像表)`);
    }
  }
}

/** The card of a hero, none for other cards and in a client without heroes. */
export function heroCard(id: number, logMissing = false): CardConfigCVO | undefined {
  if (!tables.has('f_getCardConfigDicCVO')) return undefined;
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id, logMissing);
  return card?.f_isHero ? card : undefined;
}

function byId<R extends Row & { id: number }>(b: ByteArrayExtend_T, type: new () => R): Map<number, R> {
  return new Map(
    list(rows(type))
      .read(b)
      .map((r) => [r.id, r]),
  );
}

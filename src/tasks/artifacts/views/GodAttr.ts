import { GameManager } from '../../../core/GameManager';
import { type Group, skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { AttrVO } from '../../../hero/attributes/AttrVO';
import { GodAttrSkin } from '../skins';

export interface GodAttrData {
  /** Id of the attribute. */
  id: number;
  value: number;
  /** By how much the next infusion step increases the value. */
  gain?: number;
  /** Shown before the value: "+" or the name of the attribute. */
  before?: '+' | 'name';
  color?: number;
  /** True for an attribute that the player does not have yet. */
  isFaint?: boolean;
}

/** An attribute of an artifact with its icon. */
export class GodAttr extends skinned(EUIView_T, GodAttrSkin) {
  private data: GodAttrData | null = null;

  f_setData(data: GodAttrData): this {
    this.data = data;
    return this;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { data } = this;
    if (!data) return;
    const info = GameManager.cvo.f_getAttr().f_getInfo(data.id);
    const before = data.before === 'name' ? `${info?.$_name ?? ''} ` : (data.before ?? '');
    this.$_icon.source = info?.$_icon ?? '';
    this.$_value.text = before + AttrVO.f_getValueShowString(data.id, 1, data.value);
    if (data.color !== undefined) Object.assign(this.$_value, { textColor: data.color, stroke: 0 });
    this.$_up.visible = this.$_gain.visible = !!data.gain;
    if (data.gain) this.$_gain.text = `+${AttrVO.f_getValueShowString(data.id, 1, data.gain)}`;
    this.alpha = data.isFaint ? 0.5 : 1;
  }
}

const COLUMN_WIDTH = 130;
/** Distance from the left edge of a column to its attribute, if the row is centred. */
const OFFSET = 16;
/** Shows attributes in a row. The row is centred if the group has a width. */
export function showAttrs(layer: Group, attributes: readonly GodAttrData[], column = COLUMN_WIDTH): GodAttr[] {
  const room = layer.explicitWidth;
  const start = room > 0 ? (room - attributes.length * column) / 2 + OFFSET : 0;
  return attributes.map((data, i) => {
    const shown = new GodAttr().f_setData(data);
    shown.x = start + i * column;
    layer.addChild(shown);
    return shown;
  });
}
/** Returns the first attributes, at most `limit` of them. */
export const entriesOf = (attributes: AttrVO | undefined, limit: number): { id: number; value: number }[] =>
  attributes?.f_keys.slice(0, limit).map((id) => ({ id, value: attributes.f_getAttrValue(id) })) ?? [];

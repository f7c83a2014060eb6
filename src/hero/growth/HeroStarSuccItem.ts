import { GameManager } from '../../core/GameManager';
import { Component, type Group, skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import type { AttrVO } from '../attributes/AttrVO';
import { drawBand } from './rows';
import { HeroStarSuccItemSkin } from './skins';

const HEIGHT = 40;

/** A value that an upgrade changes, such as an attribute or the highest level. */
export interface Change {
  icon: string;
  name: string;
  before: string | number;
  /** If null, the row shows only `before`. */
  after: string | number | null;
}

export class HeroStarSuccItem extends skinned(Component, HeroStarSuccItemSkin) {
  f_show({ icon, name, before, after }: Change, index: number, isLast: boolean): void {
    drawBand(this.$_back, index, isLast, HEIGHT);
    this.$_icon.source = icon;
    this.$_txt1.html = name;
    this.$_txt2.text = `${before}`;
    this.$_txt3.text = `${after ?? ''}`;
    this.$_arrow.visible = after !== null;
  }
}

/** Replaces the contents of the layer by a row for each change. Returns their total height. */
export function drawChanges(layer: Group, changes: readonly Change[]): number {
  layer.removeChildren();
  for (const [i, change] of changes.entries()) {
    const row = layer.addChild(new HeroStarSuccItem());
    row.y = i * HEIGHT;
    row.f_show(change, i, i === changes.length - 1);
  }
  return changes.length * HEIGHT;
}

/**
 * Returns a change for each attribute. `read` returns the value to show. By default, this value includes percentage
 * bonuses: an attack of 100 with a bonus of 10% is shown as 110.
 */
export function attributeChanges(
  ids: readonly number[],
  before: AttrVO | null,
  after: AttrVO | null,
  read = (attributes: AttrVO, id: number) => attributes.f_calcAttrValue(id),
): Change[] {
  return ids.map((id) => {
    const info = GameManager.cvo.f_getAttr().f_getInfo(id);
    return {
      icon: info?.$_icon ?? '',
      name: `${info?.$_name ?? ''}${word('commonIV47')}`,
      before: before ? read(before, id) : 0,
      after: after && read(after, id),
    };
  });
}

/*
 * Adds up the bonus levels bought so far, shows them beside the next level and lets the player buy
 * that level. The current level is kept in the shared model: `buy` only sends the request, and the
 * level event later confirms it and redraws the dialog. A change in the amount that the player
 * holds for paying also causes a redraw.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AttrType } from '../../../hero/attributes/AttrType';
import { AttrVO } from '../../../hero/attributes/AttrVO';
import { GPointEvent } from '../GPointConst';
import { GPointUpTipSkin } from '../skins';
import type { GPointAttrUpCVO } from '../tables';

const { $_ack_Add, $_phy_Def_Add, $_mag_Def_Add, $_hp_Add } = AttrType;
/** Horizontal distance between the present value, the arrow and the next value, in pixels. */
const GAP = 8;
const model = () => models.f_getGPoint();
const table = () => GameManager.cvo.f_getGPoint();

/** Dialog to buy an attribute bonus that only counts in the stronghold contest. */
export class GPointUpTip extends skinned(ScreenView, GPointUpTipSkin) {
  declare private up: EUIButton;
  /** Level that the player has requested, but not reached yet; 0 for none. */
  private requestedLevel = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.up = this.button(this.buy, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GPointEvent.BUFF_LV], this.onLevel);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_SHOUWEI], this.draw);
    this.draw();
  }

  /**
   * Row ids are levels: at level 0 this is row 1. Past the last row it is undefined, which `draw`
   * and `buy` treat as the highest level reached.
   */
  private get next(): GPointAttrUpCVO | undefined {
    return table().f_getAttrUpCVO(model().$_buffLv + 1);
  }
  private onLevel(): void {
    // The message appears once, and only for a purchase made in this dialog. After a request for
    // level 4, an event at level 3 leaves the request pending; at level 4 it is cleared and
    // reported.
    if (this.requestedLevel && model().$_buffLv >= this.requestedLevel) {
      this.requestedLevel = 0;
      FloatMsg.f_show(word('gPointIV18'));
    }
    this.draw();
  }
  private draw(): void {
    const { next } = this;
    const sum = Manager_T.$_pool.f_create(AttrVO);
    // Each row holds the bonus of one level, so level 3 is the sum of rows 1, 2 and 3. At level 0
    // the loop does not run and the sum stays as created.
    for (let level = 1; level <= model().$_buffLv; level++) sum.f_addAttrVO(table().f_getAttrUpCVO(level)?.$_upAttr);
    // There is only room for one kind of defence. Show the one that the bonus increases.
    const isMagic = [sum, next?.$_upAttr].some((attributes) => attributes?.f_getAttrValue($_mag_Def_Add));
    const isPhysical = [sum, next?.$_upAttr].some((attributes) => attributes?.f_getAttrValue($_phy_Def_Add));
    // Physical defence wins if the bonus raises both kinds or neither.
    const defence = isMagic && !isPhysical ? $_mag_Def_Add : $_phy_Def_Add;
    this.$_add2.source = defence === $_mag_Def_Add ? 'juese_ffjc_png' : 'juese_wfjc_png';
    const lines = [
      [$_ack_Add, this.$_cur1, this.$_arrow1, this.$_next1],
      [defence, this.$_cur2, this.$_arrow2, this.$_next2],
      [$_hp_Add, this.$_cur3, this.$_arrow3, this.$_next3],
    ] as const;
    for (const [attribute, current, arrow, following] of lines) {
      current.text = sum.f_getValueShowStr(attribute);
      arrow.visible = following.visible = !!next;
      if (!next) continue;
      // Measured after the text is set, because the arrow follows its end: a value at x 100 that
      // is 40 wide puts the arrow at 148.
      arrow.x = current.x + current.textWidth + GAP;
      following.x = arrow.x + arrow.width + GAP;
      // This is the amount of the next row alone, not the new total.
      following.text = next.$_upAttr.f_getValueShowStr(attribute);
    }
    // The sum goes back to the pool here, so nothing below may use it.
    sum.f_pool();

    const cost = next?.$_cost?.num ?? 0;
    this.$_cost.visible = this.$_held.visible = !!next;
    this.$_cost.html = word('gPointIV11', cost, '');
    this.$_held.html = word('gPointIV12', models.$_role?.f_shouwei ?? 0, cost);
    this.up.f_setGray(!next);
  }

  private buy(): void {
    const { next } = this;
    // The checks run from general to specific: an opponent must exist, then a next level, then
    // enough to pay for it. The last check relies on `next` being defined.
    if (!model().$_enmyGuildId) FloatMsg.f_show(word('gPointIV21', word('gPointIV22')));
    else if (!next) FloatMsg.f_show(word('gPointIV16'));
    else if ((models.$_role?.f_shouwei ?? 0) < (next.$_cost?.num ?? 0)) FloatMsg.f_show(word('gPointIV17'));
    else if (controls.$_gPoint.buffUp()) this.requestedLevel = next.id;
  }
}

/*
 * Draws one socket and handles taps on it: a closed socket is opened, an empty one leads to the
 * bag, and a filled one is only selected. The owner calls `f_setPos` first, then `f_setItemInfo`,
 * because the second relies on the open state and the position comparison left by the first.
 * Requests go out through the hero control, and selection is announced as an event on the hero
 * model. For other players the socket counts as open and shows no red dot.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { SOUL_LIGHTS } from '../../../items/icons/BaseDiamond';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { IHeroModel } from '../../lineup/IHeroModel';
import type { SoulItemInfo } from '../../lineup/SoulItemInfo';
import { HeroSoulGridSkin } from './skins';
import type { SoulCVO } from './tables';

/** Effect that plays when a socket is opened or gets another soul. */
const CHANGE_EFFECT = 'item_loss_eff';

/** A socket of a battle position, with the soul in it. */
export class HeroSoulGrid extends skinned(EUIView_T, HeroSoulGridSkin) {
  $_isSelf = true;
  $_pos = 0;
  $_place = 0;
  /** Whether the socket is open. Always true for other players. */
  $_isOpen = true;
  $_info: SoulItemInfo | null = null;
  $_cvo: SoulCVO | null = null;
  /** Whether the last call of `f_setPos` has left the position unchanged. */
  private isSamePosition = false;
  private effect: Animation_T | null = null;

  private get model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }
  private get table() {
    return GameManager.cvo.f_getSoulPlace();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_btnClickHandler, this.$_back);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (this.$_isSelf) this.follow(this.model, [HeroEvent.$_SOUL_RED], this.f_updateRed);
  }

  f_setPos(position: number, socket: number): void {
    // Compared before `$_pos` is overwritten. The first call goes from 0 to a real position and so
    // counts as a change, which keeps the effect from playing when the socket is first filled.
    this.isSamePosition = position === this.$_pos;
    this.$_pos = position;
    this.$_place = socket;
    this.f_updateOpen();
    this.f_updateRed();
  }
  f_updateOpen(): void {
    const team = models.f_hero;
    // Only the player's own sockets can be closed. Position 0 means that none has been set yet,
    // and the socket then counts as open.
    this.$_isOpen = !this.$_isSelf || !this.$_pos || team.f_getIsOpen(this.$_pos, this.$_place);
    this.$_lockImg.visible = !this.$_isOpen;
    this.$_condTxt.visible = !this.$_isOpen;
    if (!this.$_isOpen) this.$_condTxt.text = this.condition;
  }
  /** Text in a closed socket, which tells how to open it. */
  private get condition(): string {
    const row = this.table.f_getCVO(this.$_pos, this.$_place);
    if (!row) return '';
    const { lev, vip, phase } = row.$_conds;
    const stars = phase ? [word('heroIV279', phase)] : [];
    // The phase stands alone if `f_getIsOpenReal` already holds for this socket. Otherwise a
    // socket that can be opened gets one short text, and the full list of conditions comes last.
    if (stars.length && models.f_hero.f_getIsOpenReal(this.$_pos, this.$_place)) return stars[0];
    if (this.table.f_getCanOpen(this.$_pos, this.$_place)) return word('heroIV240');
    const cost = row.$_cost;
    // Conditions that are zero or absent add no line. With `lev` 30, `vip` 0 and no phase or cost,
    // the list is just "Lv.30".
    const lines = [
      ...(lev ? [`Lv.${lev}`] : []),
      ...(vip ? [`VIP${vip}`] : []),
      ...stars,
      ...(cost ? [GameUtil.f_getNumShortStr3(cost.num) + cost.f_name] : []),
    ];
    return word('heroIV241', lines.join('\n'));
  }
  /** Shows the soul in the socket. Returns true if the player has just put it there. */
  f_setItemInfo(soul: SoulItemInfo | null): boolean {
    // Must run before `$_info` is replaced. At an unchanged position, going from soul 7 to 9 or
    // from empty to 9 is new, but going from 7 to empty is not.
    const isNew = this.isSamePosition && !!soul && soul.id !== this.$_info?.id;
    this.$_info = soul;
    // A closed socket draws no soul, although `$_info` still keeps it.
    this.f_setCVO((this.$_isOpen && soul?.cvo) || null);
    if (isNew) this.f_showChange();
    return isNew;
  }
  f_setCVO(cvo: SoulCVO | null): void {
    this.$_cvo = cvo;
    this.$_back.source = cvo?.frame ?? 'comN2_diamond_png';
    this.$_icon.url = cvo ? GameManager.$_path.f_getIconPath(cvo.$_resId) : null;
    this.$_light.effect = SOUL_LIGHTS[cvo?.$_quality ?? 0] ?? '';
    this.$_addImg.visible = !cvo && this.$_isOpen && this.$_isSelf;
  }
  /**
   * If `show` is true, shows the location of the heroes that can wear the soul. If `test` is also true and the hero at
   * the position cannot wear it, the socket becomes grey.
   */
  f_showOnlyHero(show: boolean, test: boolean): void {
    // Without `show`, or without a drawn soul, the location is 0, and the test below then uses 0.
    const location = (show && this.$_cvo?.$_onlyHero) || 0;
    this.$_locationImg.source = location ? `juese_zhanling_type${location}_png` : '';
    const isUnfit = test && !this.model.f_isSoulOnlyHero(this.$_pos, location);
    this.$_light.visible = show && !isUnfit;
    // The same grid is reused for other souls, so the grey filter has to be removed again when the
    // soul fits.
    if (isUnfit) FilterUtil_T.f_setGrayFilter(this);
    else this.filters = null;
  }
  f_updateRed(): void {
    const { $_pos, $_place } = this;
    this.$_redImg.visible = this.$_isSelf && models.f_hero.f_getSoulPlaceRed($_pos, $_place);
  }
  f_showChange(): void {
    this.effect = this.own(GameManager.$_animation.f_createEffect(CHANGE_EFFECT, false), this.effect);
    this.$_effLayer.addChild(this.effect.f_layers[0]);
    this.effect.f_setPlayCompleteFun(() => {
      this.effect = this.own(null, this.effect);
    }, this);
  }

  f_btnClickHandler(): void {
    const { $_pos, $_place } = this;
    // Position 0 means that `f_setPos` has not assigned one, so there is nothing to open or
    // select.
    if (!$_pos) return;
    if (!this.$_isOpen) {
      this.f_open();
      return;
    }
    // An empty socket of the player opens the bag and is selected as well, so that views which
    // follow the selection show the same socket.
    if (this.$_isSelf && !this.$_info) open(ViewId.HERO_SOUL_BAG, $_pos, $_place);
    this.model.raise(HeroEvent.$_SOUL_SELECT, [$_pos, $_place]);
  }
  private f_open(): void {
    const { $_pos, $_place } = this;
    if (!this.table.f_getCanOpen($_pos, $_place, true)) return;
    if (!models.f_hero.f_isSoulFormOpen($_pos, $_place)) {
      FloatMsg.f_show(word('heroIV281'));
      return;
    }
    // Position and socket are captured here, so a confirmation given later still opens the socket
    // that the question was about.
    const openSocket = () => {
      controls.$_hero.f_sendSoulOpen($_pos, $_place);
      this.f_showChange();
    };
    const cost = this.table.f_getCVO($_pos, $_place)?.$_cost;
    // A socket with a cost is opened only after the player confirms. One without a cost is opened
    // at once.
    if (cost) ask(word('dungeonIV61', `${cost.num}${cost.f_name}`), openSocket);
    else openSocket();
  }
  override f_dispose(): void {
    this.$_info = null;
    this.$_cvo = null;
    super.f_dispose();
  }
}

import { activities } from '../../activity/framework/activities';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { BottomHome } from '../frame/BottomHome';
import type { FuncButton } from '../frame/FuncButton';
import type { HomeView2 } from '../frame/HomeView2';
import { GuideConst } from '../guide/GuideConst';
import { DailyActivityId } from '../icons/IconConst';
import { RedEvent } from '../red/RedConst';
import { RedId } from '../red/RedId';
import type { RedModel } from '../red/RedModel';
import { BAG_REDS, BATTLE_GROUPS, CITY_GROUPS, type ElementName, FIELD_GROUPS, orderedElements } from './elements';

/** Milliseconds between a change and the redraw. All changes in this time need only one redraw. */
const REDRAW_DELAY = 500;

/** The hero button has a red dot while one of these is on. `f_checkRoleRed` checks two more conditions. */
const HERO_REDS = [
  RedId.HERO_LEVEL,
  RedId.HERO_BETTER,
  RedId.HERO_STAR,
  RedId.COSTUMES,
  RedId.TITLES,
  RedId.WAR_SOULS,
  RedId.AWAKENING,
  RedId.SPIRITS_WORN,
];

/**
 * Draws red dots and "new" marks on the home screen. A change only adds the affected elements and icons to a set. They
 * are all drawn together a moment later, because a single login causes dozens of changes.
 */
export class CheckRed {
  readonly hashCode = nextHashCode();
  readonly $_redModel: RedModel = models.red;
  /**
   * Elements of the home screen that will be redrawn. At first these are all elements except the adventure button, whose
   * red dot only changes with the buildings outside the city. The others may have had a red dot before the home screen
   * was created.
   */
  private readonly dueElements = new Set<ElementName>(
    orderedElements.map(([name]) => name).filter((name) => name !== '$_checkMaoxianRedIcon'),
  );
  /** Ids of the activity icons that will be redrawn. */
  private readonly dueIcons = new Set(activities.icons.map(({ id }) => id));

  constructor(private readonly $_owner: HomeView2) {
    this.f_dispatchRender();
    EventFunManager.f_addFun(this.$_redModel, RedEvent.$_RED_CHANGE, this.f___redChange, this);
    EventFunManager.f_addFun(this.$_redModel, RedEvent.$_ANI_CHANGE, this.f___redChange, this);
    EventFunManager.f_addFun(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, this.f__itemUpdate, this);
  }
  f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_check, this);
    EventFunManager.f_removeFunAll2(this);
  }

  // Collecting changes

  f___redChange(id: number, key?: number): void {
    const { $_redModel: red, dueElements, dueIcons } = this;
    if (red.f_isMainRedChange(id)) dueElements.add('$_checkMainRedIcon');
    if (red.f_isGuildRedChange(id)) dueElements.add('$_checkGuildRedIcon');
    if (red.f_isYewaiRedChange(id)) dueElements.add('$_checkMaoxianRedIcon');
    /**
     * Returns true if an element must be redrawn. `reds` are the ids of its red dots, and `groups` the guide groups of
     * its "new" mark (see `elements.ts`).
     */
    const isAffected = (reds: readonly unknown[], groups: readonly unknown[]) =>
      id === RedId.NEW ? key !== undefined && groups.includes(key) : reds.includes(id);
    for (const [name, { reds = [], groups = [] }] of orderedElements) {
      if (isAffected(reds, groups)) dueElements.add(name);
    }
    for (const { id: icon, red: reds, news, guide } of activities.icons) {
      if (isAffected([reds, news].flat(), [guide?.group])) dueIcons.add(icon);
    }
    this.f_dispatchRender();
  }
  /**
   * Schedules a redraw of the hero button. Called when the player's items have changed, because the button has a red
   * dot if a new rune can be equipped.
   */
  f__itemUpdate(): void {
    this.markDue('$_checkRoleRedIcon');
  }
  /** Updates the mail icon, which has no red dot id. */
  f_checkMailRedIcon(): void {
    this.dueIcons.add(DailyActivityId.$_MAIL);
    this.f_dispatchRender();
  }
  get f_checkMaoxianRedIcon(): boolean {
    return this.dueElements.has('$_checkMaoxianRedIcon');
  }
  /**
   * Setting this to true schedules a redraw of the adventure button. The buildings outside the city do so each time they
   * check whether they are locked.
   */
  set f_checkMaoxianRedIcon(v: boolean) {
    if (v) this.markDue('$_checkMaoxianRedIcon');
    else this.dueElements.delete('$_checkMaoxianRedIcon');
  }
  private markDue(name: ElementName): void {
    this.dueElements.add(name);
    this.f_dispatchRender();
  }
  /** Schedules a redraw, unless one is already scheduled. */
  f_dispatchRender(delay = REDRAW_DELAY): void {
    Manager_T.$_render.f_add(this.f_check, this, delay, 1);
  }

  // Drawing

  f_check(): void {
    for (const [name, { draw }] of orderedElements) if (this.dueElements.delete(name)) draw(this);
    for (const icon of this.dueIcons) this.f_checkIcon(icon);
    this.dueIcons.clear();
    Manager_T.$_render.f_remove(this.f_check, this);
  }
  private isAnyRed(ids: readonly number[]): boolean {
    return ids.some((id) => this.$_redModel.f_isRed(id));
  }
  private isAnyNew(groups: readonly number[]): boolean {
    return groups.some((group) => this.$_redModel.f_isRed2(RedId.NEW, group));
  }
  private button(number: number): FuncButton | undefined {
    return this.$_owner.f_bottom?.f_getBtn(number);
  }

  f_checkRoleRed(): void {
    const canWearRunes = () => parts.get('ShenwenRedPoint').f_shenwenEquipAll;
    const canGainStar = () => models.f_hero.f_isToUpAim() && this.isAnyRed([RedId.GOAL_STAR]);
    this.button(BottomHome.$_BTN_ROLE)?.f_showRedIcon(this.isAnyRed(HERO_REDS) || canWearRunes() || canGainStar());
  }
  f_checkGuildRed(): void {
    this.button(BottomHome.$_BTN_GUILD)?.f_showRedIcon(this.$_redModel.f_isGuildRed());
  }
  f_checkGuildNew(): void {
    this.button(BottomHome.$_BTN_GUILD)?.f_switchNew(this.isAnyNew([GuideConst.$_GROUP_GUILD]));
  }
  f_checkMainRed(): void {
    this.button(BottomHome.$_BTN_MAIN)?.f_showRedIcon(this.$_redModel.f_isMainRed());
  }
  f_checkMainNew(): void {
    this.button(BottomHome.$_BTN_MAIN)?.f_switchNew(this.isAnyNew(CITY_GROUPS));
  }
  f_checkBagRed(): void {
    this.button(BottomHome.$_BTN_BAG)?.f_showRedIcon(this.isAnyRed(BAG_REDS));
  }
  f_checkMaoxianRed(): void {
    this.button(BottomHome.$_BTN_ADVENTURN)?.f_showRedIcon(this.$_redModel.f_isYewaiRed());
  }
  f_checkMaoxianNew(): void {
    this.button(BottomHome.$_BTN_ADVENTURN)?.f_switchNew(this.isAnyNew(FIELD_GROUPS));
  }
  f_checkBattleNew(): void {
    const { f_battle: idle } = this.$_owner;
    idle?.f_qingBao.f_updateNew();
    idle?.f_kszd.f_updateNew();
    this.button(BottomHome.$_BTN_FIGHT)?.f_switchNew(this.isAnyNew(BATTLE_GROUPS));
  }
  f_checkRenWuRed(): void {
    this.button(BottomHome.$_BTN_TASK)?.f_showRedIcon(this.isAnyRed([RedId.GOALS]));
  }
  f_checkIcon(id: number): void {
    const [isRed, isRecommended] = [this.f_isActivityRed(id), this.f_isActivityTuijian(id)];
    this.$_owner.f_showRedIcon(id, isRed, isRecommended, this.f_isActivityAni(id));
    this.$_owner.f_showNewAni(id, this.f_isActivityNewAni(id));
    this.$_owner.f_showNewImg(id, this.f_isActivityNew(id));
  }

  // State of an activity icon

  f_isActivityRed(icon: number): boolean {
    const { red = [] } = activities.icon(icon) ?? {};
    return typeof red === 'function' ? red() : this.isAnyRed([red].flat());
  }
  f_isActivityTuijian(icon: number): boolean {
    return !!activities.icon(icon)?.isRecommended?.();
  }
  f_isActivityAni(icon: number): boolean {
    return !!activities.icon(icon)?.glows?.();
  }
  f_isActivityNew(icon: number): boolean {
    const group = activities.icon(icon)?.guide?.group;
    return group !== undefined && this.isAnyNew([group]);
  }
  f_isActivityNewAni(icon: number): boolean {
    const news = activities.icon(icon)?.news;
    return news !== undefined && this.isAnyRed([news]);
  }
}

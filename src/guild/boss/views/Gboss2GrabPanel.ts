/*
 * Asks the server for possible targets and shows a row for each, with a button that starts the
 * attack. The request goes out when the view is configured and again when the total score changes;
 * drawing waits for the event that announces the list. View and rows share the cooldown object in
 * the model: the view loads it before it draws, the rows only read it, and the view stops it on
 * disposal.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { countdown } from '../../../framework/util/countdown';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { GbossEvent, GbossLabel } from '../GbossConst';
import type { GbossRankInfo } from '../records';
import { Gboss2GrabItemSkin, Gboss2GrabViewSkin } from '../skins';

/**
 * Looked up on each call, so nothing is read from the registry while the module loads.
 */
const model = () => models.f_getGboss();
const minScore = () => GameManager.cvo.f_getGboss().f_getNumber(GbossLabel.MIN_SCORE);

/** List of players who can be attacked for their score. */
export class Gboss2GrabPanel extends Panel4 {
  constructor() {
    super(ViewId.GBOSS2_GRAB, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 970);
    this.f_setTitle('label_jtsl_jfqd_png', 148, 40);
  }
  override f_show(): void {
    super.f_show();
    // Creates the view only if there is none yet, so showing the panel again keeps the present
    // one.
    this.$__currentView ??= this.$__commonLayer1.addChild(new Gboss2GrabView());
  }
}

class Gboss2GrabView extends skinned(EUIView_T, Gboss2GrabViewSkin) {
  declare private list: Rows<GbossRankInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, Gboss2GrabItem, { emptyText: 'guildBossNobodyToRob' });
    controls.$_gboss.f_grabList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GbossEvent.$_GRAB_LIST], this.f_drawData);
    this.follow(model(), [GbossEvent.$_UPD_ROLE_ATK], this.updateCooldown);
    // Only asks for a new list. The redraw follows with `$_GRAB_LIST`, once the model has the new
    // data.
    this.f_addE(model(), GbossEvent.$_TOTAL_SCORE, () => controls.$_gboss.f_grabList());
    this.updateCooldown();
    this.drawOwnValues();
    // Without data, the list would say that there is nobody to attack.
    if (model().$_grabList.length) this.drawList();
  }
  /**
   * Loads the time of the last change into the shared countdown. Call it before drawing rows,
   * because they read their remaining seconds from that countdown.
   */
  private updateCooldown(): void {
    model().$_atkRoleCd.f_updateCdTs(model().$_atkRoleTs);
  }
  private f_drawData(): void {
    this.updateCooldown();
    this.drawOwnValues();
    this.drawList();
  }
  private drawList(): void {
    // A null or undefined entry becomes an empty array, which `flatMap` drops, so a row is made
    // only for real players.
    this.list.show(model().$_grabList.flatMap((one) => one ?? []));
  }
  private drawOwnValues(): void {
    this.$_power.value = models.$_role?.f_fight ?? 0;
    this.$_score.text = word('guildBossIV202', model().$_roleScore);
  }
  override f_dispose(): void {
    // The countdown belongs to the model, so it would not end together with this view.
    model().$_atkRoleCd.f_stop();
    super.f_dispose();
  }
}

class Gboss2GrabItem extends skinned(ScrollerItem2<GbossRankInfo>, Gboss2GrabItemSkin) {
  declare private attackButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.attackButton = this.button(this.attack, this.$_btn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GbossEvent.$_UPD_ROLE_ATK], this.drawButton);
    // The countdown sends no event to the row, so the row checks it four times per second to
    // update the text and release the button soon after the wait ends.
    this.every(250, this.drawButton);
  }
  override f_drawData(target: GbossRankInfo): void {
    this.$_place.rank = target.$_rank;
    this.$_name.text = `${target.f_showName}【${target.f_showGuildName}】\n${word('guildBossIV203', target.$_score)}`;
    this.$_power.value = target.$_fight;
    // Keeps the first heroes of the list, up to the size of a battle team.
    const heroes = target.$_heroCombats.slice(0, HeroConst.$_BATTLE_CNT);
    this.$_heroes.items = heroes.map((hero) => hero.f_getItemsModelInfo());
    this.drawButton();
  }
  /**
   * Decides between button and message. A member of the same guild gets a disabled button and no
   * message about the score. Too little score takes precedence over the cooldown in the text. With
   * 0 seconds left the button is still disabled and the countdown visible; at -1 the button works
   * and the text disappears, if nothing else forbids the attack.
   */
  private drawButton(): void {
    const { $_data: target } = this;
    // The timer or the event can call this before the row has received a player.
    if (!target) return;
    // Negative if the player can attack.
    const secondsLeft = model().$_atkRoleCd.f_countdown;
    const isSameGuild = target.f_isSameGuild();
    const hasTooLittleScore = !isSameGuild && target.f_isScoreLimit();
    const canAttack = !isSameGuild && !hasTooLittleScore && secondsLeft < 0;
    // Touches the button only when its state changes, since this runs several times per second.
    if (this.attackButton.f_touchEnabled !== canAttack) this.attackButton.f_setEnable(canAttack);
    this.$_state.visible = hasTooLittleScore || secondsLeft >= 0;
    if (hasTooLittleScore) this.$_state.text = word('guildBossIV209', minScore());
    else if (secondsLeft >= 0) this.$_state.text = countdown(secondsLeft);
  }
  private attack(): void {
    const { $_data: target } = this;
    if (!target) return;
    // Asks the model again at the moment of the tap, because the button may be up to 250 ms
    // behind.
    if (model().f_getAtkRoleCd() > 0) FloatMsg.f_show(word('guildBossIV16'));
    else if (target.f_isScoreLimit()) FloatMsg.f_show(word('guildBossIV18', minScore()));
    else controls.$_gboss.f_atkRole(target.$_rid);
  }
}

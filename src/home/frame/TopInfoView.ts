/*
 * Builds a bar from three layers, puts each of them into a different UI layer and fills them from
 * a request object. f_setData compares the request with the present state, so the role and power
 * parts are switched only on a change and existing money entries are reused. Level and name are
 * redrawn in f_draw after an invalidation, while the power is written at once. On release the bar
 * removes its own listeners and has each money entry remove its own.
 */
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import type { TopInfoData } from '../../core/ui/moneyBar';
import type { Container } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { MoneyInfoView } from './MoneyInfoView';

const MONEY_Y = 15;
/** x position of the rightmost currency and distance to the next one, if the bar shows up to three currencies. */
const UP_TO_THREE = [520, 195] as const;
/** x position of the rightmost currency and distance to the next one, if the bar shows more than three currencies. */
const MORE_THAN_THREE = [533, 175] as const;

const WIDTH = 720;

/**
 * The bar at the top of full screens. It shows some currencies and, if requested, the player's name and level or power.
 */
export class TopInfoView extends Container_T {
  static readonly $_HEIGHT = 64;
  /**
   * The two draw flags are separate bits, so they can be combined: 1 | 2 asks for level and name
   * in one redraw.
   */
  static readonly $_DRAW_LEV = 1;
  static readonly $_DRAW_NAME = 2;

  /** Id of the screen that the bar belongs to. */
  declare $_fromId: number | null;
  declare $_isPool: boolean;
  declare $_moneyInfos: MoneyInfoView[];
  /** Whether the bar shows name and level of the player. Null until `f_setData` has been called. */
  declare $_isShowRole: boolean | null;
  /** Whether the bar shows the power of the player. */
  declare $_isShowFc: boolean;
  declare private back: Image_T;
  declare private role: { backs: Image_T[]; level: Text_T; name: Text_T } | null;
  declare private power: { sign: Image_T; number: NumImageView } | null;

  override f_initLayer(): void {
    this.f_autoCreateLayer(3);
    // The third layer holds the add buttons of the money entries, so its children must receive
    // taps.
    this.f_commonLayer1.touchChildren = true;
  }
  get f_commonLayer(): Container {
    return this.$_layers[0];
  }
  get f_txtLayer(): Container {
    return this.$_layers[1];
  }
  get f_commonLayer1(): Container {
    return this.$_layers[2];
  }
  override f_start(): void {
    super.f_start();
    this.$_isPool = false;
    this.$_fromId = null;
    this.$_moneyInfos = [];
    // Null differs from both true and false, so the first f_setData calls f_switchRole in either
    // case. The power flag starts as false, so a request without power changes nothing.
    this.$_isShowRole = null;
    this.$_isShowFc = false;
    this.role = null;
    this.power = null;
    this.back = this.f_addChild(Manager_T.$_component.f_createImage(Pic.TOP_BAR), this.f_commonLayer);
  }

  f_show(): void {
    const { $_UI_IMAGE, $_UI_EFFECT, $_UI_COMMON1 } = LayerSubIndex_T;
    for (const [i, layer] of [$_UI_IMAGE, $_UI_EFFECT, $_UI_COMMON1].entries()) {
      // The order of the list must match the layer indexes: 0 for images, 1 for texts, 2 for
      // buttons and the power number.
      Manager_T.$_layer.f_addUI(layer, this.$_layers[i]);
    }
    Manager_T.$_stage.f_add(this.f_resize, this);
    // Sets scale and position now, without waiting for the next change of the stage size.
    this.f_resize();
  }
  /**
   * On short screens, full screens are scaled down. Scales the bar in the same way, because it would otherwise cover
   * their upper edge. Its background still fills the width.
   */
  private f_resize(): void {
    const { $_uiScale } = Manager_T.$_stage;
    // The margin is in unscaled units. With a scale of 0.8 it is (900 - 720) / 2 = 90, so the bar
    // moves to x 72. The background starts at -90 and is 900 wide, which on screen is 0 to 720.
    const margin = (WIDTH / $_uiScale - WIDTH) / 2;
    this.scaleX = this.scaleY = $_uiScale;
    this.f_move(margin * $_uiScale, 0);
    this.back.x = -margin;
    this.back.width = WIDTH + 2 * margin;
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  /**
   * Takes over the request: its fields are read here and it is pooled at the end, so the caller
   * must not use it afterwards.
   */
  f_setData(request: TopInfoData): void {
    const { $_roleInfo, $_btnKeys, $_btnInfos, $_fromId, $_fromArgs } = request;
    this.$_fromId = $_fromId;
    if ($_roleInfo !== this.$_isShowRole) this.f_switchRole($_roleInfo);
    if (!!request.$_isShowFc !== this.$_isShowFc) this.f_switchFc(!!request.$_isShowFc);

    // Surplus entries must pool their images themselves, because the bar stays alive and would go
    // on showing them.
    while (this.$_moneyInfos.length > $_btnKeys.length) this.$_moneyInfos.pop()?.f_disposeAndPool();
    const [rightmostX, distance] = $_btnKeys.length > 3 ? MORE_THAN_THREE : UP_TO_THREE;
    for (const [i, money] of $_btnKeys.entries()) {
      // The first key is the rightmost. Three currencies are at 520, 325 and 130; four are at 533,
      // 358, 183 and 8.
      const x = rightmostX - i * distance;
      // A currency that is missing from the map gets no add button.
      const canAdd = !!$_btnInfos.get(money);
      if (this.$_moneyInfos[i]) this.$_moneyInfos[i].f_updateView(money, x, canAdd, $_fromId, $_fromArgs);
      else this.$_moneyInfos[i] = new MoneyInfoView(money, x, MONEY_Y, this, canAdd, $_fromId, $_fromArgs);
    }
    request.f_pool();
  }

  /**
   * The role parts are created at the first use and afterwards only shown or hidden, unlike the
   * power parts, which are pooled when switched off.
   */
  f_switchRole(on: boolean): void {
    this.$_isShowRole = on;
    const { $_roleDispatcher } = models;
    if (on) {
      this.role ??= this.makeRole();
      EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_onLevel, this);
      EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_NICK, this.f_onNick, this);
      // Both values may have changed while the listeners were removed, so both are redrawn.
      this.f_invalidate(TopInfoView.$_DRAW_LEV | TopInfoView.$_DRAW_NAME);
    } else {
      EventFunManager.f_removeFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_onLevel, this);
      EventFunManager.f_removeFun($_roleDispatcher, RoleEvent.$_UPDATE_NICK, this.f_onNick, this);
    }
    if (this.role) for (const part of [...this.role.backs, this.role.level, this.role.name]) part.visible = on;
  }
  private makeRole() {
    const { $_component } = Manager_T;
    const back = (x: number, width: number) =>
      this.f_addChild($_component.f_createImage('comS9_bg_34_png', x, 17, width, 24), this.f_commonLayer);
    const text = (x: number, width: number) =>
      this.f_addChild($_component.f_createText(x, 17, width, 24, GameColor.$_SELF_NAME, 22), this.f_txtLayer);
    // Each text has the same x and width as its background, so the two must be changed together.
    return { backs: [back(27, 75), back(122, 132)], level: text(27, 75), name: text(122, 132) };
  }
  f_onLevel(): void {
    this.f_invalidate(TopInfoView.$_DRAW_LEV);
  }
  f_onNick(): void {
    this.f_invalidate(TopInfoView.$_DRAW_NAME);
  }
  override f_draw(): void {
    super.f_draw();
    const { $_role } = models;
    // The role parts are missing until they are first requested, and the player data may be
    // missing too; then there is nothing to write.
    if (!this.role || !$_role) return;
    if (this.f_isInvalid(TopInfoView.$_DRAW_LEV)) this.role.level.f_text = `${$_role.f_level}${word('commonIV4')}`;
    if (this.f_isInvalid(TopInfoView.$_DRAW_NAME)) this.role.name.f_text = $_role.f_showNickName;
  }

  /**
   * Call this with true only if the power is off, as f_setData does. Each such call creates a new
   * sign and number, and the references to an earlier pair would be lost.
   */
  f_switchFc(on: boolean): void {
    this.$_isShowFc = on;
    const { $_roleDispatcher } = models;
    if (on) {
      const number = Manager_T.$_pool.f_create(NumImageView);
      number.f_move(44, 19);
      const sign = Manager_T.$_component.f_createImage(Pic.POWER, 10, 12);
      this.power = {
        sign: this.f_addChild(sign, this.f_commonLayer),
        number: this.f_addChild(number, this.f_commonLayer1),
      };
      EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_FIGHT, this.f_onFight, this);
      // Fills in the number at once, because the event only reports later updates.
      this.f_onFight();
    } else {
      EventFunManager.f_removeFun($_roleDispatcher, RoleEvent.$_UPDATE_FIGHT, this.f_onFight, this);
      this.power?.sign.f_pool();
      this.power?.number.f_pool();
      this.power = null;
    }
  }
  f_onFight(): void {
    // Without player data the number shown is 0.
    this.power?.number.f_update(models.$_role?.f_fight ?? 0, NumImageConfig.$_TYPE_FIGHT2);
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_stage.f_remove(this.f_resize, this);
    // The entries only end their updates here and do not pool their images, because those are
    // children of the bar and are released with it.
    for (const money of this.$_moneyInfos) money.f_dispose();
    this.$_moneyInfos = [];
    this.role = null;
    this.power = null;
    super.release();
  }
}

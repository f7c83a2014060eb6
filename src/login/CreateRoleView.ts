import { GameManager } from '../core/GameManager';
import { ReportType, reports } from '../core/net/reports';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { whenGameLoaded } from '../core/start/gameScript';
import type { Container, TouchEvent } from '../engine';
import { FigureAction } from '../framework/anim/FigureAction';
import { SkeletalAnimation } from '../framework/anim/SkeletalAnimation';
import { EventFunManager } from '../framework/EventFunManager';
import { word } from '../framework/LangManager_T';
import { Manager_T } from '../framework/Manager_T';
import { ResourceGCType_T } from '../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../framework/res/ResPriorityType_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import type { ButtonIcon_T } from '../framework/ui/layered/ButtonIcon_T';
import type { ButtonImage_T } from '../framework/ui/layered/ButtonImage_T';
import { Container_T } from '../framework/ui/layered/Container_T';
import type { Image_T } from '../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../framework/ui/layered/ImageRemote_T';
import type { Text_T } from '../framework/ui/layered/Text_T';
import type { View_T } from '../framework/ui/layered/View_T';
import { Color_T } from '../framework/util/Color_T';
import { LoginEvent } from './LoginEvent';

const WIDTH = 720;
const HEIGHT = 1280;

/** The male (1) and the female (2) main role, each with its figure and the card that has its voice. */
const MAIN_ROLES: Record<number, { figure: string; card: number }> = {
  1: { figure: '2_2_nanzhujue', card: 2 },
  2: { figure: '1_1_nvzhujue', card: 1 },
};

/** Screen for creating a role. The player chooses one of two main roles and a name. */
export class CreateRoleView extends Container_T {
  declare $_career: number;
  /** True once the player has entered a name himself. Suggestions of the server are ignored then. */
  declare $_isChange: boolean;
  /** The last suggested name. */
  declare $_lastName: string;
  declare $_back: ImageRemote_T;
  /** Figure that plays a greeting once. Then `$_waiting` replaces it. */
  declare $_entrance: SkeletalAnimation;
  declare $_waiting: SkeletalAnimation;
  declare $_icon1: Image_T;
  declare $_icon2: Image_T;
  declare $_select: Image_T;
  declare $_input: Text_T;
  declare $_dice: ButtonImage_T;
  declare $_btnStart: ButtonIcon_T;

  constructor() {
    super();
    this.f_resize();
    Manager_T.$_stage.f_add(this.f_resize, this);
    const buttons = [this.$_icon1, this.$_icon2, this.$_dice, this.$_btnStart];
    for (const button of buttons) button.f_click(this.f_onClickHandler, this);
    EventFunManager.f_addFun(models.f_getLogin(), LoginEvent.$_RANDOM_NAME, this.f_updateName, this);
  }

  override f_initLayer(): void {
    this.f_autoCreateLayer(4);
    this.touchChildren = true;
  }

  override f_start(): void {
    super.f_start();
    reports.send(ReportType.$_roleCreate);
    this.$_career = 0;
    this.$_isChange = false;
    this.$_lastName = '';

    const { $_component, $_layer, $_stage } = Manager_T;
    const [common, ui, text] = this.$_layers;
    this.$_back = $_component.f_createImageRemote(0, 0, $_stage.$_contentWidth);
    this.$_back.f_url = GameManager.$_path.f_getCreateRolePath('bg', 'jpg');
    $_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this.$_back.f_layers[0], 0);
    this.$_entrance = this.createFigure(common);
    this.$_waiting = this.createFigure(common);

    const image = (name: string, ...box: number[]) => this.f_addChild($_component.f_createImage(name, ...box), ui);
    image('login_createRole2_top_png', 115, 122, 470, 117);
    this.$_icon1 = image('login_createRole2_icon1_png', 216, 130, 92, 92);
    this.$_icon2 = image('login_createRole2_icon2_png', 376, 130, 92, 92);
    this.$_select = image('login_createRole2_select_png', 0, 125, 102, 102);
    image('login2_labelBack_png', 225, 983, 266, 58);

    this.$_input = this.f_addChild($_component.f_createText(290, 999, 130, 26, Color_T.$_WHITE, 26), text);
    this.$_input.f_editor = true;
    this.$_input.f_maxChars = 5;
    this.$_input.f_setFocusOutCB(this.f_checkChangeName, this);
    const hint = $_component.f_createText(101, 1155, 516, 70, Color_T.$_WHITE, 18, 'center', 2);
    hint.f_lineSpacing = 5;
    hint.f_text = word('commonIV143');
    this.f_addChild(hint, text);

    this.$_dice = $_component.f_createButtonImage('login_enterchoose_mofang_png', 67, 61, 440, 981);
    this.f_addChild(this.$_dice, common);
    this.$_btnStart = $_component.f_createButtonIcon('login_enterchoose_btnStart_png', '', 218, 1059, 282, 86);
    this.f_addChild(this.$_btnStart, common, ui);

    this.f_setCareer(2);
    reports.send(ReportType.$_createView);
    whenGameLoaded(() => GameManager.$_preload.f_preloadSilent());
    // Load both figures now, so that the player can switch without waiting.
    const figures = Object.values(MAIN_ROLES).map(({ figure }) => GameManager.$_path.f_getClothesPath(figure));
    Manager_T.$_loader.f_loadBatch(figures, ResourceGCType_T.$_COMMON, ResPriorityType_T.$_MAX, null, null);
  }
  private createFigure(layer: Container): SkeletalAnimation {
    const figure = this.f_addChild(SkeletalAnimation.f_create(), layer);
    figure.f_move(350, 1000);
    return figure;
  }

  f_show(): void {
    const subLayers = [
      LayerSubIndex_T.$_UI_COMMON,
      LayerSubIndex_T.$_UI_IMAGE,
      LayerSubIndex_T.$_UI_EFFECT,
      LayerSubIndex_T.$_UI_COMMON1,
    ];
    for (const [i, layer] of this.$_layers.entries()) Manager_T.$_layer.f_addUI(subLayers[i], layer);
  }
  f_hide(_flag?: boolean): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  /** Keeps the bottom of the background at the bottom of the screen. */
  f_resize(): void {
    const { $_stage } = Manager_T;
    this.f_setSize(WIDTH, HEIGHT);
    this.$_back.y = $_stage.$_contentHeight - HEIGHT;
    $_stage.f_layoutCenter(this);
    $_stage.f_updateScale(this);
  }

  f_onClickHandler(_e: TouchEvent, target: View_T): void {
    if (target === this.$_icon1) this.f_setCareer(1);
    else if (target === this.$_icon2) this.f_setCareer(2);
    else if (target === this.$_dice) {
      this.$_isChange = false;
      this.f_reqRandomName();
    } else {
      reports.send(ReportType.$_createEenter);
      controls.$_login.f_loginRoleCreate(this.$_input.f_text, this.$_career);
    }
  }

  // Main role

  f_setCareer(career: number): void {
    if (career === this.$_career) return;
    this.$_career = career;
    const { figure, card } = MAIN_ROLES[career];
    this.$_entrance.f__playComplete(this.f_relax, this);
    this.$_waiting.visible = false;
    this.$_entrance.visible = true;
    this.$_select.x = (career === 1 ? this.$_icon1 : this.$_icon2).x - 5;
    for (const part of [this.$_entrance, this.$_waiting]) part.f_path = GameManager.$_path.f_getClothesPath(figure);
    whenGameLoaded(() => {
      if (career === this.$_career) GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_playMusic();
    });
    this.$_entrance.f_play(FigureAction.$_IDLE, true, 1);
    this.f_reqRandomName();
  }
  /** Called when the greeting has ended. */
  f_relax(): void {
    this.$_waiting.visible = true;
    this.$_entrance.visible = false;
    this.$_waiting.f_play(FigureAction.$_STAND, true);
  }

  // Name

  /** Fills in a random name from the tables. */
  f_reqRandomName(): void {
    this.fillIn(GameManager.cvo.f_getName().f_getRandome(this.$_career));
  }
  /** Called when the server suggests a name. */
  f_updateName(name: string): void {
    if (!this.$_isChange) this.fillIn(name);
  }
  f_checkChangeName(): void {
    if (this.$_input.f_text !== this.$_lastName) this.$_isChange = true;
  }
  private fillIn(name: string): void {
    this.$_input.f_text = name;
    this.$_lastName = name;
  }

  override f_dispose(): void {
    Manager_T.$_stage.f_remove(this.f_resize, this);
    EventFunManager.f_removeFunAll2(this);
    this.$_back.f_pool();
    super.f_dispose();
  }
}

/*
 * Builds the page once in `f_configUI`: profile, title, settings, then buttons. Events of the
 * role, icon and settings models later refresh single parts through the same `show` methods.
 * Moving a slider changes the model and the sound at once, but nothing is stored until the page is
 * disposed, when `save` writes the three settings together. The sliders hold the volumes to be
 * saved, while the effects switch keeps its value in the settings model.
 */
import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import type { RoleInfo } from '../../core/role/RoleInfo';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { EventType, skinned } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { HeroConst } from '../../hero/cards/HeroConst';
import { PlatformConst } from '../../platform/PlatformConst';
import { HeadIcon2 } from '../portrait/HeadIcon2';
import { IconEvent } from '../portrait/IconConst';
import { ConfigCardItem } from './ConfigCardItem';
import { ConfigEvent } from './ConfigConst';
import { savedSetting } from './ConfigModel';
import { ConfigRadio } from './ConfigRadio';
import { ConfigSlider } from './ConfigSlider';
import { shezhi2Skin } from './skins';

/**
 * Width of the experience bar when it is full.
 */
const EXP_WIDTH = 288;
/** Number of digits of the role id that are shown. */
const ID_LENGTH = 5;
/** Parameters that open the recharge screen on the tab about VIP levels. */
const VIP_TAB = [3, 0];
/** Value of a setting that the role has never saved. */
const UNSAVED = '-1';
/** Channels on which the player cannot exit the game with a button. */
const NO_EXIT: readonly string[] = [PlatformConst.$_P_KORVESH, PlatformConst.$_P_TAVRIN_H5];

/** The page with the role's profile, the settings, and buttons for renaming, feedback, gift codes and the account. */
export class ConfigView extends skinned(EUIView_T, shezhi2Skin) {
  /** Null if there is no role. */
  $_head: HeadIcon2 | null = null;
  /**
   * The two sliders and the switch are undefined until `makeSettings` creates them.
   */
  declare $_music: ConfigSlider;
  declare $_effects: ConfigSlider;
  declare $_radio: ConfigRadio;

  override f_configUI(): void {
    super.f_configUI();
    const { $_role } = models;
    // Without a role the profile stays unfilled and `$_head` stays null, which is why the portrait
    // methods use optional calls.
    if ($_role) this.showRole($_role);
    this.showTitle();
    this.makeSettings();
    this.makeButtons();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_UPDATE_NICK, this.showName);
    this.f_addE(models.f_getConfig(), ConfigEvent.$_CONFIG_SETTING, this.showSettings);
    this.f_addE(models.f_icon, IconEvent.$_ICON_RED, this.showRedDot);
    this.f_addE(models.f_icon, IconEvent.$_ICON_UPD, this.showPortrait);
  }

  // Profile

  private showRole(role: RoleInfo): void {
    // The skin's group serves as a position marker: it is hidden and the pooled portrait is placed
    // at its coordinates.
    this.$_iconBack.visible = false;
    this.$_head = this.own(Manager_T.$_pool.f_create(HeadIcon2));
    this.$_head.f_move(this.$_iconBack.x, this.$_iconBack.y);
    this.$_head.f_dwChange();
    this.$_head.f___click(() => open(ViewId.HEAD_LIST), this);
    this.f_addViewChild(this.$_head);
    this.showPortrait();
    this.showRedDot();

    this.showName();
    this.$_idText.text = `id:${`${role.id}`.slice(0, ID_LENGTH)}`;
    this.$_guildName.text = models.f_getGuild().f_showName || word('shezhiIV9');
    this.$_serverName.text = word('shezhiIV1') + models.f_getLogin().$_serverName;

    this.showLevel(role);
    this.addNumber(230, 195, role.f_fight, NumImageConfig.$_TYPE_FIGHT2);
    if (!GameConst.$_minGame_verify) {
      const { $_TYPE_VIP1, $_TYPE_VIP_LABEL } = NumImageConfig;
      const [layer] = this.addNumber(625, 235, role.f_vipLevel, $_TYPE_VIP1, $_TYPE_VIP_LABEL).f_layers;
      layer.touchEnabled = true;
      this.f_addE(layer, EventType.TOUCH_TAP, () => open(ViewId.CHONGZHI, VIP_TAB, ViewOpenType_T.$_GOTO));
    }

    // Line-up
    rowsIn(this.$_scroller, ConfigCardItem, { columns: HeroConst.$_BATTLE_CNT }).show(
      Array.from({ length: HeroConst.$_BATTLE_CNT }, (_, i) => i + 1),
    );
  }
  private showLevel(role: RoleInfo): void {
    const levels = GameManager.cvo.f_getExp();
    // A level without a row in the table counts as 0. At the top level, the larger of the row's
    // value and `f_maxExp` is used.
    const levelExp = levels.f_getInfo(role.f_level)?.exp ?? 0;
    const needed = role.f_level >= levels.f_maxLv ? Math.max(levelExp, levels.f_maxExp) : levelExp;
    this.$_lev.text = word('shezhiIV10', role.f_level);
    // Depends on the width of the level text, so it must follow the assignment above.
    this.$_lvGroup.x = this.$_lev.x + this.$_lev.width + 5;
    // With 150 of 600 experience the bar is 288 * 0.25 = 72 wide. If both numbers are 0, the
    // division gives NaN and `|| 0` makes the bar empty; surplus experience is capped at the full
    // width.
    this.$_expBar.width = Math.floor(EXP_WIDTH * Math.min(role.exp / needed || 0, 1));
    this.$_expTxt.text = `${role.exp} / ${needed}`;
  }
  /**
   * Takes a number display from the pool, registers it with `own`, and returns it so that the
   * caller can attach a touch handler.
   */
  private addNumber(x: number, y: number, value: number, ...sets: string[]): NumImageView {
    const number = this.own(Manager_T.$_pool.f_create(NumImageView));
    number.f_update(value, ...sets);
    number.f_move(x, y);
    this.f_addViewChild(number);
    return number;
  }
  private showName(): void {
    this.$_gameName.text = models.$_role?.f_showNickName ?? '';
    // The rename button follows the end of the name, so it has to be moved again after each change
    // of the text.
    this.$_rename.x = this.$_gameName.x + this.$_gameName.width + 8;
  }
  private showPortrait(): void {
    const { $_role, f_icon } = models;
    this.$_head?.f_setSex($_role?.$_career ?? 0);
    this.$_head?.f_setData(f_icon.$_iconBase, f_icon.$_iconBackBase);
  }
  private showRedDot(): void {
    this.$_head?.f_setRedVisible(models.f_icon.f_isRed());
  }

  private showTitle(): void {
    const model = models.f_getTitleModel();
    const title = model.$_nowTitleId;
    const effect = title && GameManager.cvo.f_getTitles().f_getCvo(title)?.$_effect;
    this.$_titleImg.visible = !!title;
    this.$_titleClick.visible = !!title;
    // A title without an effect keeps its static image and gets no animation.
    if (!title || !effect) return;
    const animation = this.own(GameManager.$_animation.f_createEffect(effect, false));
    this.f_addViewChild(animation);
    model.f_setAnim(animation, this, title, this.$_titleImg);
  }

  // Settings

  private makeSettings(): void {
    const model = models.f_getConfig();
    // The callback runs when the player moves or mutes the slider, not on `f_show`, so the volume
    // follows the finger.
    const music = new ConfigSlider(this.$_track, this.$_slip, this.$_thumb, this.$_controlBtn1, (value) => {
      model.$_soundValue = value;
      Manager_T.$_sound.f_backVolume = value;
    });
    const effects = new ConfigSlider(this.$_track2, this.$_slip2, this.$_thumb2, this.$_controlBtn2, (value) => {
      model.$_effectValue = value;
      Manager_T.$_sound.f_effectVolume = value;
    });
    this.$_music = this.own(music);
    this.$_effects = this.own(effects);
    this.$_radio = this.own(new ConfigRadio(this.$_effectControl));
    this.showSettings();
  }
  /**
   * Reads the saved values rather than the model. Settings that were never saved appear as their
   * defaults, for example 0.2 for the music.
   */
  private showSettings(): void {
    this.$_music.f_show(savedSetting(SaveDataUtil.$_VOICE_VALUE));
    this.$_effects.f_show(savedSetting(SaveDataUtil.$_VOICE_EFFECT));
    this.$_radio.f_show(savedSetting(SaveDataUtil.$_EFFECT_ON));
  }
  private save(): void {
    // The values below come from controls that `makeSettings` creates, so they must not be read
    // before the page is built.
    if (!this.$_isDrawInit) return;
    const { $_save } = GameManager;
    const settings = [
      [SaveDataUtil.$_VOICE_VALUE, this.$_music.f_value],
      [SaveDataUtil.$_VOICE_EFFECT, this.$_effects.f_value],
      [SaveDataUtil.$_EFFECT_ON, models.f_getConfig().$_effectControl],
    ] as const;
    // Do not save the defaults of a role that has never changed them.
    if (settings.every(([key, value]) => $_save.f_getValue(key) === UNSAVED && value === savedSetting(key))) return;
    // Reached when at least one setting was saved before or differs from its default. All three
    // are then written: moving just the music to 0.35 also stores the defaults of the other two.
    // One request follows the loop.
    for (const [key, value] of settings) $_save.put(key, value, false);
    $_save.f_sendSaveCMD();
  }

  // Buttons

  private makeButtons(): void {
    const control = controls.$_config;
    this.button(() => open(ViewId.CONFIG_RENAME), this.$_rename);
    this.button(() => open(ViewId.CONFIG_FEEDBACK), this.$_kefuBtn);
    this.button(() => open(ViewId.CONFIG_DUI_HUAN_MA), this.$_duihuamaBtn);
    this.button(() => open(ViewId.HERO, null, ViewOpenType_T.$_GOTO), this.$_editBtn);
    this.button(() => controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO), this.$_titleClick);
    this.button(() => control.f_changeServer(), this.$_serverBtn);
    this.button(() => control.f_changeAcc(), this.$_changeBtn);
    // This starts the exit; the question to the player comes later, through `f_exitCB`.
    this.button(() => control.f_exit(), this.$_exitBtn, this.$_exitImg);
    const canExit = !NO_EXIT.includes(Config.platform);
    this.$_exitBtn.visible = canExit;
    this.$_exitImg.visible = canExit;
  }

  override f_dispose(): void {
    // Must come first, because `save` reads the slider positions from the display objects of this
    // page. It is the one place where the page saves.
    this.save();
    super.f_dispose();
  }
}

/**
 * Hides the browser's global `open` within this module; the arguments go unchanged to the view
 * manager.
 */
function open(...args: Parameters<typeof Manager_T.$_view.f_show>): void {
  Manager_T.$_view.f_show(...args);
}

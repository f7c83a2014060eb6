import type { SkillCVO } from '../../battle/skills/tables';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import type { SceneCVO } from '../../scene/scenes/tables';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { open } from '../links/open';
import { ReportType, reports } from '../net/reports';
import { controls } from '../registry/controls';
import { models } from '../registry/models';
import { type TableName, type Tables, tables } from '../registry/tables';
import { AlertPanel } from '../ui/AlertPanel';
import { ViewId } from '../ViewId';

type Paths = PathInfo_T[];
/** Keys of the paths that have already been added. */
type AddedKeys = Set<string>;

/**
 * Arguments of the preload screen. It loads both lists of files and then calls `done`, or `failed` if a required file
 * could not be loaded.
 */
export type PreloadArguments = [
  done: () => void,
  failed: () => void,
  target: unknown,
  required: readonly PathInfo_T[],
  optional: readonly PathInfo_T[],
  /** Whether the preload screen hides the scene behind it. */
  hidesScene: boolean,
  /** Time limit in milliseconds, after which loading has failed. */
  limit?: number,
];

const ENTRY_EFFECTS = ['loading', 'dxcl_dxcl'];
const ENTRY_SHEETS = 'main main_icon comS9 comN1 comN2 comN3 label label1 nums map_icon guide'.split(' ');
/** Time limit in milliseconds for loading the files for entering the game. */
const ENTRY_LIMIT = 60_000;
/**
 * Milliseconds for which the preload screen stays open after a scripted battle has begun. When the last scripted battle
 * begins, the preload screen closes at once.
 */
const SCRIPTED_CLOSE_DELAY = 1000;

// Types of scenes
const CITY = 1;
const IDLE_MAP = 2;
const GUILD = 4;
const FIELD = 5;

/** Location of the cards of main roles: `Hero_location_type.$_CENTER2`. */
const MAIN_ROLE = 3;

/**
 * Loads files before they are needed: those of the main screens and the first battles before the player enters the
 * game, and those of each battle before it begins. The first battles of a new player are scripted, and their scripts
 * need further files.
 */
export class PreloadManager {
  /** Whether the files for entering the game have been loaded since the start of the client. */
  $_hasPreload = false;
  // These three are set while a preload is running.
  $_succeeFun: (() => void) | null = null;
  $_failFun: (() => void) | null = null;
  $_thisObj: unknown = null;
  readonly $_enterMapPreloadDic = new Set<number>();

  // Entering the game

  /** Starts loading while the player is logging in or creating a role. */
  f_preloadSilent(): void {
    this.f_preloadStart(null, null, null, true);
  }

  /**
   * Loads the files for entering the game. Without `silent`, the preload screen shows the progress and then calls
   * `done`. With `silent`, the files load in the background, together with those of the field and the guild.
   */
  f_preloadStart(done: (() => void) | null, failed: (() => void) | null, target: unknown, silent = false): void {
    const path = GameManager.$_path;
    const added: AddedKeys = new Set();
    const required: Paths = [];
    const optional: Paths = [];
    for (const name of ENTRY_EFFECTS) this.f_addPath(path.f_getEffectPath(name), required, added);
    for (const name of ENTRY_SHEETS) this.f_addPath(path.f_getBigTexturePath(name), required, added);
    this.f_addSceneResource(sceneOfType(CITY), required, added);
    this.f_addPath(path.f_getBigTexturePath('mapPic1'), required, added);

    if (silent) {
      this.f_addSceneResource(sceneOfType(FIELD), optional, added);
      this.f_addPath(path.f_getBigTexturePath('mapPic2'), optional, added);
      this.f_addSceneResource(sceneOfType(GUILD), optional, added);
      this.f_addPath(path.f_getBigTexturePath('mapPic3'), optional, added);
      this.f_addPath(path.f_getHeroPath('back1', 'jpg'), optional, added);
      this.f_addPath(path.f_getShopPath('shop_bg', 'jpg'), optional, added);
      this.f_addPath(path.f_getBigTexturePath('battle'), optional, added);
      loadInBackground([...required, ...optional]);
      return;
    }

    this.addScriptedBattle(required, optional, added);
    this.setCallbacks(done, failed, target);
    const finish = () => {
      this.$_hasPreload = true;
      this.succeed();
    };
    this.f_loadViewLoad([finish, this.f_preloadStartLoadErro, this, required, optional, false, ENTRY_LIMIT]);
  }
  /** Adds the files of the player's next battle if it is scripted. */
  private addScriptedBattle(required: Paths, optional: Paths, added: AddedKeys): void {
    const checkPoint = currentCheckPoint() ?? lastCheckPoint();
    if (!checkPoint || checkPoint.id > lastScriptedBattle()) return;
    const role = models.$_role;
    this.f_addSceneResource(scene(checkPoint.$_sceneID), required, added);
    for (const card of [...(role?.$_combatBases ?? []), ...checkPoint.$_monsters]) {
      this.f_addRolePreload(card, required, optional, added);
    }
    if (checkPoint.id === 1) this.f_addCheckPointPreload(checkPoint, added, required, optional);
    this.f_addRolePreload(role?.$_career === 1 ? 2 : 1, required, required, added);
  }

  f_preloadStartLoadErro(): void {
    if ((models.$_role?.$_curBattleCheckPoint ?? 0) <= 1) reports.send(ReportType.$_preloadFail);
    const alert = AlertPanel.f_show(
      Manager_T.$_lang.f_getContent('commonIV88'),
      this,
      this.f_preloadLoadErroAlert,
      null,
      AlertPanel.$_SUER,
      AlignType_T.$_MIDDLE,
      false,
    );
    // Show the dialog above the preload screen.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_MASSAGE, alert);
  }
  f_preloadLoadErroAlert(): void {
    // If the connection was lost and restored in the meantime, loading has started again, and the player may already be
    // in the game.
    if (this.$_hasPreload) return;
    this.f_clear();
    Manager_T.$_view.f_hide(ViewId.PRELOAD);
    open(ViewId.LOGIN, Config.sdkLogin);
  }

  // Battles and scenes

  /** Loads the files of the next battle and then calls `done`. Does nothing while another preload is running. */
  f_preloadBattle(done: () => void, failed: (() => void) | null, target: unknown): void {
    if (this.$_succeeFun) return;
    const battle = models.f_getBattle();
    const path = GameManager.$_path;
    const added: AddedKeys = new Set();
    const required: Paths = [];
    const optional: Paths = [];
    const place = scene(battle.$_needToEnterMapId);
    this.f_addSceneResource(place, required, added);
    this.f_addPath(path.f_getBigTexturePath('battle'), required, added);
    this.f_addPath(path.f_getEffectPath('composeBg'), required, added);
    this.f_addPath(path.f_getEffectPath('composeLabel'), required, added);
    for (const card of battle.$_preloadIds) this.f_addRolePreload(card, required, optional, added);
    this.f_addPsSkillPreload(battle.$_preloadIds_psSkill, optional, added);

    this.setCallbacks(done, failed, target);
    const checkPoint = currentCheckPoint();
    const isBeforeLastScripted = !!checkPoint && checkPoint.id < lastScriptedBattle();
    if (isBeforeLastScripted || place?.$_type === IDLE_MAP)
      this.f_addCheckPointPreload(checkPoint, added, required, optional);
    const finish = () => {
      if (!this.$_succeeFun) return;
      controls.$_game.f_gc();
      this.succeed();
      this.f_delayHideLoadView(isBeforeLastScripted ? SCRIPTED_CLOSE_DELAY : 0);
    };
    // Start the battle even if some files could not be loaded. They are requested again when they are shown.
    this.f_loadViewLoad([finish, finish, this, required, optional, isBeforeLastScripted]);
  }

  /** Loads the files of the next battle when the player enters the city or an idle map. */
  f_enterMapPreload(): void {
    const here = models.f_getScene().f_sceneId;
    if (GameConst.$_isMobilWeb || this.$_enterMapPreloadDic.has(here)) return;
    this.$_enterMapPreloadDic.add(here);
    const role = models.$_role;
    const type = scene(here)?.$_type;
    const isDue = (type === CITY && role?.$_curBattleCheckPoint) || (type === IDLE_MAP && role?.$_nextBattleCheckPoint);
    if (!isDue) return;
    const checkPoint = currentCheckPoint() ?? lastCheckPoint();
    const added: AddedKeys = new Set();
    const required: Paths = [];
    this.f_addCheckPointPreload(checkPoint, added, required, []);
    this.f_addSceneResource(scene(checkPoint?.$_sceneID), required, added);
    loadInBackground(required);
  }

  // The preload screen

  f_loadViewLoad(args: PreloadArguments): void {
    Manager_T.$_render.f_remove(this.hideLoadView, this);
    open(ViewId.PRELOAD, ...args);
  }
  /** Closes the preload screen after this many milliseconds. */
  f_delayHideLoadView(ms: number): void {
    if (ms > 0) Manager_T.$_render.f_add(this.hideLoadView, this, ms, 1);
    else this.hideLoadView();
  }
  private hideLoadView(): void {
    Manager_T.$_view.f_hide(ViewId.PRELOAD);
  }

  private setCallbacks(done: (() => void) | null, failed: (() => void) | null, target: unknown): void {
    this.$_succeeFun = done;
    this.$_failFun = failed;
    this.$_thisObj = target;
  }
  /** Clears the callbacks first, because `done` may start the next preload. */
  private succeed(): void {
    const { $_succeeFun: done, $_thisObj: target } = this;
    this.f_clear();
    done?.call(target);
  }
  /** Removes the callbacks of the current preload. The preload screen cannot close while they are set. */
  f_clear(): void {
    this.setCallbacks(null, null, null);
  }

  // Collecting paths

  /** Adds the path to the list, unless `added` already contains it. */
  f_addPath(path: PathInfo_T, list: Paths, added: AddedKeys): void {
    if (added.has(path.$_key)) return;
    added.add(path.$_key);
    list.push(path);
  }
  /** Does nothing if the name is empty. */
  private addBattleArt(name: string | undefined, list: Paths, added: AddedKeys): void {
    if (name) this.f_addPath(GameManager.$_path.f_getBattleSkillPath(name), list, added);
  }

  f_addSceneResource(sceneRow: SceneCVO | undefined, list: Paths, added: AddedKeys): void {
    if (!sceneRow) return;
    for (const id of [...sceneRow.$_farResArr, ...sceneRow.$_midResArr, ...sceneRow.$_forntResArr]) {
      const art = table('f_getScene')?.f_getRes(id);
      if (art) this.f_addPath(GameManager.$_path.f_getSceneRes(art.$_source), list, added);
    }
  }

  /**
   * Adds the figure of a card and the effects of its skills. The fast mode for slow devices (`$_isMobilWeb`) does not
   * need the effects.
   */
  f_addRolePreload(card: number, figures: Paths, skills: Paths, added: AddedKeys): void {
    const row = Number.isNaN(card) ? undefined : cardRow(card);
    if (!row) return;
    const model = row.f_getCardModel();
    if (model) this.f_addPath(GameManager.$_path.f_getClothesPath(model.$_resource), figures, added);
    if (GameConst.$_isMobilWeb) return;
    this.f_addSkill(row.f_getNormalSkill(), skills, added);
    if (row.$_angerSkill) this.f_addSkill(row.f_getAngerSkill(), skills, added);
    if (row.$_combinationSkill) this.f_addSkill(row.f_getCombineSkill(), skills, added);
  }

  f_addSkill(skill: SkillCVO | undefined, list: Paths, added: AddedKeys): void {
    if (!skill) return;
    this.addBattleArt(skill.$_flyEffectResources, list, added);
    this.addBattleArt(skill.$_hitEffectResources, list, added);
    for (const id of skill.$_relationBuff) {
      const trigger = table('f_getSkillTigger')?.f_getCVO(id);
      if (trigger) this.f_addBuffPath(trigger.$_behavior, list, added);
    }
    if (skill.f_isSummonSkill) {
      this.addBattleArt(table('f_getSummon')?.f_getCVO(skill.$_summonId)?.$_effectId, list, added);
    }
  }
  f_addBuffPath(buff: number, list: Paths, added: AddedKeys): void {
    const row = table('f_getBuff')?.f_getCVO(buff);
    this.addBattleArt(row?.$_effectId, list, added);
    this.addBattleArt(row?.$_doEffectResource, list, added);
  }
  f_addPsSkillPreload(cards: readonly number[], list: Paths, added: AddedKeys): void {
    for (const skill of cards.flatMap((card) => cardRow(card)?.$_passiveSkill ?? [])) {
      this.addBattleArt(table('f_getPassiveSkill')?.f_getCvo(skill)?.$_psEffectResource, list, added);
    }
  }

  /** Adds the files that the script of a battle needs. */
  f_addCheckPointPreload(
    checkPoint: CheckPointCVO | undefined,
    added: AddedKeys,
    required: Paths,
    optional: Paths,
  ): void {
    const guide = table('f_getGuide');
    if (!checkPoint || !guide) return;
    const { id } = checkPoint;
    for (let step = 1; step <= guide.f_battleMaxIndex(id); step++) {
      for (const action of guide.f_battleActions(id, step) ?? []) {
        for (const path of action.f_getPath() ?? []) this.f_addPath(path, required, added);
      }
    }
    if (id === 1) {
      for (const card of [...checkPoint.$_bossIDs.flat(), ...guide.f_getHeroIdList(id)]) {
        const row = cardRow(card);
        const isMainRole = row?.$_location === MAIN_ROLE;
        if (isMainRole && row.sex !== models.$_role?.$_career) continue;
        const list = isMainRole ? required : optional;
        this.f_addRolePreload(card, list, list, added);
      }
    }
    if (id > guide.f_maxBattleId) return;
    for (const card of GameConst.f_checkPointBigCard[id - 1] ?? []) {
      this.f_addPath(GameManager.$_path.f_getBigCard2Path(card), required, added);
    }
  }
}

/** Returns undefined if the feature that owns the table is not part of this client. */
function table<K extends TableName>(name: K): Tables[K] | undefined {
  return tables.has(name) ? GameManager.cvo.f_getTable(name) : undefined;
}

function scene(id: number | undefined): SceneCVO | undefined {
  return id ? table('f_getScene')?.f_getCVO(id) : undefined;
}
function sceneOfType(type: number): SceneCVO | undefined {
  return scene(table('f_getScene')?.f_getSceneId(type));
}

function currentCheckPoint(): CheckPointCVO | undefined {
  return table('f_getCheckPoint')?.f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
}
function lastCheckPoint(): CheckPointCVO | undefined {
  const all = table('f_getCheckPoint');
  return all?.f_getCVO(all.$_maxId);
}
function lastScriptedBattle(): number {
  return table('f_getGuide')?.f_maxBattleId ?? 0;
}

/** Returns the row of a card. Cards without a positive id were generated for the current battle. */
function cardRow(id: number): CardConfigCVO | undefined {
  return id > 0 ? table('f_getCardConfigDicCVO')?.f_getCVO(id) : models.f_getBattle().f_getCardCVO(id);
}

function loadInBackground(paths: Paths): void {
  if (!paths.length) return;
  Manager_T.$_loader.f_loadBatch(paths, ResourceGCType_T.$_COMMON, ResPriorityType_T.$_LOWER, null, null);
}

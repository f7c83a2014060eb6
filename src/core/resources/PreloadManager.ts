import type { SkillCVO } from '../../battle/skills/tables';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { isHeroType } from '../../hero/cards/CardType';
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

/** Arguments of the preload screen. It loads both lists and then calls `done` or `failed`. */
export type PreloadArguments = [
  done: () => void,
  failed: () => void,
  target: unknown,
  first: readonly PathInfo_T[],
  second: readonly PathInfo_T[],
  /** Whether to hide the scene behind the preload screen, because it is still empty or a scripted battle follows. */
  guided: boolean,
  /** Time limit in milliseconds, after which loading has failed. */
  limit?: number,
];

const ENTRY_EFFECTS = ['loading', 'dxcl_dxcl'];
const ENTRY_SHEETS = 'main main_icon comS9 comN1 comN2 comN3 label label1 nums map_icon guide'.split(' ');
/** Sheets for the first battle of a new player. He sees the main screens only after it. */
const FIGHT_SHEETS = 'comS9 comN1 comN2 nums guide battle juese'.split(' ');
const ENTRY_LIMIT = 60_000;
const GUIDED_CLOSE_DELAY = 1000;

// Scenes by their type
const CITY = 1;
const IDLE_MAP = 2;
const GUILD = 4;
const FIELD = 5;

/** Value of `$_location` for cards of main heroes. */
const MAIN_ROLE = 3;

/**
 * Loads files before they are needed: those of the main screens and the first battles before the player enters the
 * game, and those of each battle before it begins. Most methods fill two lists: `first` for required files and `second`
 * for optional ones.
 */
export class PreloadManager {
  /** Whether the files for entering the game have been loaded since the start of the client. */
  $_hasPreload = false;
  /** Set while a preload is running. */
  $_succeeFun: (() => void) | null = null;
  $_failFun: (() => void) | null = null;
  $_thisObj: unknown = null;
  readonly $_enterMapPreloadDic = new Set<number>();

  // Entering the game

  /** Starts loading while the player is logging in. */
  f_preloadSilent(): void {
    // Shown first, so load it first.
    loadInBackground([GameManager.$_path.f_getGameBg()]);
    this.f_preloadStart(null, null, null, true);
  }

  /** Starts loading the first battle while a new player is creating his role. */
  f_preloadFirstFight(): void {
    const all: Paths = [GameManager.$_path.f_getGameBg()];
    this.addGuidedFight(table('f_getCheckPoint')?.f_getCVO(1), all, all, new Set());
    loadInBackground(all);
  }

  f_preloadStart(done: (() => void) | null, failed: (() => void) | null, target: unknown, silent = false): void {
    const path = GameManager.$_path;
    const taken: AddedKeys = new Set();
    const first: Paths = [];
    const second: Paths = [];
    const checkPoint = silent ? undefined : (currentCheckPoint() ?? lastCheckPoint());
    const isFirstFight = checkPoint?.id === 1;
    if (isFirstFight) this.addGuidedFight(checkPoint, first, second, taken);

    const main: Paths = isFirstFight ? [] : first;
    for (const name of ENTRY_EFFECTS) this.f_addPath(path.f_getEffectPath(name), main, taken);
    for (const name of ENTRY_SHEETS) this.f_addPath(path.f_getBigTexturePath(name), main, taken);
    this.f_addSceneResource(sceneOfType(CITY), main, taken);
    this.f_addPath(path.f_getBigTexturePath('mapPic1'), main, taken);

    if (silent) {
      this.f_addSceneResource(sceneOfType(FIELD), second, taken);
      this.f_addPath(path.f_getBigTexturePath('mapPic2'), second, taken);
      this.f_addSceneResource(sceneOfType(GUILD), second, taken);
      this.f_addPath(path.f_getBigTexturePath('mapPic3'), second, taken);
      this.f_addPath(path.f_getHeroPath('back1', 'jpg'), second, taken);
      this.f_addPath(path.f_getShopPath('shop_bg', 'jpg'), second, taken);
      this.f_addPath(path.f_getBigTexturePath('battle'), second, taken);
      // Rewards can appear at any time.
      this.f_addPath(path.f_getBigTexturePath('moment'), second, taken);
      this.f_addPath(path.f_getEffectPath('gxhd'), second, taken);
      // Used by all activity hubs.
      this.f_addPath(path.f_getBigTexturePath('hub'), second, taken);
      this.f_addPath(path.f_getCommPath('bg', 'jpg'), second, taken);
      loadInBackground([...first, ...second]);
      return;
    }

    if (!isFirstFight) this.addGuidedFight(checkPoint, first, second, taken);
    this.setCallbacks(done, failed, target);
    const finish = () => {
      this.$_hasPreload = true;
      this.succeed();
      if (!isFirstFight) return;
      this.loadStory();
      loadInBackground(main);
    };
    this.f_loadViewLoad([finish, this.f_preloadStartLoadErro, this, first, second, false, ENTRY_LIMIT]);
  }
  /** Adds the files of a guided battle. Only the first battles are guided. */
  private addGuidedFight(checkPoint: CheckPointCVO | undefined, first: Paths, second: Paths, taken: AddedKeys): void {
    if (!checkPoint || checkPoint.id > lastGuidedBattle()) return;
    const role = models.$_role;
    const isFirst = checkPoint.id === 1;
    if (isFirst) {
      for (const name of FIGHT_SHEETS) this.f_addPath(GameManager.$_path.f_getBigTexturePath(name), first, taken);
    }
    this.f_addSceneResource(scene(checkPoint.$_sceneID), first, taken);
    for (const card of [...(role?.$_combatBases ?? []), ...checkPoint.$_monsters]) {
      this.f_addRolePreload(card, first, second, taken);
    }
    if (isFirst) this.f_addCheckPointPreload(checkPoint, taken, first, second);
    this.f_addRolePreload(role?.$_career === 1 ? 2 : 1, first, first, taken);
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
    // Above the preload screen.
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

  /** Does nothing while another preload is running. */
  f_preloadBattle(done: () => void, failed: (() => void) | null, target: unknown): void {
    if (this.$_succeeFun) return;
    const battle = models.f_getBattle();
    const path = GameManager.$_path;
    const taken: AddedKeys = new Set();
    const first: Paths = [];
    const second: Paths = [];
    const place = scene(battle.$_needToEnterMapId);
    this.f_addSceneResource(place, first, taken);
    this.f_addPath(path.f_getBigTexturePath('battle'), first, taken);
    this.f_addPath(path.f_getEffectPath('composeBg'), first, taken);
    this.f_addPath(path.f_getEffectPath('composeLabel'), first, taken);
    for (const card of battle.$_preloadIds) this.f_addRolePreload(card, first, second, taken);
    this.f_addPsSkillPreload(battle.$_preloadIds_psSkill, second, taken);
    const checkPoint = currentCheckPoint();
    const isFirstFight = checkPoint?.id === 1;
    // The labels of the golden buttons above the battle
    this.f_addPath(path.f_getBigTexturePath('juese'), second, taken);
    // The portraits of the heroes below the battle
    const own = battle.$_isBattleHook ? [] : battle.$_selfs;
    for (const { f_cvo, $_dressBase } of own) this.addPortrait(f_cvo, second, taken, $_dressBase);
    // The heroes that appear in the script of the first battle
    const others = (isFirstFight && table('f_getGuide')?.f_getHeroIdList(1)) || [];
    for (const card of others) this.addPortrait(cardRow(card), second, taken);

    this.setCallbacks(done, failed, target);
    const guided = !!checkPoint && checkPoint.id < lastGuidedBattle();
    if (guided || place?.$_type === IDLE_MAP) this.f_addCheckPointPreload(checkPoint, taken, first, second);
    const finish = () => {
      if (!this.$_succeeFun) return;
      controls.$_game.f_gc();
      this.succeed();
      // A second role has skipped the loading of the main screens, so the story has not been loaded yet.
      if (isFirstFight) this.loadStory();
      this.f_delayHideLoadView(guided ? GUIDED_CLOSE_DELAY : 0);
    };
    // A new player has no previous scene, so there would only be a black screen behind it. That is also the case if
    // another role has played before.
    const hides = guided || isFirstFight || !models.f_getScene().f_sceneId;
    // Files that could not be loaded are requested again when they are shown, so continue in both cases.
    this.f_loadViewLoad([finish, finish, this, first, second, hides]);
  }

  /** Loads the images of the story that follows the first battle. They are kept until then. */
  private loadStory(): void {
    const path = GameManager.$_path;
    const pictures = ['guochang1', 'guochang2'].map((name) => path.f_getXinshou(name, 'jpg'));
    loadInBackground([...pictures, path.f_getBigTexturePath('story')], ResourceGCType_T.$_MAP);
  }

  /** Loads the cards of the next battle during the current one. */
  f_preloadCards(cards: readonly number[]): void {
    const taken: AddedKeys = new Set();
    const all: Paths = [];
    for (const card of cards) this.f_addRolePreload(card, all, all, taken);
    this.f_addPsSkillPreload(cards, all, taken);
    loadInBackground(all);
  }

  /** Loads the files of the next battles when the player enters the city or an idle map. */
  f_enterMapPreload(): void {
    const here = models.f_getScene().f_sceneId;
    if (GameConst.$_isMobilWeb || this.$_enterMapPreloadDic.has(here)) return;
    this.$_enterMapPreloadDic.add(here);
    const role = models.$_role;
    const type = scene(here)?.$_type;
    const isDue = (type === CITY && role?.$_curBattleCheckPoint) || (type === IDLE_MAP && role?.$_nextBattleCheckPoint);
    if (!isDue) return;
    const checkPoint = currentCheckPoint() ?? lastCheckPoint();
    const taken: AddedKeys = new Set();
    const first: Paths = [];
    this.f_addCheckPointPreload(checkPoint, taken, first, []);
    this.f_addSceneResource(scene(checkPoint?.$_sceneID), first, taken);
    loadInBackground(first);
  }

  // The preload screen

  f_loadViewLoad(args: PreloadArguments): void {
    Manager_T.$_render.f_remove(this.hideLoadView, this);
    open(ViewId.PRELOAD, ...args);
  }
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
  /** Cancels the current preload. The preload screen can only close after that. */
  f_clear(): void {
    this.setCallbacks(null, null, null);
  }

  // Collecting paths

  f_addPath(path: PathInfo_T, list: Paths, taken: AddedKeys): void {
    if (taken.has(path.$_key)) return;
    taken.add(path.$_key);
    list.push(path);
  }
  /** Does nothing if the name is empty. */
  private addBattleArt(name: string | undefined, list: Paths, taken: AddedKeys): void {
    if (name) this.f_addPath(GameManager.$_path.f_getBattleSkillPath(name), list, taken);
  }

  f_addSceneResource(of: SceneCVO | undefined, list: Paths, taken: AddedKeys): void {
    if (!of) return;
    for (const id of [...of.$_farResArr, ...of.$_midResArr, ...of.$_forntResArr]) {
      const art = table('f_getScene')?.f_getRes(id);
      if (art) this.f_addPath(GameManager.$_path.f_getSceneRes(art.$_source), list, taken);
    }
  }

  /** Adds the figure of a card and, except in the fast mode, the effects of its skills. */
  f_addRolePreload(card: number, figures: Paths, skills: Paths, taken: AddedKeys): void {
    const row = Number.isNaN(card) ? undefined : cardRow(card);
    if (!row) return;
    const model = row.f_getCardModel();
    if (model) this.f_addPath(GameManager.$_path.f_getClothesPath(model.$_resource), figures, taken);
    if (GameConst.$_isMobilWeb) return;
    this.f_addSkill(row.f_getNormalSkill(), skills, taken);
    if (row.$_angerSkill) this.f_addSkill(row.f_getAngerSkill(), skills, taken);
    if (row.$_combinationSkill) this.f_addSkill(row.f_getCombineSkill(), skills, taken);
  }

  private addPortrait(row: CardConfigCVO | null | undefined, list: Paths, taken: AddedKeys, dress?: number): void {
    const model = row && isHeroType(row.$_type) ? row.f_getCardModel(dress) : undefined;
    if (model) this.f_addPath(GameManager.$_path.f_getCardHeadPath(model.$_headIcon), list, taken);
  }

  f_addSkill(skill: SkillCVO | undefined, list: Paths, taken: AddedKeys): void {
    if (!skill) return;
    this.addBattleArt(skill.$_flyEffectResources, list, taken);
    this.addBattleArt(skill.$_hitEffectResources, list, taken);
    for (const id of skill.$_relationBuff) {
      const trigger = table('f_getSkillTigger')?.f_getCVO(id);
      if (trigger) this.f_addBuffPath(trigger.$_behavior, list, taken);
    }
    if (skill.f_isSummonSkill) {
      this.addBattleArt(table('f_getSummon')?.f_getCVO(skill.$_summonId)?.$_effectId, list, taken);
    }
  }
  f_addBuffPath(buff: number, list: Paths, taken: AddedKeys): void {
    const row = table('f_getBuff')?.f_getCVO(buff);
    this.addBattleArt(row?.$_effectId, list, taken);
    this.addBattleArt(row?.$_doEffectResource, list, taken);
  }
  f_addPsSkillPreload(cards: readonly number[], list: Paths, taken: AddedKeys): void {
    for (const skill of cards.flatMap((card) => cardRow(card)?.$_passiveSkill ?? [])) {
      this.addBattleArt(table('f_getPassiveSkill')?.f_getCvo(skill)?.$_psEffectResource, list, taken);
    }
  }

  /** Adds the files of the guide's scripted battle at a checkpoint. */
  f_addCheckPointPreload(checkPoint: CheckPointCVO | undefined, taken: AddedKeys, first: Paths, second: Paths): void {
    const guide = table('f_getGuide');
    if (!checkPoint || !guide) return;
    const { id } = checkPoint;
    for (let step = 1; step <= guide.f_battleMaxIndex(id); step++) {
      for (const action of guide.f_battleActions(id, step) ?? []) {
        for (const path of action.f_getPath() ?? []) this.f_addPath(path, first, taken);
      }
    }
    if (id === 1) {
      for (const card of [...checkPoint.$_bossIDs.flat(), ...guide.f_getHeroIdList(id)]) {
        const row = cardRow(card);
        const isMainRole = row?.$_location === MAIN_ROLE;
        if (isMainRole && row.sex !== models.$_role?.$_career) continue;
        const list = isMainRole ? first : second;
        this.f_addRolePreload(card, list, list, taken);
      }
    }
    if (id > guide.f_maxBattleId) return;
    for (const card of GameConst.f_checkPointBigCard[id - 1] ?? []) {
      this.f_addPath(GameManager.$_path.f_getBigCard2Path(card), first, taken);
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
function lastGuidedBattle(): number {
  return table('f_getGuide')?.f_maxBattleId ?? 0;
}

/** Cards without a positive id were generated for the battle. */
function cardRow(id: number): CardConfigCVO | undefined {
  return id > 0 ? table('f_getCardConfigDicCVO')?.f_getCVO(id) : models.f_getBattle().f_getCardCVO(id);
}

function loadInBackground(paths: Paths, keep: number = ResourceGCType_T.$_COMMON): void {
  if (!paths.length) return;
  Manager_T.$_loader.f_loadBatch(paths, keep, ResPriorityType_T.$_LOWER, null, null);
}

import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { clockText } from '../../../core/role/timeLeft';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HolidayConstant, NewYearActEvent } from '../NewYearActConst';
import type { NewYearBossModel } from '../NewYearBossModel';
import { NewYearBossSkin } from '../skins';

/** Width of the health bar if the boss has no health left. The portrait covers this part of the bar. */
const EMPTY_BAR_WIDTH = 98;
const FULL_BAR_WIDTH = 277;
const TEN_THOUSAND = 10_000;
/** Position of the ranking while it is folded away at the left edge. */
const FOLDED_X = -240;
/** In milliseconds. */
const FOLD_DURATION = 300;

/** The holiday boss: his health, the damage ranking and the rewards. */
export class NewYearBossView extends skinned(EUIView_T, NewYearBossSkin) {
  private isFolded = false;

  private get model(): NewYearBossModel {
    return models.f_getNewYearBoss();
  }

  override f_configUI(): void {
    super.f_configUI();
    const constants = GameManager.cvo.f_getNewYearConst();
    this.$_tips.html = constants.f_getInfo(HolidayConstant.TIPS);
    this.$_gains.items = GainLossVO.f_parse(constants.f_getInfo(HolidayConstant.GAINS)).map(({ $_baseId }) => $_baseId);
    this.button(() => controls.$_newYearAct.f_challenge(), this.$_challenge, this.$_challengeLabel, this.$_cd);
    this.button(this.fold, this.$_fold);
    this.drawAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [NewYearActEvent.$_BOSS_DMG], this.drawAll);
    // Send `f_enter(1)` one frame later. When the hub replaces this page at midnight, the old page sends `f_enter(0)`
    // after the new page has been created.
    this.drawLater(this.reportWatching);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.reportWatching);
    this.every(1000, this.drawTimes);
  }
  private reportWatching(): void {
    controls.$_newYearAct.f_enter(1);
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_ranks);
    controls.$_newYearAct.f_enter(0);
    super.f_dispose();
  }

  private drawAll(): void {
    this.drawBoss();
    this.drawRanks();
    this.drawTimes();
  }
  private drawBoss(): void {
    const { row, hp, $_hpMax } = this.model;
    const card = row && GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row.$_bossId);
    this.$_boss.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
    // The boss is as large as in the fight, and looks to the left.
    this.$_boss.scaleY = (card?.$_scale || 100) / 100;
    this.$_boss.scaleX = -this.$_boss.scaleY;
    this.$_head.url = row ? GameManager.$_path.f_getIconPath(row.$_icon) : null;
    this.$_name.html = card?.$_name ?? '';
    const share = $_hpMax ? hp / $_hpMax : 0;
    this.$_hp.text = `${Math.ceil(100 * share)}%`;
    this.$_hpBar.width = EMPTY_BAR_WIDTH + (FULL_BAR_WIDTH - EMPTY_BAR_WIDTH) * share;
  }
  private drawRanks(): void {
    const { $_dmgList, $_myRank, $_myDmg } = this.model;
    const places = [
      [this.$_name1, this.$_dmg1],
      [this.$_name2, this.$_dmg2],
      [this.$_name3, this.$_dmg3],
    ];
    for (const [i, [name, damage]] of places.entries()) {
      const entry = $_dmgList.get(i + 1);
      name.text = entry?.$_name ?? word('activityIV5');
      damage.text = entry ? damageText(entry.$_dmg) : '';
    }
    this.$_myName.text = models.$_role?.f_showNickName ?? '';
    this.$_myRank.text = `${$_dmgList.size ? $_myRank : 0}`;
    this.$_myDmg.text = $_dmgList.size ? damageText($_myDmg) : '0';
  }
  private drawTimes(): void {
    const { nextFightTime, $_selfTime } = this.model;
    const now = serverSeconds();
    this.$_challengeGroup.visible = !nextFightTime;
    this.$_desc.visible = !!nextFightTime;
    if (nextFightTime) this.$_desc.text = word('activityIV8') + clockText(nextFightTime - now);
    const secondsToWait = $_selfTime - now;
    this.$_cd.visible = secondsToWait > 0;
    this.$_challengeLabel.visible = secondsToWait <= 0;
    if (secondsToWait > 0) this.$_cd.text = word('activityIV11', secondsToWait);
  }

  private fold(): void {
    this.isFolded = !this.isFolded;
    // The arrow is mirrored around its left edge.
    Object.assign(this.$_foldArrow, this.isFolded ? { scaleX: 1, x: 6 } : { scaleX: -1, x: 30 });
    Tween.removeTweens(this.$_ranks);
    Tween.get(this.$_ranks).to({ x: this.isFolded ? FOLDED_X : 0 }, FOLD_DURATION);
  }
}

const damageText = (damage: number): string =>
  damage > TEN_THOUSAND
    ? word('activityIV6', Math.floor(damage / TEN_THOUSAND))
    : word('activityIV7', Math.floor(damage));

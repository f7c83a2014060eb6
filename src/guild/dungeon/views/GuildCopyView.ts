import { GameManager } from '../../../core/GameManager';
import { ScheduledRefresh } from '../../../core/net/ScheduledRefresh';
import { serverClock } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { timeLeft } from '../../../core/role/timeLeft';
import { Effect } from '../../../core/ui/componentParts';
import { Ease, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GCopyConst, GuildCopyEvent } from '../GCopyConst';
import { jtfb1Skin } from '../skins';
import type { GuildCopyCVO } from '../tables';
import { GuildCopyMonsterItem, LevelStrip } from './GuildCopyMonsterItem';

const { $_MONSTER_STATE_DIE, $_MONSTER_STATE_FIGHTING, $_WIDTH_SPACING } = GCopyConst;
const { $_SCROLLER_TO_LEFT, $_SCROLLER_TO_RIGHT } = GCopyConst;
/** Size of a level in the strip, in pixels. */
const LEVEL = { width: 165, height: 102 };
/** Number of levels that the strip shows at the same time. */
const VISIBLE_LEVELS = 4;
/** Width of the full HP bar in pixels. */
const HP_WIDTH = 198;
const model = () => models.f_getGuildCopy();
const table = () => GameManager.cvo.f_getGuildCopy();

/** Main screen of the guild dungeon, with the selected boss. */
export class GuildCopyView extends skinned(FullHeightView, jtfb1Skin) {
  declare private strip: LevelStrip;
  /** Requests the number of attacks that the player has left, at the time when the next one should be restored. */
  private readonly attacksRefresh = new ScheduledRefresh(() => controls.$_guild.f_reqGCopyMyInfo());

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = 'res4/gonghui/jtfb_back.jpg';
    this.strip = Manager_T.$_pool.f_create(LevelStrip);
    this.strip.f_initialize(GuildCopyMonsterItem, LEVEL.width, LEVEL.height);
    this.strip.$_extOffset = $_WIDTH_SPACING;
    this.$_scroller.f_container = this.strip;

    const startAction = (kind: number) => () => model().f_showTip(kind, model().$_selectMonsterId);
    this.button(startAction(GCopyConst.$_TIP_GET_REWARD), this.$_passBtn, this.$_passLayer);
    this.button(startAction(GCopyConst.$_TIP_BUY_BUFF), this.$_buffBtn);
    this.button(startAction(GCopyConst.$_TIP_BATTLE_QUICK), this.$_quickBtn);
    this.button(startAction(GCopyConst.$_TIP_BATTLE_ENTER), this.$_fightBtn);
    this.button(startAction(GCopyConst.$_TIP_BUY_BATTLE_COUNT), this.$_buyBtn);
    this.button(startAction(GCopyConst.$_TIP_SHOW_HELP), this.$_helpBtn);
    this.button(() => this.selectNeighbour($_SCROLLER_TO_LEFT), this.$_prev);
    this.button(() => this.selectNeighbour($_SCROLLER_TO_RIGHT), this.$_next);
    this.button(this.goBack, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_MY_INFO_CHANGE, $_MONSTER_INFO_UPDATE, $_SELECT_MONSTER, $_BUY_BUFF_ANIM } = GuildCopyEvent;
    this.follow(model(), [$_MY_INFO_CHANGE, $_MONSTER_INFO_UPDATE, $_SELECT_MONSTER], this.draw);
    this.f_addE(model(), $_BUY_BUFF_ANIM, this.playBuff);
    this.every(1000, this.drawTime);
    this.every(1000, this.drawBuff);
    this.drawLevels();
  }

  /** `level` is the level to select; 0 for the one that the guild is attacking. Links pass it as a string. */
  override f_show(level: number | string = 0): void {
    // Select the level first, because a new screen requests the data again if no level is selected.
    this.f_setData(Number(level));
    super.f_show();
  }
  f_setData(level = 0): void {
    model().$_selectMonsterId = table().f_checkNullId(level) ? level : model().f_nowLv;
    if (this.$_isDrawInit) this.drawLevels();
  }
  override f_getBackData(): unknown[] {
    return [model().$_selectMonsterId];
  }
  override f_dispose(): void {
    model().$_selectMonsterId = 0;
    super.f_dispose();
  }

  // Levels

  /** Fills the strip and scrolls to the selected level. */
  private drawLevels(): void {
    const { f_getSortData: ids, f_firstId: first, f_lastId: last } = table();
    this.strip.f_setDataProvider(ids);
    const { $_selectMonsterId: selected } = model();
    let leftmost = selected - 2;
    if (selected === first) leftmost = 0;
    else if (selected >= last - 3) leftmost = last - VISIBLE_LEVELS;
    this.$_scroller.f_scrollTo(leftmost * LEVEL.width, false);
    if (!table().f_checkNullId(selected)) {
      controls.$_guild.f_reqGCopyData();
      controls.$_guild.f_reqGCopyMyInfo();
    }
    this.draw();
  }
  /** Selects the previous or the next level, and scrolls to it if it is not visible. */
  private selectNeighbour(direction: number): void {
    const { f_firstId: first, f_lastId: last } = table();
    const toLeft = direction === $_SCROLLER_TO_LEFT;
    const selected = model().$_selectMonsterId + (toLeft ? -1 : 1);
    if (selected < first || selected > last) return;
    model().$_selectMonsterId = selected;
    const { scrollH = 0 } = this.$_scroller.viewport ?? {};
    // Scroll positions, counted in levels: `left` shows the selected level at the left edge, `right` at the right edge.
    const left = selected >= last - 3 ? last - VISIBLE_LEVELS : selected - 1;
    const right = selected <= first + 3 ? 0 : selected - VISIBLE_LEVELS;
    const target = (toLeft ? left : right) * LEVEL.width;
    const range = (VISIBLE_LEVELS - 1) * LEVEL.width;
    const isVisible = toLeft
      ? target !== 0 && scrollH > target - range && scrollH < target
      : scrollH > target && scrollH < target + range;
    if (!isVisible) this.$_scroller.f_scrollTo(target, false);
    model().raise(GuildCopyEvent.$_SELECT_MONSTER);
  }

  // Selected level

  private draw(): void {
    // If no level is selected yet, select the one that the guild is attacking. The server may send it late.
    if (!table().f_checkNullId(model().$_selectMonsterId) && table().f_checkNullId(model().f_nowLv)) {
      this.f_setData();
      return;
    }
    const row = table().f_getCvo(model().$_selectMonsterId);
    if (!row) return;
    this.drawKiller(row);
    this.drawBoss(row);
    this.drawBuff();
    this.drawAttacks();
    this.drawRewards(row);
  }
  private drawKiller({ id }: GuildCopyCVO): void {
    const killer = model().f_getLvData(id)?.player;
    this.$_gpKill.visible = !!killer && id !== table().f_lastId;
    this.$_head.player = killer;
    this.$_killerName.text = killer?.name ?? '';
  }
  private drawBoss(row: GuildCopyCVO): void {
    const state = model().f_getMonsterState(row.id);
    const isDead = state === $_MONSTER_STATE_DIE;
    const canBeAttacked = state === $_MONSTER_STATE_FIGHTING;
    this.$_dragon.look = row.f_dragonPath;
    this.$_dragon.isStill = this.$_killedImg.visible = isDead;
    gray(this.$_dragon, isDead);
    gray(this.$_fightBtn, !canBeAttacked);
    gray(this.$_quickBtn, !canBeAttacked);
    this.$_fightRed.visible = canBeAttacked && model().f_nowCount > 0;
    this.$_gpHp.visible = canBeAttacked;
    const left = model().f_getLvData(row.id)?.$_monsterHp ?? row.f_monsterHp;
    const ratio = row.f_monsterHp ? Math.min(1, left / row.f_monsterHp) : 1;
    this.$_hpBar.width = HP_WIDTH * ratio;
    this.$_hpTxt.text = `${Math.floor(ratio * 1000) / 10}%`;
  }
  private drawRewards(row: GuildCopyCVO): void {
    this.$_challengeGains.items = row.$_challengeReward;
    this.$_killGains.items = row.$_killReward;
    const { cvo, num = 0 } = row.$_passReward[0] ?? {};
    this.$_passLayer.visible = !!cvo;
    this.$_passIcon.url = cvo ? GameManager.$_path.f_getIconPath(cvo.f_imgId) : null;
    this.$_passCountTxt.text = GameUtil.f_getNumShortStr3(num);
    this.$_passRed.visible = model().f_canGetPassReward(row.id);
  }

  // Attacks

  private drawAttacks(): void {
    const { $_limitBuyCount = 0 } = table().$_atkCountCVO;
    this.$_countTxt.html = word('guildIV68', model().f_nowCount);
    this.$_buyTxt.html = word('guildIV69', Math.max(0, $_limitBuyCount - model().$_challengeBuyCount));
    this.drawTime();
  }
  /** Shows when the next attack will be restored. */
  private drawTime(): void {
    const { $_backTime = [0, 86_400], $_limitHaveCount = 0 } = table().$_atkCountCVO;
    const { $_atkCountBackTime: next, f_nowCount } = model();
    const { f_serverSecond: now, f_todaySeconds: time } = serverClock();
    const isNight = time < $_backTime[0] || time > $_backTime[1];
    const isFull = f_nowCount >= $_limitHaveCount;
    if (next <= now) this.$_backTxt.text = '';
    else if (isNight) this.$_backTxt.text = word('guildIV89');
    else this.$_backTxt.text = isFull ? '' : word('guildIV70', timeLeft(next));
    if (!isFull && !isNight) this.attacksRefresh.checkDue(next);
  }

  // Bonus for all members

  private drawBuff(): void {
    const { f_buff, $_buffEndTime } = model();
    for (const part of [this.$_buffBg, this.$_buffIcon, this.$_buffTxt, this.$_fire1, this.$_fire2]) {
      part.visible = f_buff > 0;
    }
    if (f_buff) this.$_buffTxt.html = word('guildIV67', f_buff / 100, timeLeft($_buffEndTime));
  }
  /** Plays the animation of a purchased bonus: a flame flies from the button to the bonus icon. */
  private playBuff(): void {
    const flame = Object.assign(new Effect(), { effect: 'guildCopy_fire3', x: 655, y: 405, scaleX: 0.4, scaleY: 0.4 });
    const goal = { x: this.$_buffIcon.x + 20, y: this.$_buffIcon.y };
    const half = { x: (flame.x + goal.x) / 2, y: (flame.y + goal.y) / 2 };
    this.$_fireLayer.addChild(flame);
    Tween.get(flame)
      .to({ scaleX: 1.2, scaleY: 1.2 }, 400, Ease.quadOut)
      .wait(250)
      .to(half, 150)
      .to({ ...goal, scaleX: 0.8, scaleY: 0.8 }, 150)
      .call(() => flame.removeFromParent());
  }
}

function gray(part: Parameters<typeof FilterUtil_T.f_setGrayFilter>[0], isGray: boolean): void {
  if (isGray) FilterUtil_T.f_setGrayFilter(part);
  else part.filters = null;
}

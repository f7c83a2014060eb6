import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { GameUtil } from '../../../core/role/GameUtil';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { ownPlayer } from '../../../login/portrait/player';
import { nameWithServer, serverNumber, type TopTeamRole } from '../records';
import { TopTeamDuanWeiSkin, TopTeamDwEnemyItemSkin, TopTeamDwSelfItemSkin } from '../skins';

/** Delay in milliseconds between the end of the animation and the fight. */
const PAUSE = 1000;
const LINE = { x: 360, y: 420 };
const LIGHTNING = { x: 360, y: 640 };
const SCALE = 1.5;
/** File names of the portrait background and the portrait of a hidden player. */
const HIDDEN_PORTRAIT = ['11000', '11001'];

/** Shows the players of both sides before a fight. The fight begins when the animation ends. */
export class TopTeamDuanWeiView extends skinned(PersistentView, TopTeamDuanWeiSkin) {
  private hasStarted = false;

  override f_start(): void {
    super.f_start();
    this.visible = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { f_selfBattleList, f_enemyBattleList } = models.f_getTopTeam();
    const own = [this.$_own0, this.$_own1, this.$_own2];
    const enemies = [this.$_enemy0, this.$_enemy1, this.$_enemy2];
    for (const [i, role] of f_selfBattleList.entries())
      own[i].addChild(this.own(new TopTeamSelfItem())).f_setData(role);
    for (const [i, role] of f_enemyBattleList.entries()) {
      enemies[i].addChild(this.own(new TopTeamEnemyItem())).f_setData(role);
    }
    this.open.on(EventType.COMPLETE, () => this.playLightning());
    this.open.play();
    this.visible = true;
  }
  /** Does nothing, because the view reads the next fight from the model. */
  f_setData(): void {}

  private playLightning(): void {
    if (this.hasStarted) return;
    this.hasStarted = true;
    const removeLine = () => void this.own(null, line);
    const line = this.own(playEffect('topteam_line', this.$_layer, LINE.x, LINE.y, removeLine));
    const wait = () => Manager_T.$_render.f_add(this.startFight, this, PAUSE, 1);
    const lightning = this.own(playEffect('topteam_lightning', this.$_layer, LIGHTNING.x, LIGHTNING.y, wait, this));
    for (const effect of [line, lightning]) effect.scaleX = effect.scaleY = SCALE;
  }
  private startFight(): void {
    this.close();
    models.f_getTopTeam().f_battle();
  }
  override f_dispose(): void {
    Manager_T.$_render.f_removeAll(this);
    super.f_dispose();
  }
}

class TopTeamFighterItem extends skinned(EUIView_T, TopTeamDwSelfItemSkin) {
  private role: TopTeamRole | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.drawRole();
  }
  f_setData(role: TopTeamRole): void {
    this.role = role;
    this.drawLater(this.drawRole);
  }
  private drawRole(): void {
    const { role } = this;
    if (!role) return;
    const isMystery = role.$_isMystery;
    this.$_default.visible = isMystery;
    for (const [i, head] of [this.$_head0, this.$_head1].entries()) {
      head.visible = isMystery;
      head.url = isMystery ? GameManager.$_path.f_getHeadPath(HIDDEN_PORTRAIT[i]) : null;
      FilterUtil_T.f_setGrayFilter(head);
    }
    this.$_iconBack.visible = this.$_power.visible = !isMystery;
    this.$_mystery.text = isMystery ? word('topTeamIV22') : '';
    const guild = role.$_isSelf ? models.f_getGuild().f_showName : role.$_guildName;
    this.$_guild.text = isMystery ? '' : word('topTeamIV23', guild || word('topTeamIV24'));
    const player = role.$_isSelf ? ownPlayer() : role.player;
    const level = role.$_isSelf ? player?.level : role.lev;
    this.$_lev.text = isMystery ? '' : `lv.${level}`;
    this.$_name.text = isMystery ? '' : nameOf(role);
    this.$_iconBack.player = player && { ...player, level: 0 };
    this.$_power.value = player?.power ?? 0;
  }
}
export class TopTeamSelfItem extends TopTeamFighterItem {}
export class TopTeamEnemyItem extends skinned(TopTeamFighterItem, TopTeamDwEnemyItemSkin) {}

/** Returns a player's name with the number of his server. Works for the entry of the player himself, too. */
export function nameOf(role: TopTeamRole): string {
  const own = models.$_role;
  if (!role.$_isSelf || !own) return role.f_showName;
  return nameWithServer(own.f_showNickName, serverNumber(GameUtil.f_ridToSrvId(own.id)));
}

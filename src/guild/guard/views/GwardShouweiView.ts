import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Figure } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { countdown } from '../../../framework/util/countdown';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { CardConfigCVO } from '../../../hero/cards/CardConfigCVO';
import { GwardConst, GwardEvent, GwardLabel } from '../GwardConst';
import type { GwardShouweiInfo } from '../records';
import { GwardShouweiItemSkin, GwardShouweiViewSkin } from '../skins';
import { drawFightsLeft } from './fightsLeft';

const SCORE_COLOR = 0xbb5d2d;
const SECONDS_PER_MINUTE = 60;
const model = () => models.f_getGward();
const table = () => GameManager.cvo.f_getGward();

/**
 * Shows the scores of the player and his guild, and the members who ask for help. During the event, the player gets
 * points at regular intervals, even if he does not fight. A countdown shows the time until he gets the next points.
 */
export class GwardShouweiView extends skinned(ScreenView, GwardShouweiViewSkin) {
  /** Seconds until the player next earns score without a fight; negative if there is no countdown. */
  $_countdown = -1;
  declare private list: Rows<GwardShouweiInfo>;

  override f_start(): void {
    super.f_start();
    controls.$_gward.f_openShouwei();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_COMBAT_TYPE_ASSIST, $_COMBAT_TYPE_SHE } = GwardConst;
    this.button(this.goBack, this.$_btnClose);
    this.button(() => goTo(ViewId.GWARD_REPORT), this.$_btn1);
    this.button(() => model().f_showCheckBuy($_COMBAT_TYPE_ASSIST), this.$_btn2);
    this.button(() => model().f_showCheckBuy($_COMBAT_TYPE_SHE), this.$_btn3);
    this.list = rowsIn(this.$_scroller, GwardShouweiItem);
    this.f_drawInfo();
    this.f_drawCount();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GwardEvent.$_OPEN_SHOUWEI], this.f_drawInfo);
    this.follow(model(), [GwardEvent.$_UPD_CNT, GwardEvent.$_ROLE_INFO], this.f_drawCount);
    this.every(1000, this.f_secCountdown);
  }

  private f_drawInfo(): void {
    const { $_shouweiTs, $_shouweiList } = model();
    this.$_countdown = $_shouweiTs - serverSeconds();
    this.f_drawScoreTxt();
    this.$_noCombatLayer.visible = !$_shouweiList.length;
    this.list.show($_shouweiList);
  }
  private f_drawScoreTxt(): void {
    const { $_curScore, $_curGuildScore, $_isStarting, $_shouweiAdd1: min, $_shouweiAdd2: max } = model();
    const range = min === max ? `${min}` : `${min}-${max}`;
    this.$_scoreTxt.html = [
      word('guildShouweiIV11', $_curScore),
      word('guildShouweiIV12', $_curGuildScore),
      word(
        'guildShouweiIV16',
        HtmlUtil_T.f_addColorTag(countdown(this.$_countdown), GameColor.$_GREEN),
        HtmlUtil_T.f_addColorTag($_isStarting ? range : '0', SCORE_COLOR),
      ),
    ].join('\n');
  }
  private f_secCountdown(ms: number): void {
    if (model().$_isStarting) {
      if (this.$_countdown < 0) this.$_countdown = SECONDS_PER_MINUTE * table().f_number(GwardLabel.PERIOD);
      else this.$_countdown -= Math.max(1, Math.floor(ms / 1000));
    } else if (!this.$_countdown) return;
    this.f_drawScoreTxt();
  }
  private f_drawCount(): void {
    drawFightsLeft(this.$_assCntTxt, this.$_sheCntTxt);
  }
}

/** Position of the enemy's feet in the item. */
const ENEMY_POSITION = { x: 202, y: 265 };
const ENEMY_SCALE = 0.56;
const lookOf = (card: CardConfigCVO | undefined) => card?.f_getCardModel(0, false)?.$_resource ?? '';

/** Item of the list: a member and the enemy against whom he needs help. */
class GwardShouweiItem extends skinned(ScrollerItem2<GwardShouweiInfo>, GwardShouweiItemSkin) {
  declare private enemy: Figure;

  override f_initUI(): void {
    super.f_initUI();
    this.button(this.assist, this.$_btnBack);
    const labels = table().f_labelObj;
    const cards = labels.f_get(GwardLabel.COMPANIONS)?.f_getNumArr(',') ?? [];
    const distance = table().f_number(GwardLabel.COMPANION_DISTANCE);
    const scale = table().f_number(GwardLabel.COMPANION_SIZE) / FULL_RATE;
    const companions = cards.filter(Boolean).map((card, i) => {
      const look = lookOf(GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card));
      return walkingFigure({ ...ENEMY_POSITION, x: ENEMY_POSITION.x - (i + 1) * distance }, scale, look);
    });
    this.enemy = walkingFigure(ENEMY_POSITION, ENEMY_SCALE);
    // Figures in front are added last.
    for (const figure of [...companions.reverse(), this.enemy]) this.$_aniLayer.addChild(figure);
  }
  override f_drawData(call: GwardShouweiInfo): void {
    const { f_showName, $_guildName, fc, f_heroCVO, $_assRid, f_showAssName } = call;
    this.$_nameTxt.text = $_guildName ? `${f_showName}\n${$_guildName}` : f_showName;
    this.$_fightImg.value = fc;
    this.enemy.look = lookOf(f_heroCVO);
    this.$_btnBack.visible = $_assRid !== models.$_role?.id;
    this.$_txtDesc.text = word('guildShouweiIV19', f_showAssName);
  }
  private assist(): void {
    if (this.$_data) controls.$_gward.f_combatAssist(this.$_data.$_assRid, this.$_data.rid);
  }
}
function walkingFigure(position: typeof ENEMY_POSITION, scale: number, look = ''): Figure {
  const figure = Object.assign(new Figure(), { ...position, scaleX: scale, scaleY: scale });
  figure.rest = figure.action = FigureAction.$_WALK;
  figure.look = look;
  return figure;
}

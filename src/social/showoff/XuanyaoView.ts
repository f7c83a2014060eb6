import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { checkBoxPicture } from '../../framework/ui/widgets/looks/styles';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { openPlayerCard } from '../../login/portrait/player';
import { LookContext } from '../playercard/ArenaLookRole';
import type { XuanyaoInfo } from './records';
import { xuanyao1Skin } from './skins';
import type { XuanyaoCVO } from './tables';
import { XuanyaoEvent } from './XuanyaoModel';

// Types of presentations: the best three players, the master of the strongest guild, the best player of a new server
const BEST_THREE = 1;
const GUILD = 2;
const NEW_SERVER = 3;
/** If the view opens without data, it shows a random one of these presentations: type and group, see `XuanyaoCVO`. */
const DEFAULT_GROUPS = [...[100, 101, 102, 103, 104].map((group) => [NEW_SERVER, group]), [BEST_THREE, 0], [GUILD, 0]];
/** Scale of the figures if there are three of them. */
const SMALL_SCALE = 0.8;
/** The fireworks start after this step of the opening animation. */
const FIREWORKS_STEP = 3;
/** The title begins to flash after this step, the last one of the opening animation. */
const LAST_STEP = 14;

/** A window that presents one player, or the best three players if the type is `BEST_THREE`. */
export class XuanyaoView extends skinned(ScreenView, xuanyao1Skin) {
  declare private type: number;
  declare private group: number;

  override f_start(): void {
    super.f_start();
    [this.type, this.group] = DEFAULT_GROUPS[Math.floor(Math.random() * DEFAULT_GROUPS.length)];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getXuyanyaoPath('bg');
    this.button(this.openLink, this.$_btn0, this.$_btn1);
    for (const part of [this.$_gou, this.$_des0]) this.button(this.f_updateChoose, part);
    for (const [i, { area }] of this.slots.entries()) this.button(() => this.showPlayer(i), area);
    this.f_startAnim();
    this.drawLater(this.drawPlayers);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getXuanyao(), [XuanyaoEvent.$_INFO], this.drawPlayers);
  }
  f_setData(type: number, group = 0): void {
    this.type = type;
    this.group = group;
    this.drawLater(this.drawPlayers);
  }
  override f_show(type?: number, group?: number): void {
    super.f_show();
    if (type !== undefined) this.f_setData(type, group);
  }
  override f_getBackData(): unknown[] {
    return [this.type, this.group];
  }

  private get row(): XuanyaoCVO | undefined {
    return GameManager.cvo.f_getXuanyao().f_getCVO(this.type, this.group);
  }
  /** Parts of the skin for each of the three players. */
  private get slots() {
    return [
      {
        stand: this.$_stand1,
        figure: this.$_figure1,
        area: this.$_area1,
        title: this.$_worn1,
        name: this.$_name1,
        power: this.$_power1,
        plates: [this.$_namePlate1, this.$_powerPlate1],
      },
      {
        stand: this.$_stand2,
        figure: this.$_figure2,
        area: this.$_area2,
        title: this.$_worn2,
        name: this.$_name2,
        power: this.$_power2,
        plates: [this.$_namePlate2, this.$_powerPlate2],
      },
      {
        stand: this.$_stand3,
        figure: this.$_figure3,
        area: this.$_area3,
        title: this.$_worn3,
        name: this.$_name3,
        power: this.$_power3,
        plates: [this.$_namePlate3, this.$_powerPlate3],
      },
    ];
  }
  private playerAt(index: number): XuanyaoInfo | undefined {
    const isShown = !index || this.type === BEST_THREE;
    return isShown ? models.f_getXuanyao().f_getInfo(this.type, this.group, index) : undefined;
  }

  private drawPlayers(): void {
    const hasThree = this.type === BEST_THREE;
    for (const [i, { stand, figure, area, title, name, power, plates }] of this.slots.entries()) {
      const player = this.playerAt(i);
      for (const part of [stand, area, title, ...plates]) part.visible = !!player;
      const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(player?.$_herobase ?? 0);
      figure.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
      title.title = player?.$_title ?? 0;
      power.value = player && player.fc >= 0 ? player.fc : '';
      const key = hasThree ? (i ? 'xuanyaoIV3' : 'xuanyaoIV2') : 'xuanyaoIV4';
      name.text = player ? word(key, player.$_rolename) : '';
    }
    for (const layer of [this.$_longgu2, this.$_qita2, this.$_titleLayer]) {
      const size = hasThree ? SMALL_SCALE : 1;
      Object.assign(layer, { scaleX: size, scaleY: size, x: (720 * (1 - size)) / 2, y: 700 * (1 - size) });
    }
    const { row } = this;
    this.$_kaifu.visible = this.type === NEW_SERVER;
    this.$_btn1.source = hasThree ? 'label_btn2_cyjtz_png' : 'label_btn2_ckjl_png';
    for (const title of [this.$_title, this.$_titleadd]) title.source = row?.$_topRes;
    HtmlUtil_T.f_setHtml(this.$_des1, row?.$_desc ?? '');
    this.drawTick();
  }

  // Actions of the player

  private get isSwitchedOff(): boolean {
    return !!this.row && models.f_getXuanyao().$_daySelfIdList.includes(this.row.id);
  }
  private drawTick(): void {
    this.$_gou.source = checkBoxPicture(this.isSwitchedOff);
  }
  private f_updateChoose(): void {
    if (this.row) models.f_getXuanyao().switchOffToday(this.row.id, !this.isSwitchedOff);
    this.drawTick();
  }
  private showPlayer(index: number): void {
    const player = this.playerAt(index);
    if (player) openPlayerCard({ id: player.$_roleid }, LookContext.SHOW_OFF);
  }
  private openLink(): void {
    const link = Number(this.row?.$_link);
    this.close();
    ViewLinkCVO.f_gotoTo(link);
  }

  private f_startAnim(): void {
    this.f_addE(this.open, EventType.ITEM_COMPLETE, ({ data }: EngineEvent) => {
      if (data === FIREWORKS_STEP) {
        this.$_yanhua.effect = 'xuanyao_yanhua';
        this.$_guang.effect = 'xuanyao_guang';
      }
      if (data === LAST_STEP) this.stand.play();
    });
    this.stand.loop = true;
    this.open.play();
  }
}

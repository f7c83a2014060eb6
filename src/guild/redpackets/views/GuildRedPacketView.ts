import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask, explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerContainer4 } from '../../../framework/ui/scroll/ScrollerContainer4';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuildEvent } from '../../core/GuildConst';
import { GuildLabel } from '../../core/tables';
import { GRPData, type GRPRecordData, GuildRedPacketExtraData } from '../records';
import { Jthb1Skin } from '../skins';
import { PacketType } from '../tables';
import { GuildRedPacketItem, GuildRedPacketRecordItem, type Packet, remainingToday } from './GuildRedPacketItem';

/** Page on which members give red packets. */
const SEND = 0;
/** Page on which members take shares. */
const GRAB = 1;
/** Size of a red packet in the list, scale of the selected one, and number of visible ones. */
const ITEM = { width: 200, height: 267, selectedScale: 1.25, visible: 3 };
/** Width of the list on the page for taking shares: with one red packet, for each additional one, and at most. */
const LIST_WIDTH = { one: 240, additional: 204, max: 648 };
/**
 * X of the light behind the selected red packet, relative to the left edge of the red packet, in pixels. The light is
 * 400 pixels wide.
 */
const LIGHT_OFFSET = (ITEM.width * ITEM.selectedScale) / 2 - 200;
/** Minimum price that needs more room on the button. */
const LONG_PRICE = 100;
/** X positions of the price and the label on the button, for short and for long prices. */
const PRICE_LAYOUT = { short: { x: 280, label: 35 }, long: { x: 260, label: 47 } };

const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuildRP();

/** Panel that contains the view. It stores the page and the selection, so that the back button can return to them. */
interface Parent {
  $_rViewType: unknown;
  $_rNeedType?: unknown;
  $_rNeedVal?: unknown;
}

/** Tab of the panel of guild activities. On its two pages, members give red packets and take shares. */
export class GuildRedPacketView extends skinned(EUIView_T, Jthb1Skin) {
  private page: number = SEND;
  private type = 0;
  private value = 0;
  /** Id of the selected red packet if the player can give it without paying; otherwise 0. */
  $_extraId = 0;
  $_rParent: Parent | null = null;
  declare private packetList: ScrollerContainer4;
  declare private records: Rows<GRPRecordData>;
  declare private grab: EUIButton;

  /** The open page, `SEND` or `GRAB`. */
  get f_sType(): number {
    return this.page;
  }
  set f_sType(v: number) {
    this.page = v;
    if (this.$_rParent) this.$_rParent.$_rViewType = v;
  }
  /** Identifies the selected red packet: its type on the page `SEND`, its id on the page `GRAB`. */
  get f_needType(): number {
    return this.type;
  }
  set f_needType(v: number) {
    this.type = v;
    if (this.$_rParent) this.$_rParent.$_rNeedType = v;
  }
  /** Value of the selected red packet on the page `SEND`. */
  get f_needVal(): number {
    return this.value;
  }
  set f_needVal(v: number) {
    this.value = v;
    if (this.$_rParent) this.$_rParent.$_rNeedVal = v;
  }
  f_setData(page: unknown, type: unknown, value: unknown, parent: Parent): void {
    this.$_rParent = parent;
    this.f_sType = Number(page ?? SEND);
    this.f_needType = Number(type ?? 0);
    this.f_needVal = Number(value ?? 0);
    if (this.$_isDrawInit) this.drawLater(this.drawPage);
  }

  override f_configUI(): void {
    super.f_configUI();
    for (const [i, tag] of this.tags.entries()) tag.text = word(`guildIV${197 + i}`);
    this.packetList = Manager_T.$_pool.f_create(ScrollerContainer4);
    this.packetList.f_initialize(GuildRedPacketItem, ITEM.width, ITEM.height, ITEM.selectedScale, ITEM.visible, true);
    this.$_scroller.f_container = this.packetList;
    this.records = rowsIn(this.$_scroller0, GuildRedPacketRecordItem);
    this.button(() => this.turnTo(SEND), this.$_tB0, this.$_tL0);
    this.button(() => this.turnTo(GRAB), this.$_tB1, this.$_tL1);
    this.button(() => explain(word('guildIV185')), this.$_tipsBtn);
    this.button(this.f_onSend, this.$_bBack0, this.$_bLabel0, this.$_bIcon0);
    this.grab = this.button(this.f_onGrab, this.$_bBack1, this.$_bLabel1);
  }
  private get tags() {
    return [this.$_tag1Txt, this.$_tag2Txt, this.$_tag3Txt, this.$_tag4Txt, this.$_tag5Txt, this.$_tag6Txt];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), GuildEvent.$_GUILD_REDPACKET_SELECT, this.f_onSelect);
    this.f_addE(model(), GuildEvent.$_GUILD_REDPACKET_EFF, this.f_onGiven);
    this.follow(model(), [GuildEvent.$_GUILD_REDPACKET_GET], this.drawShares);
    this.follow(model(), [GuildEvent.$_GUILD_REDPACKET_ADD], () => this.updatePage(GRAB));
    this.follow(model(), [GuildEvent.$_GUILD_REDPACKET_EXTRA], () => this.updatePage(SEND));
    this.f_addE(this.fahongbao, EventType.COMPLETE, this.hideAnimation);
    this.f_addE(this.$_scroller.viewport, EventType.PROPERTY_CHANGE, this.drawLight);
    this.drawPage();
  }

  override f_dispose(): void {
    this.$_rParent = null;
    super.f_dispose();
  }

  // Pages

  private turnTo(page: number): void {
    this.f_sType = page;
    this.f_needType = 0;
    this.f_needVal = 0;
    this.drawPage();
  }
  /** Redraws a page if it is open; otherwise only the red dots. */
  private updatePage(page: number): void {
    if (page === this.page) this.drawPage();
    else this.drawReds();
  }
  private drawReds(): void {
    this.$_redPoint0.visible = model().f_redPacketSendRed;
    this.$_redPoint.visible = model().f_redPackectRobRed;
  }
  private drawPage(): void {
    const isGrab = this.page === GRAB;
    this.drawReds();
    this.currentState = isGrab ? 'state1' : '';
    this.$_sendGroup.visible = this.$_bBtn0.visible = this.$_numImage.visible = !isGrab;
    this.$_robGroup.visible = this.$_robXuanze.visible = isGrab;
    this.$_tB0.source = `jtyz_icon_bg${isGrab ? 1 : 2}_png`;
    this.$_tB1.source = `jtyz_icon_bg${isGrab ? 2 : 1}_png`;
    const packets = isGrab ? packetsToTake() : packetsToGive();
    const { one, additional, max } = LIST_WIDTH;
    const width = isGrab ? Math.min(max, one + additional * (packets.length - 1)) : max;
    this.$_scroller.x = (720 - width) / 2;
    this.$_scroller.width = width;
    const [selected] = packets;
    // Set the selection before the data, because the selected red packet is enlarged and makes the list longer.
    this.packetList.$_selectData = selected;
    this.packetList.f_setDataProvider(packets);
    this.packetList.f_setSelectData(selected, false);
    this.drawLight();
  }
  private f_onSelect(packet: Packet): void {
    if (packet instanceof GRPData) {
      this.f_needType = packet.$_redPId;
      this.drawShares();
      return;
    }
    const isExtra = packet instanceof GuildRedPacketExtraData;
    this.$_extraId = isExtra ? packet.id : 0;
    this.f_needType = isExtra ? packet.$_type : packet.$_needType;
    this.f_needVal = isExtra ? packet.val : packet.$_needVal;
    this.drawDetails();
  }

  // Giving red packets

  private drawDetails(): void {
    const row = table().f_getInfo(this.type, this.value);
    if (!row) return;
    this.$_countIcon.source = row.$_gain.f_iconSource;
    this.$_count.text = `${row.$_count}`;
    this.$_gold.text = `${row.$_total}`;
    this.$_jiyu.text = row.$_word;
    this.$_gains.items = row.$_reward;
    const { PAID, GOLD, EXTRA } = PacketType;
    const hasPrice = this.type === PAID || this.type === GOLD;
    const isLong = this.type === PAID && this.value >= LONG_PRICE;
    const { x, label } = isLong ? PRICE_LAYOUT.long : PRICE_LAYOUT.short;
    this.$_numImage.visible = hasPrice;
    this.$_numImage.x = x;
    this.$_numImage.value = this.type === PAID ? controls.$_charge.f_getChargeImgText(this.value, true) : this.value;
    this.$_bIcon0.visible = this.type === GOLD;
    this.$_bIcon0.source = new GainLossVO('gold,1').f_iconSource;
    this.$_bLabel0.horizontalCenter = hasPrice ? label : 0;
    this.$_bLabel0.source = hasPrice ? 'label_btn2_fhb_png' : row.f_label;
    this.$_bBack0.source = this.type === EXTRA ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_BLUE;
  }
  private f_onSend(): void {
    if (this.type === PacketType.EXTRA) {
      const extra = model().$_rPExtraData.find(({ id }) => id === this.$_extraId);
      if (extra && extra.ts > serverSeconds()) controls.$_guild.f_redPacketSend(extra.id);
      else FloatMsg.f_show(word('guildIV184'));
      return;
    }
    const row = table().f_getInfo(this.type, this.value);
    if (!row) return;
    if (remainingToday(row) <= 0) FloatMsg.f_show(word('guildIV179'));
    else if (this.type === PacketType.PAID) {
      const offer = GameManager.cvo.f_getGuildRPCharge().f_getInfo(row.$_chargeId);
      if (offer) controls.$_charge.f_normalPay(offer);
    } else ask(word('guildIV175', this.value), () => buy(row.$_needVal));
  }
  /** Plays the animation of a red packet that the player has given. */
  private f_onGiven(type: number, value = 0): void {
    const row = table().f_getInfo(type, value);
    if (!row) return;
    this.$_tweenIcon.source = row.f_closed;
    this.$_rect.visible = this.$_fahongbao.visible = true;
    this.fahongbao.play(0);
  }
  private hideAnimation(): void {
    this.$_rect.visible = this.$_fahongbao.visible = false;
  }

  // Taking shares

  /** The selected red packet on the page `GRAB`. */
  private get packet(): GRPData | undefined {
    return model().$_rPRecordData.get(this.type);
  }
  private drawShares(): void {
    this.drawReds();
    if (this.page !== GRAB) return;
    const { packet } = this;
    const canTake = !!packet && !packet.f_isGet && !packet.f_isAllGet;
    const shares = packet && !canTake ? [...packet.$_record].sort((a, b) => b.$_reward - a.$_reward) : [];
    for (const [i, share] of shares.entries()) share.$_isBest = i === 0;
    this.records.show(shares);
    this.$_descGroup.visible = !!packet && !canTake;
    this.$_tipsLabel.visible = !packet || canTake;
    this.$_tipsLabel.text = packet ? word('guildIV177', packet.f_left) : word('guildIV176');
    this.$_bBtn1.visible = !packet || canTake;
    this.grab.f_setEnable(canTake);
    this.$_yiqiang.visible = !!packet?.f_isGet && !packet.f_isAllGet;
    this.drawLight();
  }
  /** Moves the light behind the selected red packet. */
  private drawLight(): void {
    const index = Math.max(0, this.packetList.$_datas.indexOf(this.packetList.f_selectData));
    this.$_robXuanze.x = this.$_scroller.x - this.$_scroller.viewport.scrollH + ITEM.width * index + LIGHT_OFFSET;
  }
  private f_onGrab(): void {
    const { packet } = this;
    if (packet && !packet.f_isOutTime) controls.$_guild.f_redPacketGet(packet.$_redPId);
    else FloatMsg.f_show(word('guildIV184'));
  }
}

/** Red packets that the player can give: first granted ones, then those for diamonds, then those for money. */
function packetsToGive(): Packet[] {
  const extra = model().$_rPExtraData.filter(({ ts }) => ts > serverSeconds());
  const rows = [PacketType.GOLD, PacketType.PAID].flatMap((type) => Object.values(table().f_getTypeCvo(type) ?? {}));
  return [...extra, ...rows];
}
/** Red packets of the guild, or a placeholder if there are none. Those with a share for the player come first. */
function packetsToTake(): GRPData[] {
  const all = [...model().$_rPRecordData.values()].filter((one) => !one.f_isOutTime);
  if (!all.length) return [new GRPData({ $_redPId: GRPData.NONE })];
  const isDone = (one: GRPData) => Number(one.f_isGet || one.f_isAllGet);
  return all.sort((a, b) => isDone(a) - isDone(b) || a.$_redPId - b.$_redPId);
}
function buy(price: number): void {
  const level = Number(GameManager.cvo.f_getGuild().f_getLabel(GuildLabel.RED_PACKET_LEVEL)?.$_valueStr);
  if ((models.$_role?.f_level ?? 0) < level) FloatMsg.f_show(word('guildIV178', level));
  else if (new GainLossVO(`gold,${price}`).f_isEnough(true)) controls.$_guild.f_redPacketBuy(price);
}

import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChatChannelType } from '../ChatConst';
import type { ChatInfo } from '../ChatInfo';
import { ChatPrivateContentSkin } from '../skins';
import { drawVip } from './vipBadge';

/** x of the VIP badge, or of the name if the player has no badge. */
const NAME_X = 126;
const GAP = 15;

/** A row in the list of private conversations, with the last two messages. A tap opens the conversation. */
export class ChatPrivateContent extends skinned(EUIView_T, ChatPrivateContentSkin) {
  declare $_roleID: number;

  override f_configUI(): void {
    super.f_configUI();
    const talk = () => models.f_getChat().f_setChatChannel(ChatChannelType.$_FRIENDS, this.$_roleID);
    this.button(talk, this.$_back).f_closeOffset = true;
  }
  f_init(partner: ChatInfo): void {
    const { $_nicktxt, $_vipNum, $_timeTxt } = this;
    const { f_toID: id, f_toName: name, f_toSex: sex, f_headID: icon, f_headID2: frame } = partner;
    this.$_roleID = id;
    this.$_back3.player = { id, name, sex, icon, frame };
    $_nicktxt.text = name;
    $_timeTxt.text = partner.f_timeStr;
    this.$_txt1.text = partner.f_htmlText;
    this.$_txt2.text = partner.f_content2;
    const [badge, number] = drawVip(this.$_vipImg, $_vipNum, partner.f_vipLvl);
    $_nicktxt.x = NAME_X + badge;
    $_vipNum.x = $_nicktxt.x + $_nicktxt.textWidth + GAP;
    $_timeTxt.x = $_vipNum.x + (number && number + GAP);
  }
}

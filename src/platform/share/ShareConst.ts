import { addDebugMessage, debugMessages } from '../../core/console/WXDebugView';
import { events } from '../../framework/events';

/** Pictures that a mini-game's platform fetches by itself. */
function picture(name: string): string {
  return `${Config.pictureHost ?? ''}resource/wxgame/res4/share/${name}`;
}

export const ShareConst = {
  /** Invalid in the model: the invite red dot. */
  $_RED_CHECK_NOR: 1,

  // What a special share shows
  $_SPE_SHARE_ZM: 1,
  $_SPE_SHARE_SJ: 2,

  // What the player has said to the messages that the platform would send
  $_DY_STATE_NONE: '',
  $_DY_STATE_ACCEPT: 'accept',
  $_DY_STATE_REJECT: 'reject',
  $_DY_STATE_BAN: 'ban',
  /** The role level from which the player is asked. */
  get $_DY_Lixian_Lvl(): number {
    return Config.dingYueLvl ?? 16;
  },
  /** The message's template, as the platform has registered it. */
  $_DingyueIds: ['quorvale_offline_income_full_reminder_00001'],

  get $_imgCommon(): string {
    return picture('share_1.png');
  },
  get $_shareImgs(): string[] {
    return [1, 2, 3, 4].map((n) => picture(`share_${n}.png`));
  },
  /** The first two come up more often. */
  f_getRandomImgUrl(): string {
    const images = ShareConst.$_shareImgs;
    return images[Math.floor(10 * Math.random()) % images.length];
  },
  f_getShareCardUrl(hero: number): string {
    return picture(`${hero}.jpg`);
  },

  $_DebugMsgs: debugMessages,
  f_appendDebugMsg(text: string): string {
    addDebugMessage(text);
    return text;
  },
};

/** Raised on the share model: the role id after an update of one invited role, nothing after a new list. */
export const ShareEvent = events('$_INVITED_ROLE_UPDATE');

import { debugMessages } from '../../core/console/WXDebugView';
import { events } from '../../framework/events';

/** Returns the URL of an image that the platform of a mini-game loads itself. */
function imageUrl(name: string): string {
  return `${Config.pictureHost ?? ''}resource/wxgame/res4/share/${name}`;
}

export const ShareConst = {
  /** Invalidation flag of the model for the red dot of invitations. */
  $_RED_CHECK_NOR: 1,

  // Types of special shares, which are rewarded
  /** The player has shared a recruited hero. */
  $_SPE_SHARE_ZM: 1,
  /** Reserved. No screen offers it. */
  $_SPE_SHARE_SJ: 2,

  // The player's answers when the platform asks whether the game may send him messages
  $_DY_STATE_NONE: '',
  $_DY_STATE_ACCEPT: 'accept',
  $_DY_STATE_REJECT: 'reject',
  $_DY_STATE_BAN: 'ban',
  /** Role level from which the player is asked for permission to send him messages. */
  get $_DY_Lixian_Lvl(): number {
    return Config.dingYueLvl ?? 16;
  },
  /** Ids of the templates of these messages, as registered at the platform. */
  $_DingyueIds: ['quorvale_offline_income_full_reminder_00001'],

  get $_imgCommon(): string {
    return imageUrl('share_1.png');
  },
  get $_shareImgs(): string[] {
    return [1, 2, 3, 4].map((n) => imageUrl(`share_${n}.png`));
  },
  /** The first two images are used more often. */
  f_getRandomImgUrl(): string {
    const images = ShareConst.$_shareImgs;
    return images[Math.floor(10 * Math.random()) % images.length];
  },
  f_getShareCardUrl(hero: number): string {
    return imageUrl(`${hero}.jpg`);
  },

  $_DebugMsgs: debugMessages,
  f_appendDebugMsg(text: string): string {
    debugMessages.push(text);
    return text;
  },
};

/**
 * Events of the share model. The argument is the id of the invited role that has changed, or undefined if the server
 * has sent the whole list.
 */
export const ShareEvent = events('$_INVITED_ROLE_UPDATE');

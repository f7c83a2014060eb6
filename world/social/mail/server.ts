import { SysNoticeParamType } from '../../../src/core/links/notices';
import { MailConst } from '../../../src/social/mail/MailConst';
import {
  MailAllFetchCMD,
  MailDeleteCMD,
  MailFetchCMD,
  MailListCMD,
  MailReadCMD,
  MailReceiveCMD,
} from '../../../src/social/mail/messages';
import { MailInfo } from '../../../src/social/mail/records';
import { totalsOf } from '../../content/goods';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { type Letter, registerMailbox, sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, refuse } from '../../core/notices';
import { hasRoomFor, reward } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { letterOf } from './letters';
import { LETTER } from './tables';

const nothingToDelete = defineNotice({ id: 1721, at: NoticeAt.PASSING, text: '没有已读的邮件可以删除' });

interface Mail extends Letter {
  id: number;
  date: number;
  isRead: boolean;
  isClaimed: boolean;
}
declare module '../../server/World' {
  interface Role {
    mail: {
      mails: Mail[];
      /** Highest mail id so far. */
      last: number;
      /** Server day up to which the role has received the mails of `letters.ts`. */
      day: number;
    };
  }
}

const DAY = 24 * 60 * 60;
/** Days after which a mail is deleted. */
const KEPT_DAYS = 30;
/** Maximum number of mails in a `MailListCMD`. The player sees older mails when he has deleted newer ones. */
const MAX_LISTED = 120;

const params = (content: string) => [{ $_type: SysNoticeParamType.$_STRING, $_content: content }];
const canClaim = ({ gains, isClaimed }: Mail) => !!gains && !isClaimed;

function mailInfo(role: Role, mail: Mail): MailInfo {
  const { $_UN_FETCH, $_HAS_FETCH } = MailConst;
  const goods = Array.from(totalsOf(mail.gains ?? ''), ([$_base_id, $_amount]) => ({ $_base_id, $_amount }));
  return new MailInfo({
    $_uniqueID: mail.id,
    $_mailID: mail.template ?? LETTER,
    $_date: mail.date,
    $_hasRead: mail.isRead,
    $_receiverID: role.id,
    $_receiverName: role.name,
    $_titleParams: params(mail.title),
    $_contentParams: params(mail.text),
    $_itemArr: goods as MailInfo['$_itemArr'],
    $_attachStatus: mail.gains ? (mail.isClaimed ? $_HAS_FETCH : $_UN_FETCH) : 0,
  } as Partial<MailInfo>);
}

export const mailServer: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachDay, onEnter, onGrowTo } = server;

  const addMail = (role: Role, letter: Letter, date = server.seconds): Mail => {
    const mail = { ...letter, id: ++role.mail.last, date, isRead: false, isClaimed: false };
    role.mail.mails.push(mail);
    return mail;
  };
  const isExpired = ({ date }: Mail) => server.seconds >= date + KEPT_DAYS * DAY;
  /** Adds the mails of `letters.ts` up to today, and deletes expired mails. */
  const updateMails = (role: Role) => {
    const today = server.openDayOf(role);
    for (let day = Math.max(role.mail.day, today - KEPT_DAYS) + 1; day <= today; day++) {
      const letter = letterOf(day);
      // A mail must not be older than the role.
      const date = Math.max(server.secondsAt(server.dayOf() - today + day), role.createTime);
      if (letter) addMail(role, letter, date);
    }
    role.mail.day = today;
    role.mail.mails = role.mail.mails.filter((mail) => !isExpired(mail));
  };
  const sendState = (role: Role) =>
    push(MailListCMD, { $_mails: role.mail.mails.slice(-MAX_LISTED).map((mail) => mailInfo(role, mail)) }, role);

  rolePart('mail', () => ({ mails: [], last: 0, day: 0 }));
  eachRole(updateMails);
  eachDay((role) => {
    updateMails(role);
    sendState(role);
  });
  onEnter(sendState);
  registerMailbox(server, (role, letter) => {
    push(MailReceiveCMD, mailInfo(role, addMail(role, letter)), role);
  });

  const find = (role: Role, id: number) => role.mail.mails.find((mail) => mail.id === id);
  /** Returns the value of `Refusal` that says why the role cannot claim a mail's attachments, or 0 if it can. */
  const refusalFor = (role: Role, mail?: Mail): number => {
    if (!mail || isExpired(mail)) return Refusal.EXPIRED;
    if (!canClaim(mail)) return Refusal.CLAIMED;
    return hasRoomFor(role, mail.gains ?? '') ? 0 : Refusal.FULL;
  };
  const claim = (role: Role, mail: Mail) => {
    mail.isRead = mail.isClaimed = true;
    reward(server, role, mail.gains ?? '');
  };

  answer(MailReadCMD, (role, { $_uniqueID }) => {
    const mail = find(role, $_uniqueID);
    if (!mail) return;
    mail.isRead = true;
    return { $_uniqueID };
  });
  answer(MailFetchCMD, (role, { $_uniqueID }) => {
    const mail = find(role, $_uniqueID);
    const refusal = refusalFor(role, mail);
    if (mail && !refusal) {
      claim(role, mail);
      return { $_ids: [$_uniqueID] };
    }
    refuse(server, role, refusal);
    // Unless the bag is full, the client's list of mails is outdated, so send it again.
    if (refusal !== Refusal.FULL) sendState(role);
  });
  answer(MailAllFetchCMD, (role) => {
    const $_ids: number[] = [];
    let firstRefusal = 0;
    for (const mail of role.mail.mails.filter((mail) => canClaim(mail) && !isExpired(mail))) {
      const refusal = refusalFor(role, mail);
      firstRefusal ||= refusal;
      if (refusal) continue;
      claim(role, mail);
      $_ids.push(mail.id);
    }
    if (firstRefusal) refuse(server, role, firstRefusal);
    return { $_ids };
  });
  answer(MailDeleteCMD, (role) => {
    const canDelete = (mail: Mail) => mail.isRead && !canClaim(mail);
    const $_ids = role.mail.mails.filter(canDelete).map(({ id }) => id);
    const hadMore = role.mail.mails.length > MAX_LISTED;
    role.mail.mails = role.mail.mails.filter((mail) => !canDelete(mail));
    if (hadMore && $_ids.length) sendState(role);
    if (!$_ids.length) notice(server, nothingToDelete, [], role);
    return { $_ids };
  });

  /** Test roles have read all mails except the last two, and claimed their attachments. */
  onGrowTo((role) => {
    role.mail = { mails: [], last: 0, day: 0 };
    updateMails(role);
    for (const mail of role.mail.mails.slice(0, -2)) mail.isRead = mail.isClaimed = true;
  });

  server.onCollect('claim', ({ ask }) => ask(MailAllFetchCMD, {}));
};

adminCommands.push({
  type: '社交',
  cmd: 'mail',
  desc: '收到邮件 数量，0 清空邮箱（重新登录后可见）',
  example: 'mail 3',
  run(server, role, count) {
    if (!(count >= 0 && count <= 50)) return '0 ~ 50';
    if (!count) role.mail.mails = [];
    for (let n = 1; n <= count; n++) {
      sendMail(server, role.id, {
        title: `第${n}封信`,
        text: '来自城里的问候。',
        gains: n % 2 ? `gold,${n}` : undefined,
      });
    }
    return `${role.mail.mails.length}`;
  },
});

/*
 * Plays the mailbox through its buttons against a simulated world, and checks what the player
 * sees, what the server receives and what the role gains. Most tests start from a mailbox with
 * known mails, tap through the views and compare toasts, open windows and requests. Some change
 * the server's mails behind the client's back, or fill the model directly to test the sorting
 * alone. The gold counter is shared by the tests, so each new mailbox resets it.
 */
import { expect, test } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { type Letter, sendMail } from '../../../world/core/mail';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import type { WordButton } from '../../framework/ui/widgets/parts/wordButton';
import type { GongXiHuoDe } from '../../items/gains/views/GongXiHuoDe';
import { type Game, isOpen, play } from '../../testing/play';
import { MailConst } from './MailConst';
import { MailAllFetchCMD, MailDeleteCMD, MailFetchCMD, MailReadCMD } from './messages';
import { MailInfo } from './records';

const DAY = 24 * 60 * 60;
const model = () => models.f_getMail();
let previousGold = 0;
/** Returns the number of diamonds that the role has received since the last call. */
const gainedGold = (game: Game) => {
  // Each call moves the baseline, so a second call directly afterwards returns 0.
  const before = previousGold;
  previousGold = game.role.values.f_gold;
  return previousGold - before;
};

/** Starts a game, and opens a mailbox that contains only these mails. */
async function playWithMails(...letters: Letter[]): Promise<Game> {
  const game = await play({ level: 20 });
  // Both sides are emptied, the role's mailbox in the world and the client's model, so that mails
  // from the start of the game do not disturb the test.
  game.role.mail.mails = [];
  model().f_initMailInfo([]);
  for (const letter of letters) sendMail(game.world, game.role.id, letter);
  game.open(ViewId.MAIL);
  // The result is dropped on purpose. The call sets the baseline, so that the gold which the role
  // already has does not count as gained.
  gainedGold(game);
  return game;
}
const letter = (title: string, gains?: string): Letter => ({ title, text: title, gains });

test('the attachments of a mail are added up by item and can be claimed exactly once', async () => {
  // Two entries of 50 for the same item must appear as a single gain of 100.
  const game = await playWithMails({ title: '竞技场', text: '<b>第3名</b>', gains: 'gold,50|gold,50' });
  expect(game.text('$_title')).toBe('竞技场');
  expect(game.sees('$_red')).toBe(true);
  expect(model().f_isRedPoint).toBe(true);
  game.tap('$_back');
  expect(game.text('$_content')).toBe('<b>第3名</b>');
  expect(game.sees('$_stamp')).toBe(false);
  // Opening the mail is enough to mark it as read, before anything is claimed.
  expect(model().f_isRedPoint).toBe(false);
  game.tap('$_claim');
  expect([isOpen(ViewId.MAIL_CONTENT), gainedGold(game)]).toEqual([false, 100]);
  expect(Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE)?.$_infos).toEqual([[90_000_001, 100]]);
  game.close(ViewId.GONG_XI_HUO_DE);

  game.tap('$_back');
  // The mail has been opened twice, and two read requests have arrived. The stamp now shows that
  // it is claimed.
  expect([game.sees('$_stamp'), game.server.received(MailReadCMD).length]).toEqual([true, 2]);
  game.tap('$_claim');
  // The second tap closes the mail as before, but the number of claim requests stays at 1.
  expect([isOpen(ViewId.MAIL_CONTENT), game.server.received(MailFetchCMD).length]).toEqual([false, 1]);
});

test('a long mail can be scrolled to its end', async () => {
  const game = await playWithMails({ title: '公告', text: '维护公告\n'.repeat(40) });
  game.tap('$_back');
  const { viewport, height } = game.part<Scroller_TT>('$_scroller');
  // The text has 40 lines, so its content must be more than twice as high as the visible area.
  expect(viewport.contentHeight).toBeGreaterThan(2 * height);
});

test('the player is told why he cannot claim attachments', async () => {
  const game = await playWithMails(letter('elsewhere', 'gold,1'), letter('late', 'gold,2'), letter('large', 'gold,3'));
  const [elsewhere, late, large] = game.role.mail.mails;
  // This opens the first mail while the client still believes that it can be claimed.
  game.tap('$_back');
  // Change the mails after the client has received them, so that it does not know about the changes.
  elsewhere.isClaimed = true;
  late.date -= 31 * DAY;
  large.gains = `item,${heroItem(103)},10000`;
  game.tap('$_claim');
  // The refusal also corrects the client, whose copy of the mail now counts as claimed.
  expect([game.toasts(), model().find(elsewhere.id)?.isClaimed]).toEqual([['奖励已领取'], true]);
  for (const { id } of [late, large]) {
    // The other two are claimed through the control without opening them. Running the game after
    // each one lets the answers arrive in the order of the expected toasts.
    controls.$_mail.f_fetch(id);
    game.run();
  }
  expect(game.toasts()).toEqual(['已经过期了', '背包已满']);
  expect(gainedGold(game)).toBe(0);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
});

test('claiming all attachments skips the mails for which the bag has no room', async () => {
  const game = await playWithMails(
    letter('a', 'gold,1'),
    letter('b', `item,${heroItem(103)},10000`),
    letter('c', 'gold,2'),
  );
  game.tap('$_claimAll');
  expect(game.toasts()).toEqual(['背包已满']);
  expect(gainedGold(game)).toBe(3);
  // Mail b is still unread and unclaimed, so it sorts before the two claimed ones. The gold of a
  // and c adds up to 3.
  expect(model().f_getMail.map((mail) => mail.canClaim)).toEqual([true, false, false]);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_delete');
  game.tap('$_btnYes');
  // Deleting keeps b, because its attachments can still be claimed.
  expect(model().f_getMail.map((mail) => mail.$_title)).toEqual(['b']);
});

test('the buttons of an empty mailbox send no requests', async () => {
  const game = await playWithMails();
  game.tap('$_delete');
  game.tap('$_claimAll');
  // The buttons are as wide as their pictures.
  expect(game.part<WordButton>('$_delete').width).toBe(146);
  expect([game.toasts(), game.sees('$_empty')]).toEqual([['没有可以删除的邮件', '没有可以领取的附件'], true]);
  // Both toasts come from the client alone: the server has received neither a delete nor a claim
  // request.
  expect([...game.server.received(MailDeleteCMD), ...game.server.received(MailAllFetchCMD)]).toEqual([]);
});

test('the mails are sorted by read state (unread first), then by unclaimed attachments, then by date', async () => {
  await play();
  const now = serverSeconds();
  const { $_UN_FETCH, $_HAS_FETCH } = MailConst;
  // The age is in seconds before now. Status 0 is a mail without attachments.
  const mail = ($_hasRead: boolean, $_attachStatus: number, age: number) =>
    new MailInfo({ $_hasRead, $_attachStatus, $_date: now - age });
  // The ages lie at the edges of the time texts: 59 seconds is still "just now", 3599 seconds
  // gives 59 minutes, one minute less than a day gives 23 hours, and a full day gives 1 day. The
  // oldest mail still comes first, because it is unread and unclaimed. The last two rank equally
  // apart from their dates, so the newer one leads.
  model().f_initMailInfo([
    mail(false, $_HAS_FETCH, 59),
    mail(true, $_UN_FETCH, 3599),
    mail(false, $_UN_FETCH, DAY),
    mail(true, 0, 0),
    mail(true, $_HAS_FETCH, DAY - 60),
  ]);
  expect(model().f_getMail.map((one) => [one.f_mailIcon.slice(10, 12), one.f_mailTime])).toEqual([
    ['03', '1天前'],
    ['04', '刚刚'],
    ['01', '59分钟前'],
    ['02', '刚刚'],
    ['02', '23小时前'],
  ]);
});

test("the player is reminded of today's share of the auction proceeds until he has read the mail", async () => {
  const game = await play();
  const auction = { $_fenhongRed: false };
  // The mail model writes its reminder to the auction model, so a plain object takes that place
  // before the mail arrives and records the value.
  models.register('f_getPaimai', () => auction as never);
  sendMail(game.world, game.role.id, { ...letter('分红', 'gold,5'), template: MailConst.$_MAIL_ID_PAIMAI_FENHONG });
  game.run();
  const [share] = model().f_getMail;
  expect([share.$_title, auction.$_fenhongRed]).toEqual(['分红', true]);
  controls.$_mail.f_read(share.$_uniqueID);
  game.run();
  expect(auction.$_fenhongRed).toBe(false);
});

test('the server sends only the latest 120 mails, and older ones when some of these have been deleted', async () => {
  const game = await playWithMails();
  const text = '很长的邮件'.repeat(20);
  for (let n = 1; n <= 600; n++) sendMail(game.world, game.role.id, { title: `${n}`, text });
  game.world.drop();
  game.run(10_000);
  // The titles are plain numbers, so the first title parameter tells which mails the client holds.
  const numbers = () => model().f_getMail.map(({ $_titleParams: [{ $_content }] }) => Number($_content));
  // The latest 120 of 600 are the mails 481 to 600.
  expect([Math.min(...numbers()), Math.max(...numbers())]).toEqual([481, 600]);
  // Marks the mails as read in the world itself, so that the delete request removes exactly these
  // 120. The next 120 are then 361 to 480.
  for (const mail of game.role.mail.mails.slice(-120)) mail.isRead = true;
  controls.$_mail.f_delete();
  game.run(1000);
  expect([Math.min(...numbers()), Math.max(...numbers())]).toEqual([361, 480]);
});

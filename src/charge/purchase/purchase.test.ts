import { expect, it, vi } from 'vitest';
import { paid } from '../../../world/core/payments';
import { GameManager } from '../../core/GameManager';
import { HttpManager } from '../../core/net/HttpManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { play } from '../../testing/play';
import { ChargeEvent } from './ChargeConst';

const product = (id: number) => GameManager.cvo.f_getSysCharge().f_getCharge(id) as never;
const gold = () => models.$_role?.f_gold;

it('purchased diamonds arrive once, even if the channel reports the payment several times', async () => {
  const game = await play({ values: { f_gold: 0 } });
  const raise = vi.fn();
  models.f_getCharge().raise = raise;
  const hostMessage = vi.spyOn(game, 'hostMessage');
  controls.$_charge.f_shangchengPay(product(2));
  // A second tap before the order has arrived
  controls.$_charge.f_shangchengPay(product(1));
  expect(game.toasts()).toEqual(['正在支付，请稍候']);
  game.run();

  const [[call, text]] = hostMessage.mock.calls.filter(([name]) => name === 'doPay');
  const purchase = JSON.parse(text);
  expect([call, Object.keys(purchase).join()]).toEqual([
    'doPay',
    'time,name,order,rate,money,money2,ctype,id,gold,haiwaiId,haiwaiMoney',
  ]);
  expect(purchase).toMatchObject({ name: '300', money: 30, money2: 3000, ctype: 1, id: 2, haiwaiMoney: '4.99' });
  for (let i = 0; i < 3; i++) paid(game.world, purchase.order);
  game.run();
  const { $_dailyRmb, $_dailyGold, f_firstList, f_vipExp, f_chargeGold } = models.f_getCharge();
  expect(gold()).toBe(600);
  expect($_dailyRmb).toBe(30);
  expect($_dailyGold).toBe(300);
  expect(f_firstList).toEqual([2]);
  expect(f_vipExp).toBe(300);
  expect(f_chargeGold).toBe(300);
  expect([models.$_role?.f_vipLevel, raise.mock.calls.flat()]).toEqual([
    2,
    [ChargeEvent.$_DAILY_RMB, ChargeEvent.$_FIRST_LIST],
  ]);

  // After a payment, the same product and any other one can be bought immediately. Only the first purchase of each has
  // a bonus.
  controls.$_charge.f_shangchengPay(product(2));
  game.run();
  controls.$_charge.f_shangchengPay(product(1));
  game.run();
  expect([game.toasts(), gold()]).toEqual([[], 1020]);
});

it.each([
  ['has refused the payment', 'refuses'],
  ['has not responded for two seconds', 'is silent'],
] as const)('the player can buy again after the channel %s', async (_, host) => {
  const game = await play({ values: { f_gold: 0 } });
  game.host = host;
  controls.$_charge.f_normalPay(product(1));
  game.run();
  game.host = 'pays';
  // If the channel does not respond, the player has to wait for the timeout.
  if (host === 'is silent') game.run(2000);
  controls.$_charge.f_normalPay(product(1));
  game.run();
  expect([gold(), game.toasts()]).toEqual([120, []]);
});

it('a purchase that was paid while the connection was down arrives after the reconnection', async () => {
  const game = await play({ values: { f_gold: 0 } });
  const hostMessage = vi.spyOn(game, 'hostMessage').mockReturnValue();
  controls.$_charge.f_normalPay(product(1));
  game.run();
  const { order } = JSON.parse(hostMessage.mock.calls.at(-1)?.[1] ?? '');
  game.world.drop();
  for (let i = 0; i < 2; i++) paid(game.world, order);
  game.runUntil(() => game.world.sessions.size > 0 && gold() === 120, 'the diamonds have arrived');
  expect([models.f_getCharge().$_dailyGold, models.f_getCharge().f_firstList]).toEqual([60, [1]]);
});

it('a payment starts only with a valid order from the server', async () => {
  const game = await play();
  const answers: ((text: string) => void)[] = [];
  const post = vi
    .spyOn(HttpManager, 'f_post')
    .mockImplementation((_url, _form, done) => void answers.push(done as never));
  const pay = vi.spyOn(GameManager.$_platform, 'pay').mockReturnValue();
  const outcome = (answer: string, wait = 0) => {
    pay.mockClear();
    controls.$_charge.f_normalPay(product(1));
    game.run(wait);
    answers.splice(0)[0](answer);
    const messages = game.toasts();
    game.run(2500);
    return [pay.mock.calls.map(([{ order }]) => order), messages, game.toasts()];
  };
  const failed = '网络异常，请检查网络后重试';
  expect(outcome('{"code":"0","message":"a1"}')).toEqual([['a1'], [], []]);
  expect(outcome('{"code":0,"message":17}')).toEqual([['17'], [], []]);
  const refusals = ['{"code":null,"message":"a"}', '{"code":"","message":"a"}', '{"code":0}', 'null'];
  for (const answer of [...refusals, '{"code":1,"message":"已售罄"}']) {
    expect(outcome(answer)).toEqual([[], [failed], []]);
  }
  expect(outcome('<html>')).toEqual([[], [], [failed]]);
  expect(outcome('{"code":0,"message":"late"}', 2500)).toEqual([[], [failed], []]);

  // The failed payment of an earlier purchase does not cancel the current purchase.
  controls.$_charge.f_normalPay(product(1));
  game.host = 'refuses';
  game.hostMessage('doPay', '');
  controls.$_charge.f_normalPay(product(1));
  expect(game.toasts()).toEqual(['正在支付，请稍候']);

  models.$_role && Object.assign(models.$_role, { $_nickName: 'A&B=C' });
  controls.$_charge.f_clearPay();
  game.run(2500);
  controls.$_charge.f_normalPay(product(1));
  const form = new URLSearchParams(`${post.mock.lastCall?.[1]}`);
  expect([...form.keys()].join()).toBe(
    'packageId,channelUserId,uid,role_id,role_name,server_id,type,money,chargeId,gold',
  );
  expect([form.get('role_name'), form.get('money'), form.get('chargeId')]).toEqual(['A&B=C', '6', '1']);
});

it('after the channel has been asked for a payment, the same offer cannot be ordered again for two seconds', async () => {
  const game = await play();
  const answers: ((text: string) => void)[] = [];
  vi.spyOn(HttpManager, 'f_post').mockImplementation((_url, _form, done) => void answers.push(done as never));
  const pay = vi.spyOn(GameManager.$_platform, 'pay').mockReturnValue();
  const buy = () => controls.$_charge.f_normalPay(product(1));
  buy();
  game.run(1700);
  answers[0]('{"code":0,"message":"a1"}');
  game.run(700);
  buy();
  expect(pay.mock.calls).toHaveLength(1);
  expect(answers).toHaveLength(1);
  expect(game.toasts()).toEqual(['正在支付，请稍候']);
  game.run(1400);
  buy();
  expect(answers).toHaveLength(2);
  // Any other offer can be ordered immediately.
  answers[1]('{"code":0,"message":"a2"}');
  controls.$_charge.f_normalPay(product(2));
  expect(answers).toHaveLength(3);
});

it('prices are shown in the currency of the channel', async () => {
  const texts = () =>
    [6, 30].map((price) => [
      controls.$_charge.f_getChargeText(price),
      controls.$_charge.f_getChargeText2(price),
      controls.$_charge.f_getChargeImgText(price),
      controls.$_charge.f_getChargeImgText(price, true),
    ]);
  await play();
  expect(texts()).toEqual([
    ['¥6', '¥ 6', '6 $', '6$'],
    ['¥30', '¥30', '30 $', '30$'],
  ]);

  const game = await play({ settings: { platform: 'haiwai' } });
  expect(texts()[0]).toEqual(['$ 0.99', '$ 0.99', '$ 0.99', '$0.99']);
  // Without a product of exactly this price, the next more expensive one is used. If there is none, the text is empty.
  expect([20, 1000, 0].map((price) => controls.$_charge.f_getChargeText(price))).toEqual(['$ 3.99', '', '$ 0']);
  controls.$_charge.f_normalPay({ ...(product(1) as object), $_money: 1000 } as never);
  expect([game.toasts(), controls.$_charge.$_curPay]).toEqual([['当前未开放'], null]);
});

it('the client knows the name of an offer and whether it can be bought again', async () => {
  await play();
  const { f_isActiveRepeated, f_isChargeActive } = models.f_getCharge();
  expect([8, 9, 10, 22, 2, 0].map(f_isActiveRepeated)).toEqual([false, false, false, false, true, true]);
  expect(f_isChargeActive(99, 1)).toBe(false);
  expect([2, 8, 9, 10, 22, 1].map((kind) => models.f_getCharge().f_chargeName(kind, 2))).toEqual([
    '至尊月卡',
    '副本特权',
    '钻石基金',
    '钻石基金',
    '钻石基金',
    undefined,
  ]);
});

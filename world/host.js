// Simulates the channel's payments: a dialog lets the player pay or cancel. Esc or the back button of a phone closes it
// and leaves the order open, as with a channel that never responds.
{
  const answers = {
    取消: () => hostCallback('payErro', ''),
    // Reports the payment to the server. Tries again every 2 seconds until the server has confirmed it.
    支付: function reportPayment(order) {
      const body = new URLSearchParams({ order_id: order, result: 'success' });
      const retry = () => setTimeout(() => reportPayment(order), 2000);
      fetch(`api/${Config.platform}/pay_order_result.php`, { method: 'POST', body, keepalive: true }).then(
        ({ ok }) => ok || retry(),
        retry,
      );
    },
  };
  const styles = `
    dialog.pay { width: min(80vw, 300px); padding: 0; border: 0; border-radius: 14px; overflow: hidden; text-align: center;
      outline: none; font: 16px 'Microsoft YaHei', sans-serif; color: #f3e7cf; background: linear-gradient(#2c4780, #14234a);
      box-shadow: inset 0 0 0 2px #e9b95c, inset 0 0 0 4px #0a1228, 0 6px 30px #000a; transition: opacity 0.14s }
    dialog.pay::backdrop { background: #0009 }
    .pay h3 { margin: 20px 16px 0; font-size: 18px; color: #ddce9c }
    .pay p { margin: 10px 16px; font-size: 18px }
    .pay small { display: block; color: #b9c6dc }
    .pay div { display: flex; gap: 10px; margin: 18px }
    .pay button { flex: 1; outline: none; padding: 11px 0; border: 1px solid #0a1228; border-radius: 9px; font: inherit; font-weight: bold;
      color: #fff; background: linear-gradient(#7fb0f2, #254b93); text-shadow: 0 1px 2px #000c }
    .pay button:last-child { color: #4c2306; background: linear-gradient(#ffe9a8, #e2a23a); text-shadow: none }`;
  const createElement = (tag, text, ...parts) => {
    const part = document.createElement(tag);
    part.append(text, ...parts);
    return part;
  };
  const showDialog = ({ name, money, order, ctype, id }) => {
    const buttons = Object.entries(answers).map(([label, answer]) => {
      const button = createElement('button', label);
      // The second tap of a double tap on a price must not pay at once.
      button.disabled = true;
      setTimeout(() => (button.disabled = false), 300);
      button.onclick = () => {
        answer(order);
        // Keep the empty dialog for a moment, so that the second tap of a double tap does not reach the game.
        box.replaceChildren();
        box.style.opacity = 0;
        setTimeout(() => box.remove(), 400);
      };
      return button;
    });
    // Prefer the names from the server (`offerNames`), because `name` is often just an amount of diamonds.
    const goods = `${offerNames[`${ctype}_${id}`] ?? offerNames[ctype] ?? name}　¥${money}`;
    const note = createElement('small', '试玩，不会真的扣款');
    const box = createElement(
      'dialog',
      createElement('style', styles),
      createElement('h3', '购买'),
      createElement('p', goods),
      note,
      createElement('div', ...buttons),
    );
    box.className = 'pay';
    box.onclose = () => box.remove();
    document.body.append(box);
    box.showModal();
  };
  globalThis.hostApp = {
    call(name, text) {
      if (name === 'doPay') showDialog(JSON.parse(text));
    },
  };
}

// The page is its own host: an application that takes the payments of whoever tries the game. It asks what to do.
{
  const answers = {
    // Whoever takes money tells of it until he is heard.
    支付: function tell(order) {
      const body = new URLSearchParams({ order_id: order, result: 'success' });
      const again = () => setTimeout(() => tell(order), 2000);
      fetch(`api/${Config.platform}/pay_order_result.php`, { method: 'POST', body, keepalive: true }).then(
        ({ ok }) => ok || again(),
        again,
      );
    },
    拒绝: () => hostCallback('payErro', ''),
    不回应: () => {},
  };
  const ask = ({ name, money, order }) => {
    const box = document.createElement('dialog');
    box.style.cssText =
      "border:0;border-radius:12px;padding:20px;font:18px 'Microsoft YaHei',sans-serif;text-align:center";
    const note = document.createElement('small');
    note.textContent = '试玩，不会真的扣款';
    // Packs without a name are called by a number.
    const what = Number(name) ? '' : `${name}　`;
    box.append(`${what}¥${money}`, document.createElement('br'), note, document.createElement('br'));
    for (const [word, answer] of Object.entries(answers)) {
      const button = document.createElement('button');
      button.textContent = word;
      button.style.cssText = 'margin:16px 6px 0;padding:10px 18px;font:inherit';
      button.onclick = () => {
        answer(order);
        // The second of two quick taps is not for the game behind it.
        box.replaceChildren();
        box.style.opacity = 0;
        setTimeout(() => box.remove(), 400);
      };
      box.append(button);
    }
    document.body.append(box);
    box.showModal();
  };
  globalThis.hostApp = {
    call(name, text) {
      if (name === 'doPay') ask(JSON.parse(text));
    },
  };
}

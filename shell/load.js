// Loads the scripts of the manifest in their order and starts the game. Whatever fails, the player is told, and the page
// loads anew, after a longer wait each time.
{
  const LONGEST_WAIT = 15_000;

  let store;
  try {
    store = sessionStorage;
  } catch {
    // The browser forbids it.
  }

  const fail = (why) => {
    console.error(why);
    const failures = Number(store?.getItem('failures') ?? 0) + 1;
    store?.setItem('failures', String(failures));
    document.getElementById('tip').textContent = globalThis.Config?.language_netErro ?? '网络不稳定，已为您重新加载';
    setTimeout(() => location.reload(), Math.min(500 * 2 ** failures, LONGEST_WAIT));
  };

  const load = (path) =>
    new Promise((done, failed) => {
      const script = document.createElement('script');
      script.type = 'module';
      // They load side by side and run one after another.
      script.async = false;
      script.src = path;
      script.onload = done;
      script.onerror = () => failed(new Error(`${path} cannot be loaded`));
      document.head.append(script);
    });

  const start = async () => {
    if (!globalThis.Config || !globalThis.version) throw new Error('The settings cannot be loaded');
    const answer = await fetch(`./manifest.json?v=${Math.random()}`);
    if (!answer.ok) throw new Error(`manifest.json cannot be loaded: ${answer.status}`);
    const { initial, game } = await answer.json();
    await Promise.all([...initial, ...game].map(load));
    // Start-up goes on marking its stages, up to "start 10".
    performance.mark('start 1');
    await globalThis.startGame(document.getElementById('player'));
    store?.removeItem('failures');
    globalThis.cleanLoading();
  };

  // The game calls it, too, once the player is in.
  globalThis.cleanLoading = () => document.getElementById('loading')?.remove();

  start().catch(fail);
}

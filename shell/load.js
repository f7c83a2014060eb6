// Loads the scripts of the manifest in their order and starts the game.
{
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
    history.replaceState(null, '');
    globalThis.cleanLoading();
  };

  // The game calls it, too, once the player is in.
  globalThis.cleanLoading = () => document.getElementById('loading')?.remove();

  start().catch(globalThis.startFailed);
}
